#pragma once

#include "Engine/Animation/Motion.h"

/// A Bézier path, whose points are the object's children: the start, then for each segment two
/// control points and its end.
class TweenPath : public Component {
  FIELDS(Component)

 public:
  BezierPath InWorld() const;
  /// In the coordinates of this object's children.
  BezierPath Local() const;
  /// In world coordinates.
  Vector3 Start() const;

 private:
  BezierPath Through(Vector3 (*place)(const SceneObject&)) const;
};
