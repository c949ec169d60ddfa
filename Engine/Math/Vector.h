#pragma once

#include <cmath>

/// A point or direction on a plane: screen pixels, viewport parts, interface units.
struct Vector2 {
  float x = 0, y = 0;

  friend constexpr bool operator==(Vector2, Vector2) = default;
  friend constexpr Vector2 operator+(Vector2 a, Vector2 b) { return {a.x + b.x, a.y + b.y}; }
  friend constexpr Vector2 operator-(Vector2 a, Vector2 b) { return {a.x - b.x, a.y - b.y}; }
  friend constexpr Vector2 operator-(Vector2 a) { return {-a.x, -a.y}; }
  friend constexpr Vector2 operator*(Vector2 a, float k) { return {a.x * k, a.y * k}; }
  friend constexpr Vector2 operator*(Vector2 a, Vector2 b) { return {a.x * b.x, a.y * b.y}; }
  friend constexpr Vector2 operator/(Vector2 a, float k) { return {a.x / k, a.y / k}; }
  constexpr Vector2& operator+=(Vector2 b) { return *this = *this + b; }
  constexpr Vector2& operator-=(Vector2 b) { return *this = *this - b; }
  constexpr Vector2& operator*=(float k) { return *this = *this * k; }

  float Length() const { return std::hypot(x, y); }
};

/// A point, direction or scale in the world: x right, y up, z away from the viewer.
struct Vector3 {
  float x = 0, y = 0, z = 0;

  constexpr Vector3() = default;
  constexpr Vector3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vector3(Vector2 flat, float z = 0) : x(flat.x), y(flat.y), z(z) {}

  friend constexpr bool operator==(const Vector3&, const Vector3&) = default;
  friend constexpr Vector3 operator+(const Vector3& a, const Vector3& b) {
    return {a.x + b.x, a.y + b.y, a.z + b.z};
  }
  friend constexpr Vector3 operator-(const Vector3& a, const Vector3& b) {
    return {a.x - b.x, a.y - b.y, a.z - b.z};
  }
  friend constexpr Vector3 operator-(const Vector3& a) { return {-a.x, -a.y, -a.z}; }
  friend constexpr Vector3 operator*(const Vector3& a, float k) {
    return {a.x * k, a.y * k, a.z * k};
  }
  friend constexpr Vector3 operator*(const Vector3& a, const Vector3& b) {
    return {a.x * b.x, a.y * b.y, a.z * b.z};
  }
  friend constexpr Vector3 operator/(const Vector3& a, float k) {
    return {a.x / k, a.y / k, a.z / k};
  }
  constexpr Vector3& operator+=(const Vector3& b) { return *this = *this + b; }
  constexpr Vector3& operator-=(const Vector3& b) { return *this = *this - b; }
  constexpr Vector3& operator*=(float k) { return *this = *this * k; }

  constexpr Vector2 Flat() const { return {x, y}; }
  float Length() const { return std::sqrt(x * x + y * y + z * z); }
  Vector3 Normalized() const {
    float length = Length();
    return length > 1e-6f ? *this / length : Vector3();
  }
};

constexpr float Dot(Vector2 a, Vector2 b) { return a.x * b.x + a.y * b.y; }
constexpr float Dot(const Vector3& a, const Vector3& b) {
  return a.x * b.x + a.y * b.y + a.z * b.z;
}
constexpr Vector3 Cross(const Vector3& a, const Vector3& b) {
  return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector2 a, Vector2 b) { return (a - b).Length(); }
inline float Distance(const Vector3& a, const Vector3& b) { return (a - b).Length(); }

/// The value at `t` between `a` (0) and `b` (1); not clamped, so easings may overshoot.
template <class T>
constexpr T Lerp(const T& a, const T& b, float t) {
  return a + (b - a) * t;
}
