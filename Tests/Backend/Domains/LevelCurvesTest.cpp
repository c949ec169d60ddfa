#include "Tests/Backend/TestServer.h"

namespace {

class LevelCurvesTest : public ServerTest {
 protected:
  FunctionReply Ask(int levelId, Value variant, int moves, int goals) {
    return CallAs("ann", "getLevelCurve",
                  {{"levelId", levelId},
                   {"variant", variant},
                   {"initialMoves", moves},
                   {"initialObjectives", goals}});
  }
  Value Curve(int moves, int goals) {
    return Ask(1, {}, moves, goals).Data["objectivesLeftByMovesRemaining"];
  }
};

TEST_F(LevelCurvesTest, TheMeasuredCurveIsStretchedToTheMovesAndGoalsOfTheRequest) {
  const Value measured = Curve(20, 30), stretched = Curve(40, 90);
  ASSERT_EQ(stretched.Entries().Size(), 41u);
  EXPECT_EQ(stretched["40"], Value(90));
  EXPECT_EQ(stretched["0"], Value(0));
  EXPECT_NEAR(stretched["36"].ToReal(), 3 * measured["18"].ToReal(), 0.001);
  EXPECT_LT(stretched["36"].ToReal(), stretched["37"].ToReal());
  EXPECT_LT(stretched["37"].ToReal(), stretched["38"].ToReal());
}

TEST_F(LevelCurvesTest, WhatIsUnknownHasNoneAndNonsenseIsRefused) {
  for (const FunctionReply& reply : {Ask(9999, {}, 20, 30), Ask(1, "_easy", 20, 30)}) {
    EXPECT_EQ(reply.Status, StatusCode::Ok);
    EXPECT_TRUE(reply.Data["objectivesLeftByMovesRemaining"].IsNone());
  }
  for (int moves : {0, 2'000'000'000})
    EXPECT_EQ(Ask(1, {}, moves, 30).Status, StatusCode::InvalidArgument);
}

}  // namespace
