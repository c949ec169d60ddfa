#pragma once

#include <array>
#include <optional>

#include "Engine/Drawing/Renderer.h"

/// Makes a piece's fall good to look at, without any say in its timing. The rules halt at every
/// cell and leap through open portals; what is seen glides a moment behind them, and what has not
/// yet come through the board's edge or a portal is cut off.
class FallLook : public Component {
  FIELDS(Component)

 public:
  /// Seconds that a piece is seen to take out of an open portal.
  static constexpr float PortalDropTime = 0.12f;

  static Ref<FallLook> AddTo(SceneObject& piece);

  /// Where the rules have the piece.
  Vector3 Position() const { return IsGliding() ? _steps.front() : Object()->Position(); }
  void MoveTo(const Vector3& position);
  /// The piece is so far above the middle of the cell through whose upper edge it will come.
  void EnterFrom(float height);
  /// Its picture sinks into the portal where it is, and it drops out of the one at `outlet`.
  void LeapTo(const Vector3& outlet, const Asset<Sprite>& picture);
  /// Nothing of the piece is seen outside its cell, until `End`.
  void KeepToCell();
  /// The piece is seen whole, and where the rules have it.
  void End();

 protected:
  void LateTick() override;

 private:
  /// Not when somebody else has placed the piece since.
  bool IsGliding() const;
  void GlideFrom(const Vector3& position);
  void CutAtEdge();

  Ref<SpriteMask> _mask;
  std::array<Vector3, 3> _steps;  // the rules' places in the last frames, the newest first
  Vector3 _shown;
  float _dropped = 1;          // how much of the time that it takes out of a portal is over
  std::optional<float> _edge;  // the height in the world above which nothing is seen
};
