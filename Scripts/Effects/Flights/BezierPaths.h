#pragma once

#include <array>
#include <utility>
#include <vector>

#include "Engine/Animation/Motion.h"

/// The shapes of flights. All but one take no chance themselves: who wants it hands it in.
namespace BezierPaths {

/// One segment, whose controls lie at these offsets from its two ends.
BezierPath Arc(const Vector3& origin, const Vector3& leaving, const Vector3& destination,
               const Vector3& arriving);
/// Up out of its start and down onto its target; towards a lower one it leans.
BezierPath ObjectCreatorPath(const Vector3& origin, const Vector3& destination);
/// An S over a long way, one bow over a short one.
BezierPath TurtleTrailPath(Vector2 origin, Vector2 destination, bool startLeft);
/// Past the destination by a share of the way, and back in a hook.
BezierPath GemCollectorSwooshPath(Vector2 origin, Vector2 destination, float overshoot);
/// With an overshoot from the board session's stream.
BezierPath GemCollectorSwooshPath(Vector2 origin, Vector2 destination);
/// Bows to either side in turn.
BezierPath ZigZagPath(Vector2 origin, Vector2 destination, int zigZags, float curveRatio,
                      float controlTilt, bool startRight);

/// The straight line, cut `splitCount` times into equal pieces.
std::vector<std::pair<Vector2, Vector2>> GetSplitPath(Vector2 origin, Vector2 destination,
                                                      int splitCount);
/// One bow.
std::array<Vector3, 4> GetCurvePathPoints(Vector2 origin, Vector2 destination, float curveRatio,
                                          float controlTilt, bool startRight);

}  // namespace BezierPaths
