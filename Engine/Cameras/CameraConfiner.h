#pragma once

#include "Engine/Cameras/VirtualCamera.h"
#include "Engine/Math/Rect.h"

class BoxCollider;

/// Keeps the picture of its virtual camera inside a collider's box: the camera is held back near
/// the edge, and sees less if the box is smaller than the picture. If the collider is gone, its
/// last box still holds.
class CameraConfiner : public Component {
  FIELDS(Component, _bounds, _below)

 public:
  void SetBounds(const Ref<BoxCollider>& bounds) { _bounds = bounds; }
  /// Whether the last shot was held back.
  bool HasDisplaced() const { return _hasDisplaced; }

  Shot Confine(const Shot& shot, float aspect);

 private:
  Ref<BoxCollider> _bounds;
  float _below = 0;  // how far an upright picture may pass the lower edge: its foot is covered
  Rect _area;
  bool _hasDisplaced = false;
};
