#pragma once

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Math/Rect.h"

class BoxCollider;

/// Shows nothing beyond a collider's box: a virtual camera that comes too near to its edge is held
/// back, and one that would see more than the box sees less. Should the collider go, its box holds
/// on until there is another one.
class CameraConfiner : public Component {
  FIELDS(Component, _bounds, _below)

 public:
  void SetBounds(const Ref<BoxCollider>& bounds) { _bounds = bounds; }
  /// Whether the last shot was held back.
  bool HasDisplaced() const { return _hasDisplaced; }

  Shot Confine(const Shot& shot, float aspect);

 private:
  Ref<BoxCollider> _bounds;
  float _below =
      0;  // so far an upright picture may go beyond the lower edge, as its foot is covered
  Rect _area;
  bool _hasDisplaced = false;
};
