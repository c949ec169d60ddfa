#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Stands on the ground of a map that is seen from a little above. What stands farther down is
/// drawn in front, by the line on which each thing's foot touches the ground.
class IsoObject : public Component {
  FIELDS(Component, _baseline, _height)

 public:
  /// How far it is above the ground: it is drawn higher, and in front of no more than before.
  float Height() const { return _height; }
  void SetHeight(float height) { _height = height; }

 private:
  std::vector<Vector2> _baseline;  // from left to right, relative to its place; none for a point
  float _height = 0;
};
