#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

class BoxCollider;

/// Frames a group of targets while a scene plays; then the map's camera goes on from its shot.
class MapCinematicCamera : public Component {
  FIELDS(Component)

 public:
  /// Each target counts the same, whatever is passed.
  void AddTarget(const Ref<SceneObject>& target, float radius, float weight) {}
  void AddTarget(const std::vector<Ref<SceneObject>>& targets, float radius, float weight) {}
  void EnableCamera(bool enabled, float characterWeight, bool matchCinematicTarget,
                    bool includeMainCharacter) {}
  void DisableCamera(bool matchCinematicTarget) {}
  void SetBounds(const Ref<BoxCollider>& collider) {}
};
