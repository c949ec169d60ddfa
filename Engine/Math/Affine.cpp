#include "Engine/Math/Affine.h"

Affine Affine::Make(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
  if (rotation.x == 0 && rotation.y == 0) {  // the usual case; also right for four zeros
    float sine = 2 * rotation.z * rotation.w, cosine = 1 - 2 * rotation.z * rotation.z;
    return {{cosine * scale.x, sine * scale.x, 0},
            {-sine * scale.y, cosine * scale.y, 0},
            {0, 0, scale.z},
            position};
  }
  return {rotation * Vector3(scale.x, 0, 0), rotation * Vector3(0, scale.y, 0),
          rotation * Vector3(0, 0, scale.z), position};
}

Affine Affine::Inverse() const {
  Vector3 toX, toY, toZ;  // the rows of the inverse
  float volume = Dot(x, Cross(y, z));
  float box = x.Length() * y.Length() * z.Length();
  if (std::abs(volume) > box * 1e-5f) {
    toX = Cross(y, z) / volume;
    toY = Cross(z, x) / volume;
    toZ = Cross(x, y) / volume;
  } else {
    auto alone = [](const Vector3& axis) {
      float square = Dot(axis, axis);
      return square > 1e-30f ? axis / square : Vector3();
    };
    toX = alone(x), toY = alone(y), toZ = alone(z);
  }
  Affine back{{toX.x, toY.x, toZ.x}, {toX.y, toY.y, toZ.y}, {toX.z, toY.z, toZ.z}, {}};
  back.origin = -back.Direction(origin);
  return back;
}

Affine operator*(const Affine& outer, const Affine& inner) {
  return {outer.Direction(inner.x), outer.Direction(inner.y), outer.Direction(inner.z),
          outer.Point(inner.origin)};
}
