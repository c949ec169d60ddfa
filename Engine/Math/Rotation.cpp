#include "Engine/Math/Rotation.h"

#include <algorithm>
#include <numbers>

namespace {

constexpr double Degree = std::numbers::pi / 180;

Quaternion OrNone(const Quaternion& q) { return q == Quaternion{0, 0, 0, 0} ? Quaternion() : q; }

float Dot(const Quaternion& a, const Quaternion& b) {
  return a.x * b.x + a.y * b.y + a.z * b.z + a.w * b.w;
}

Quaternion Mix(const Quaternion& a, float shareOfA, const Quaternion& b, float shareOfB) {
  Quaternion sum{a.x * shareOfA + b.x * shareOfB, a.y * shareOfA + b.y * shareOfB,
                 a.z * shareOfA + b.z * shareOfB, a.w * shareOfA + b.w * shareOfB};
  float length = std::sqrt(Dot(sum, sum));
  return {sum.x / length, sum.y / length, sum.z / length, sum.w / length};
}

/// Degrees from 0 up to, not including, 360.
float FullTurnAngle(double radians) {
  auto degrees = static_cast<float>(radians / Degree);
  if (degrees < 0) degrees += 360;
  return degrees < 360 ? degrees : 0;
}

}  // namespace

Quaternion Quaternion::Euler(const Vector3& degrees) {
  if (degrees.x == 0 && degrees.y == 0) {  // the usual case: turned on the plane only
    auto half = static_cast<float>(degrees.z * Degree / 2);
    return {0, 0, std::sin(half), std::cos(half)};
  }
  return About({0, 1, 0}, degrees.y) * About({1, 0, 0}, degrees.x) * About({0, 0, 1}, degrees.z);
}

Quaternion Quaternion::About(const Vector3& axis, float degrees) {
  Vector3 unit = axis.Normalized();
  if (unit == Vector3()) return {};
  double half = degrees * Degree / 2;
  unit *= static_cast<float>(std::sin(half));
  return {unit.x, unit.y, unit.z, static_cast<float>(std::cos(half))};
}

Quaternion Quaternion::Towards(Vector2 direction) {
  float half = std::atan2(direction.y, direction.x) / 2;
  return {0, 0, std::sin(half), std::cos(half)};
}

Vector3 Quaternion::Angles() const {
  Vector3 right = *this * Vector3(1, 0, 0);
  Vector3 up = *this * Vector3(0, 1, 0);
  Vector3 ahead = *this * Vector3(0, 0, 1);
  double pitch = std::asin(std::clamp(-ahead.y, -1.f, 1.f));
  // When looking straight up or down, turns about y and z are the same: all of the turn goes to y.
  if (std::abs(ahead.y) > 0.99999f) {
    return {FullTurnAngle(pitch), FullTurnAngle(std::atan2(-right.z, right.x)), 0};
  }
  return {FullTurnAngle(pitch), FullTurnAngle(std::atan2(ahead.x, ahead.z)),
          FullTurnAngle(std::atan2(right.y, up.y))};
}

Quaternion operator*(const Quaternion& first, const Quaternion& second) {
  Quaternion a = OrNone(first), b = OrNone(second);
  return {
      a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y - a.x * b.z + a.y * b.w + a.z * b.x,
      a.w * b.z + a.x * b.y - a.y * b.x + a.z * b.w, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}

Vector3 operator*(const Quaternion& turn, const Vector3& point) {
  Vector3 axis(turn.x, turn.y, turn.z);
  Vector3 side = Cross(axis, point) * 2;
  return point + side * turn.w + Cross(axis, side);
}

Quaternion Slerp(const Quaternion& from, const Quaternion& to, float t) {
  Quaternion a = OrNone(from), b = OrNone(to);
  float cosine = Dot(a, b);
  float sign = cosine < 0 ? -1.f : 1.f;  // the shorter way round
  cosine *= sign;
  if (cosine > 0.9995f) return Mix(a, 1 - t, b, t * sign);
  float angle = std::acos(cosine);
  return Mix(a, std::sin((1 - t) * angle), b, std::sin(t * angle) * sign);
}
