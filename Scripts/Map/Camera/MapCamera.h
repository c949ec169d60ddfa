#pragma once

#include "Engine/Scene/SceneObject.h"

class BoxCollider;

/// The player's view of the map: he drags and zooms it within the map's bounds.
class MapCamera : public Component {
  FIELDS(Component)

 public:
  /// Back to the zoom with which the map opens.
  void ResetOrthographicSize(float time) {}
  void ZoomToMin() {}
  void ZoomToMax() {}
  float ZoomLowerLimit() const { return 0; }
  float GetDefaultZoom() const { return 0; }

  /// Looks at the player's main character, if there is one.
  void CenterOnCharacter() {}
  /// Leaves no target outside what the view can reach.
  void CenterTarget() {}
  /// Goes on from the shot that another camera shows.
  void MatchCinematicTarget() {}
  void MatchCinematicTarget(const Vector3& position) {}
  void SetNewCameraBounds(const Ref<BoxCollider>& collider) {}
  bool IsPointInsideCameraShot(const Vector3& position) const { return true; }
};
