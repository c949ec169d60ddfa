#pragma once

#include <array>
#include <utility>
#include <vector>

#include "Engine/Animation/Motion.h"

/// The shapes of flights.
namespace BezierPaths {

/// One segment. `leaving` and `arriving` lead from its ends to its control points.
BezierPath Arc(const Vector3& origin, const Vector3& leaving, const Vector3& destination,
               const Vector3& arriving);
/// Rises from the start and comes down onto the target. Leans sideways towards a lower target.
BezierPath ObjectCreatorPath(const Vector3& origin, const Vector3& destination);
/// An S over a long way, one bow over a short one.
BezierPath TurtleTrailPath(Vector2 origin, Vector2 destination, bool startLeft);
/// Passes the destination by a share of the way, and comes back in a hook.
BezierPath GemCollectorSwooshPath(Vector2 origin, Vector2 destination, float overshoot);
/// Draws the overshoot from the level's stream.
BezierPath GemCollectorSwooshPath(Vector2 origin, Vector2 destination);
/// A row of bows, to either side in turn.
BezierPath ZigZagPath(Vector2 origin, Vector2 destination, int zigZags, float curveRatio,
                      float controlTilt, bool startRight);

/// The straight line, cut `splitCount` times into equal pieces.
std::vector<std::pair<Vector2, Vector2>> GetSplitPath(Vector2 origin, Vector2 destination,
                                                      int splitCount);
/// One bow.
std::array<Vector3, 4> GetCurvePathPoints(Vector2 origin, Vector2 destination, float curveRatio,
                                          float controlTilt, bool startRight);

}  // namespace BezierPaths
