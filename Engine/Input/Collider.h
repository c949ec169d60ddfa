#pragma once

#include <array>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// Boxes and circles in the world that can be touched and that notice each other.
class Collider : public Component {
  FIELDS(Component, _offset)

 public:
  Vector2 Offset() const { return _offset; }
  void SetOffset(Vector2 offset) { _offset = offset; }
  virtual bool Contains(const Vector3& world) const = 0;
  /// The upright box around it.
  Rect Bounds() const;
  bool Touches(const Collider& other) const;
  /// The nearest one to the viewer under a world point, on these render layers: by the drawing
  /// order of what is seen on its object, or else by its distance.
  static Ref<Collider> At(const Vector3& world, std::uint32_t layers);

  /// For the frame loop: `OnTouching` for all that began to touch.
  static void TellTouching();

 protected:
  /// On the world's plane: all points that are no farther than `radius` from the corners' area.
  struct Shape {
    std::array<Vector2, 4> corners;
    int count = 0;
    float radius = 0;
  };
  virtual Shape GetShape() const = 0;

 private:
  friend class Contacts;
  Vector2 _offset;
};

/// Turns and scales with its object.
class BoxCollider : public Collider {
  FIELDS(Collider, _size)

 public:
  Vector2 Size() const { return _size; }
  void SetSize(Vector2 size) { _size = size; }
  bool Contains(const Vector3& world) const override;

 protected:
  Shape GetShape() const override;

 private:
  Rect Area() const;

  Vector2 _size{1, 1};
};

/// Stays round, whatever its object's scale.
class CircleCollider : public Collider {
  FIELDS(Collider, _radius)

 public:
  bool Contains(const Vector3& world) const override;

 protected:
  Shape GetShape() const override;

 private:
  float _radius = 0.5f;
};
