#pragma once

#include "Engine/Animation/Motion.h"

/// Where a flight ends: at a point, or in a counter, which moves when the screen turns.
class FlightTarget {
 public:
  FlightTarget(const Vector3& point = {}) : _point(point) {}
  explicit FlightTarget(Ref<SceneObject> counter);

  Vector3 Position() const;
  /// Along a path to where the target is now. The flyer bends away from it if the target moves.
  Motion Approach(const Ref<SceneObject>& flyer, BezierPath path, float seconds) const;

 private:
  Vector3 _point;  // also for a counter that has gone
  Ref<SceneObject> _counter;
};
