#include "Scripts/Effects/Flights/CollectBezierPath.h"

#include <algorithm>
#include <array>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Effects/Flights/BezierPaths.h"

namespace {

using Offsets = std::array<Vector3, 5>;

/// The vertical offsets of a `YScalePath` are given for a flight of this height.
constexpr float UsualHeight = 10;
/// A loop stays this near to the middle of the screen.
constexpr float LoopLimit = 5;

BezierPath Looping(const Vector3& from, const Vector3& to, float aside, float radius) {
  float up = to.y >= from.y + 3 * radius ? radius : -radius;
  float x = from.x + aside;
  if (x - radius < -LoopLimit || x + radius > LoopLimit) x = from.x - aside;
  Vector3 top{x, from.y + 3 * up, from.z}, inner{x, from.y + up, from.z}, swing{2 * up, 0};
  return BezierPath({from, from, top + swing, top,            //
                     top, top - swing, inner - swing, inner,  //
                     inner, inner + swing, to, to});
}

BezierPath Bumping(const Vector3& from, const Vector3& to, const Offsets& offsets) {
  Vector3 bump{std::max(from.x, to.x) + offsets[0].x, (from.y + to.y) / 2};
  return BezierPath({from, from + offsets[1], bump + offsets[2], bump,  //
                     bump, bump + offsets[3], to + offsets[4], to});
}

// Draws nothing from the level's stream: a level ends the same with and without flights.
BezierPath ZigZagging(const Vector3& from, const Vector3& to) {
  RandomNumberManager& random = RandomNumberManager::Instance();
  int zigZags = random.Range(1, 3, false);
  bool startRight = random.Range(0, 2, false) == 0;
  float tilt = zigZags == 2 ? random.Range(75.f, 82.f, false) : random.Range(70.f, 85.f, false);
  return BezierPaths::ZigZagPath(from.Flat(), to.Flat(), zigZags, 0.5f, tilt, startRight);
}

}  // namespace

BezierPath CollectBezierPath::GetPath(const Vector3& origin, const Vector3& destination) const {
  Offsets offsets;
  std::copy_n(ControlPoints.begin(), std::min(ControlPoints.size(), offsets.size()),
              offsets.begin());
  switch (Type) {
    case PathType::Loop:
      return Looping(origin, destination, offsets[0].x, offsets[0].y);
    case PathType::Bump:
      return Bumping(origin, destination, offsets);
    case PathType::ZigZag:
      return ZigZagging(origin, destination);
    case PathType::XCenterOffset:
      offsets[0].x -= origin.x;
      break;
    case PathType::YScalePath:
      for (Vector3& offset : offsets)
        offset = {offset.x, offset.y * (destination.y - origin.y) / UsualHeight};
      break;
    case PathType::NoScale:
      break;
  }
  return BezierPaths::Arc(origin, offsets[0], destination, offsets[1]);
}
