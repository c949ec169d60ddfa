#pragma once

#include <vector>

#include "Engine/Cameras/TargetGroup.h"

class BoxCollider;
class CameraConfiner;

/// Frames a group of targets while a scene plays. Then the map's camera goes on from its shot.
class MapCinematicCamera : public Component {
  FIELDS(Component, _virtualCamera, _targetGroup, vCamConfiner)

 public:
  /// Ignores `radius` and `weight`: all targets count the same.
  void AddTarget(const Ref<SceneObject>& target, float radius, float weight);
  void AddTarget(const std::vector<Ref<SceneObject>>& targets, float radius, float weight);
  /// Puts a target that was made again in the old one's place in the shot.
  void ReplaceTarget(const Ref<SceneObject>& old, const Ref<SceneObject>& target);
  void EnableCamera(bool enabled, float characterWeight, bool matchCinematicTarget,
                    bool includeMainCharacter);
  void DisableCamera(bool matchCinematicTarget);
  void SetBounds(const Ref<BoxCollider>& collider);
  const Ref<::VirtualCamera>& VirtualCamera() const { return _virtualCamera; }

 protected:
  void OnDeactivated() override { _targets.clear(); }

 private:
  Ref<::VirtualCamera> _virtualCamera;
  Ref<TargetGroup> _targetGroup;
  Ref<CameraConfiner> vCamConfiner;
  std::vector<TargetGroup::Target> _targets;  // for the next shot, and of the running one
};
