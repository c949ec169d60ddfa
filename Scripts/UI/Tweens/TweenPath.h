#pragma once

#include "Engine/Animation/Motion.h"

/// A way through the scene that can be shaped there: its children are the points. The first is
/// where it begins; each further three are two that bend it and one that it goes through.
class TweenPath : public Component {
  FIELDS(Component)

 public:
  BezierPath InWorld() const;
  /// In the points of this object's children.
  BezierPath Local() const;
  /// In the world.
  Vector3 Start() const;

 private:
  BezierPath Through(Vector3 (*place)(const SceneObject&)) const;
};
