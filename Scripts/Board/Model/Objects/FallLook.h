#pragma once

#include <array>
#include <optional>

#include "Engine/Drawing/Renderer.h"

class Collider;

/// Smooths the look of a fall without changing its timing. The rules stop at each cell and jump
/// through open portals; the picture glides a moment behind. What has not yet come through the
/// board's edge or a portal is cut off.
class FallLook : public Component {
  FIELDS(Component)

 public:
  /// Seconds in which a piece drops out of an open portal.
  static constexpr float PortalDropTime = 0.12f;

  static Ref<FallLook> AddTo(SceneObject& piece);

  /// The piece's position in the rules.
  Vector3 Position() const { return IsGliding() ? _steps.front() : Object()->Position(); }
  /// Where the piece is seen, or will first be seen whole.
  Vector3 PlaceInside() const;
  void MoveTo(const Vector3& position);
  /// The piece enters a cell from `height` above its middle, cut off at the upper edge.
  void EnterFrom(float height);
  /// Lets the piece drop out of the portal at `outlet`.
  void LeapTo(const Vector3& outlet);
  /// Hides what is outside the piece's cell, until `End`.
  void KeepToCell();
  /// Ends the fall. The piece stays cut off until `End`, even if others move it.
  void Halt() { _isHalted = true; }
  /// Shows the whole piece, at its position in the rules.
  void End();

 protected:
  void LateTick() override;

 private:
  /// False if other code has moved the piece since.
  bool IsGliding() const;
  void GlideFrom(const Vector3& position);
  void CutAtEdge();
  /// Keeps the collider at the piece's position in the rules.
  void PlaceCollider();

  Ref<SpriteMask> _mask;
  Ref<Collider> _collider;
  Vector2 _colliderAtRest;
  std::array<Vector3, 3> _steps;  // positions in the rules in the last frames, the newest first
  Vector3 _shown;
  float _dropped = 1;          // the share of `PortalDropTime` that is over
  std::optional<float> _edge;  // the height in the world above which nothing is seen
  bool _isHalted = false;
};
