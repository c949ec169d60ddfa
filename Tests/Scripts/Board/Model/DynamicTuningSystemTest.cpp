#include "Scripts/Board/Model/Levels/DynamicTuningSystem.h"

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

TEST(DynamicTuningSystem, ThinsOutAColorOfTheRunningBoardUntilMovesAreAdded) {
  SingleLevelProfile level = LevelSketch({"R R B"}).Colors("B R").Objective("RED_PIECE", 9);
  TestBoard board(level);
  Assets::Put(typeid(Value), "remoteConfigDefaults",
              std::make_shared<Value>(ParseJson(R"({"dynamicTuning":
      {"InterventionColorWeightsLevel": [1], "InterventionConfig": {"1": [0.5]}}})")));
  ExperimentManager::Instance().Init();
  ASSERT_TRUE(board.StepUntil(
      [] { return ExperimentManager::Instance().DynamicTuningConfig().has_value(); }));
  auto tuning = Make<DynamicTuningSystem>(LevelCurve{{"0", 0}, {"1", 2}}, board.Session(), level);
  auto chanceOfBlue = [&] { return board.Grid().BoardColorCumulativeProb[0]; };

  tuning->OnMovesMade(1);
  EXPECT_EQ(chanceOfBlue(), 0);
  Events::Raise(
      SessionEvent{.EventType = SessionEvent::SessionEventType::AddMove, .AddedMoves = 5});
  EXPECT_EQ(chanceOfBlue(), 0.5f);
}

}  // namespace
