#pragma once

#include <vector>

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Math/Rect.h"

/// Objects that should be seen together.
class TargetGroup : public Component {
  FIELDS(Component, _targets)

 public:
  struct Target {
    Ref<SceneObject> object;
    float weight = 1;  ///< 0: ignored for now
    float radius = 1;  ///< how much is seen around it
    RECORD(object, weight, radius)
  };

  const std::vector<Target>& Targets() const { return _targets; }
  void SetTargets(std::vector<Target> targets) { _targets = std::move(targets); }
  /// `IsEmpty` and `Area` ignore objects that are gone.
  bool IsEmpty() const;
  Rect Area() const;

 private:
  std::vector<Target> _targets;
};

/// Brings the group that its virtual camera follows into the picture.
class GroupFraming : public Component {
  FIELDS(Component, _minimumSize, _filled, _filledHeight)

 public:
  /// However small the group is, at least this size is seen.
  void SetMinimumSize(float size) { _minimumSize = size; }

  Shot Frame(const Rect& area, float aspect) const;

 private:
  float _minimumSize = 1;
  float _filled = 0.8f;     // share of the picture that the group takes at most
  float _filledHeight = 0;  // share of its height, if that is another one
};
