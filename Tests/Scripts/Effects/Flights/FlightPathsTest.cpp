#include <gtest/gtest.h>

#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Flights/CollectBezierPath.h"
#include "Scripts/Effects/Flights/TurtleTrail.h"

namespace {

using Points = std::vector<Vector3>;

void ExpectPoints(const BezierPath& path, const Points& expected, const char* what) {
  ASSERT_EQ(path.Points().size(), expected.size()) << what;
  for (std::size_t i = 0; i < expected.size(); ++i) {
    const Vector3& point = path.Points()[i];
    EXPECT_LT(Distance(point, expected[i]), 0.01f)
        << what << ": point " << i << " is " << point.x << ", " << point.y;
  }
}

TEST(BezierPathsTest, ACreatedPieceLeansOnlyTowardsALowerCellAtItsSide) {
  struct Case {
    const char* what;
    Vector3 target, firstControl;
  };
  for (const auto& [what, target, control] :
       {Case{"straight down", {0, -4}, {0, 3}}, Case{"level", {4, 0}, {0, 3}},
        Case{"down right", {2, -1}, {1.026f, 2.819f}},
        Case{"down left", {-2, -1}, {-1.026f, 2.819f}}}) {
    ExpectPoints(BezierPaths::ObjectCreatorPath({}, target),
                 {{}, control, target + Vector3(0, 3), target}, what);
  }
}

TEST(BezierPathsTest, CurvesBulgeToTheirSides) {
  using namespace BezierPaths;
  ExpectPoints(TurtleTrailPath({}, {2, 0}, true), {{}, {0.707f, 0.707f}, {1.293f, 0.707f}, {2, 0}},
               "a short seeker: one bow");
  ExpectPoints(TurtleTrailPath({}, {3, 0}, false),
               {{}, {1.061f, -1.061f}, {1.939f, 1.061f}, {3, 0}}, "a long seeker: an S");
  ExpectPoints(GemCollectorSwooshPath({}, {4, 0}, 0.25f),
               {{}, {0, 1}, {5, 1}, {5, 0}, {5, 0}, {5, -1}, {4, -1}, {4, 0}}, "a hook");
  ExpectPoints(ZigZagPath({}, {0, 4}, 2, 0.5f, 30, true),
               {{},
                {0.866f, 0.5f},
                {0.866f, 1.5f},
                {0, 2},  //
                {0, 2},
                {-0.866f, 2.5f},
                {-0.866f, 3.5f},
                {0, 4}},
               "a zigzag");
}

TEST(CollectBezierPathTest, EachTypeReadsItsOffsets) {
  using enum CollectBezierPath::PathType;
  const Vector3 from{3, 1}, to{0, 6};
  struct Case {
    const char* what;
    CollectBezierPath::PathType type;
    Points offsets, expected;
  };
  const Case cases[] = {
      {"offsets left out", NoScale, {{1, 2}}, {from, {4, 3}, to, to}},
      {"an absolute x", XCenterOffset, {{1, 2}, {1, -2}}, {from, {1, 3}, {1, 4}, to}},
      {"half the usual height", YScalePath, {{1, 2}, {1, -2}}, {from, {4, 2}, {1, 5}, to}},
      {"a bump",
       Bump,
       {{1, 0}, {1, 0}, {0, -1}, {0, 1}, {2, 0}},
       {from, {4, 1}, {4, 2.5f}, {4, 3.5f}, {4, 3.5f}, {4, 4.5f}, {2, 6}, to}},
      {"a loop that would leave the screen",
       Loop,
       {{2, 1}},
       {from, from, {3, 4}, {1, 4}, {1, 4}, {-1, 4}, {-1, 2}, {1, 2}, {1, 2}, {3, 2}, to, to}},
      {"a loop without room above",
       Loop,
       {{-1, 2}},
       {from,
        from,
        {-2, -5},
        {2, -5},
        {2, -5},
        {6, -5},
        {6, -1},
        {2, -1},
        {2, -1},
        {-2, -1},
        to,
        to}}};
  for (const Case& test : cases) {
    CollectBezierPath entry{.Type = test.type, .ControlPoints = test.offsets};
    ExpectPoints(entry.GetPath(from, to), test.expected, test.what);
  }
}

TEST(TurtleTrailTest, ChainsHurryItDownToHalfButNeverBelowTheMinimum) {
  EXPECT_FLOAT_EQ(TurtleTrail::GetTurtleTravelTime({}, {14, 0}, 0), 4);
  EXPECT_FLOAT_EQ(TurtleTrail::GetTurtleTravelTime({}, {14, 0}, 1), 3.2f);
  EXPECT_FLOAT_EQ(TurtleTrail::GetTurtleTravelTime({}, {14, 0}, 4), 2);
  EXPECT_FLOAT_EQ(TurtleTrail::GetTurtleTravelTime({}, {7, 0}, 3), 1.2f);
}

}  // namespace
