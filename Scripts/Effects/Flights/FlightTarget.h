#pragma once

#include "Engine/Animation/Motion.h"

/// Where a flight ends: at a point, or in a counter, which moves when the screen turns.
class FlightTarget {
 public:
  FlightTarget(const Vector3& point = {}) : _point(point) {}
  explicit FlightTarget(Ref<SceneObject> counter);

  Vector3 Position() const;
  /// Moves `flyer` along a path to the target's present position. The path bends if the target
  /// moves.
  Motion Approach(const Ref<SceneObject>& flyer, BezierPath path, float seconds) const;

 private:
  Vector3 _point;  // or the counter's place, if it is gone
  Ref<SceneObject> _counter;
};
