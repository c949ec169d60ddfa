#pragma once

#include "Engine/Math/Rotation.h"

/// A place in the world as three axes and an origin: turns, scales and moves points.
struct Affine {
  Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1}, origin;

  static Affine Make(const Vector3& position, const Quaternion& rotation, const Vector3& scale);

  Vector3 Point(const Vector3& p) const { return x * p.x + y * p.y + z * p.z + origin; }
  Vector3 Direction(const Vector3& d) const { return x * d.x + y * d.y + z * d.z; }
  /// Undoes this transformation. Axes of length 0 stay 0, so that squashed objects cause no
  /// infinities.
  Affine Inverse() const;

  friend Affine operator*(const Affine& outer, const Affine& inner);
};
