#pragma once

#include "Engine/Input/Touch.h"

/// What interface components offer that react to fingers. The topmost element under a finger that
/// takes touches decides; the nearest component above it that is a target hears of it, from the
/// landing to the leaving.
class TouchTarget {
 public:
  virtual ~TouchTarget() = default;
  virtual void OnFingerDown(const Finger&) {}
  virtual void OnFingerUp(const Finger&) {}
  virtual void OnFingerClick(const Finger&) {}  ///< left where it landed, without a drag
  /// A drag goes to the nearest target that wants it; the others hear `OnFingerCancel`.
  virtual bool WantsDrag(const Finger&) const { return false; }
  virtual void OnDragStart(const Finger&) {}
  virtual void OnDrag(const Finger&) {}
  virtual void OnDragEnd(const Finger&) {}
  virtual void OnFingerCancel(const Finger&) {}
};

/// Boxes and circles in the world that can be touched and that notice each other.
class Collider : public Component {
  FIELDS(Component, _offset)

 public:
  Vector2 Offset() const { return _offset; }
  virtual bool Contains(const Vector3& world) const = 0;
  virtual bool Touches(const Collider& other) const = 0;
  /// The nearest one to the viewer under a world point, on these render layers.
  static Ref<Collider> At(const Vector3& world, std::uint32_t layers);

 private:
  Vector2 _offset;
};
