#include "Scripts/Effects/Flights/BezierPaths.h"

#include "Scripts/App/Core/RandomNumberManager.h"

namespace {

/// `degrees` count counter-clockwise.
Vector2 Turned(Vector2 vector, float degrees) {
  return (Quaternion::Euler(0, 0, degrees) * Vector3(vector)).Flat();
}

}  // namespace

BezierPath BezierPaths::Arc(const Vector3& origin, const Vector3& leaving,
                            const Vector3& destination, const Vector3& arriving) {
  return BezierPath({origin, origin + leaving, destination + arriving, destination});
}

BezierPath BezierPaths::ObjectCreatorPath(const Vector3& origin, const Vector3& destination) {
  constexpr Vector2 Rise{0, 3};
  constexpr float Lean = 20;
  Vector3 way = destination - origin;
  float tilt = 0;
  if (way.y < 0 && way.x != 0) tilt = way.x > 0 ? -Lean : Lean;
  return Arc(origin, Turned(Rise, tilt), destination, Rise);
}

BezierPath BezierPaths::TurtleTrailPath(Vector2 origin, Vector2 destination, bool startLeft) {
  constexpr float ShortestS = 3;
  Vector2 way = destination - origin;
  float angle = startLeft ? 45 : -45;
  return Arc(origin, Turned(way / 2, angle), destination,
             -Turned(way / 2, way.Length() >= ShortestS ? angle : -angle));
}

BezierPath BezierPaths::GemCollectorSwooshPath(Vector2 origin, Vector2 destination,
                                               float overshoot) {
  Vector2 ahead = (destination - origin) * overshoot;
  Vector2 left = Turned(ahead, 90), beyond = destination + ahead;
  return BezierPath({origin, origin + left, beyond + left, beyond,  //
                     beyond, beyond - left, destination - left, destination});
}

BezierPath BezierPaths::GemCollectorSwooshPath(Vector2 origin, Vector2 destination) {
  return GemCollectorSwooshPath(origin, destination,
                                RandomNumberManager::Instance().Range(0.25f, 0.42f, true));
}

BezierPath BezierPaths::ZigZagPath(Vector2 origin, Vector2 destination, int zigZags,
                                   float curveRatio, float controlTilt, bool startRight) {
  std::vector<Vector3> points;
  bool right = startRight;
  for (auto [from, to] : GetSplitPath(origin, destination, zigZags - 1)) {
    auto bow = GetCurvePathPoints(from, to, curveRatio, controlTilt, right);
    points.insert(points.end(), bow.begin(), bow.end());
    right = !right;
  }
  return BezierPath(std::move(points));
}

std::vector<std::pair<Vector2, Vector2>> BezierPaths::GetSplitPath(Vector2 origin,
                                                                   Vector2 destination,
                                                                   int splitCount) {
  auto cut = [&](int index) {
    return Lerp(origin, destination, static_cast<float>(index) / (splitCount + 1));
  };
  std::vector<std::pair<Vector2, Vector2>> pieces;
  for (int index = 0; index <= splitCount; ++index) pieces.emplace_back(cut(index), cut(index + 1));
  return pieces;
}

std::array<Vector3, 4> BezierPaths::GetCurvePathPoints(Vector2 origin, Vector2 destination,
                                                       float curveRatio, float controlTilt,
                                                       bool startRight) {
  Vector2 aside = Turned(destination - origin, startRight ? -90 : 90) * curveRatio;
  float tilt = startRight ? controlTilt : -controlTilt;
  return {origin, origin + Turned(aside, tilt), destination + Turned(aside, -tilt), destination};
}
