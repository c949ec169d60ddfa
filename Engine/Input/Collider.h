#pragma once

#include <array>

#include "Engine/Math/Rect.h"
#include "Engine/Scene/SceneObject.h"

/// A box or circle in the world that can be touched, and that notices when it touches another one.
class Collider : public Component {
  FIELDS(Component, _offset)

 public:
  Vector2 Offset() const { return _offset; }
  void SetOffset(Vector2 offset) { _offset = offset; }
  virtual bool Contains(const Vector3& world) const = 0;
  /// The upright box around the collider.
  Rect Bounds() const;
  bool Touches(const Collider& other) const;
  /// The collider nearest to the viewer at a world point, on these render layers. The drawing order
  /// of the renderer on or below its object decides, then its distance.
  static Ref<Collider> At(const Vector3& world, std::uint32_t layers);

  /// Called by the frame loop. Calls `OnTouching` for all that began to touch.
  static void TellTouching();

 protected:
  /// All points of the world's plane that are no farther than `radius` from the area between the
  /// corners.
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
