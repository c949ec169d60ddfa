#pragma once

#include "Engine/Math/Vector.h"

/// A rotation in space as a unit quaternion. Angles are in degrees, counter-clockwise about z. Four
/// zeros, which some stored data have, count as no rotation.
struct Quaternion {
  float x = 0, y = 0, z = 0, w = 1;

  /// Turns about z, then x, then y, like the angles of "rotation" in templates.
  static Quaternion Euler(const Vector3& degrees);
  static Quaternion Euler(float x, float y, float z) { return Euler(Vector3(x, y, z)); }
  static Quaternion About(const Vector3& axis, float degrees);
  /// The turn about z that makes the x axis point along `direction`.
  static Quaternion Towards(Vector2 direction);

  Vector3 Angles() const;
  Quaternion Inverse() const { return {-x, -y, -z, w}; }

  friend constexpr bool operator==(const Quaternion&, const Quaternion&) = default;
  friend Quaternion operator*(const Quaternion& a, const Quaternion& b);
  friend Vector3 operator*(const Quaternion& turn, const Vector3& point);
};

Quaternion Slerp(const Quaternion& a, const Quaternion& b, float t);
