#pragma once

#include <array>
#include <optional>

#include "Engine/Drawing/Renderer.h"

class Collider;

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
  /// Where it is seen, or will first be seen whole.
  Vector3 PlaceInside() const;
  void MoveTo(const Vector3& position);
  /// The piece is so far above the middle of the cell through whose upper edge it will come.
  void EnterFrom(float height);
  /// The piece drops out of the portal at `outlet`.
  void LeapTo(const Vector3& outlet);
  /// Nothing of the piece is seen outside its cell, until `End`.
  void KeepToCell();
  /// The piece falls no further: whoever moves it now, it stays cut off at its edge until `End`.
  void Halt() { _isHalted = true; }
  /// The piece is seen whole, and where the rules have it.
  void End();

 protected:
  void LateTick() override;

 private:
  /// Not when somebody else has placed the piece since.
  bool IsGliding() const;
  void GlideFrom(const Vector3& position);
  void CutAtEdge();
  /// A finger finds the piece where the rules have it.
  void PlaceCollider();

  Ref<SpriteMask> _mask;
  Ref<Collider> _collider;
  Vector2 _colliderAtRest;
  std::array<Vector3, 3> _steps;  // the rules' places in the last frames, the newest first
  Vector3 _shown;
  float _dropped = 1;          // how much of the time that it takes out of a portal is over
  std::optional<float> _edge;  // the height in the world above which nothing is seen
  bool _isHalted = false;
};
