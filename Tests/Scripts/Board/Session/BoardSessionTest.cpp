#include <gmock/gmock.h>

#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum LevelEvent::EventType;

Owner<BoardSessionManager> SessionOf(const LevelSketch& level) {
  Owner<BoardSessionManager> session = Make<BoardSessionManager>();
  session->Init(level);
  return session;
}

TEST(BoardSession, MovesAreToldWithAnUpdateAtEachThird) {
  TestEngine engine;
  auto session = SessionOf(LevelSketch({"R"}).Moves(25));
  Heard<LevelEvent> heard;
  for (int i = 0; i < 26; ++i) session->DecreaseMoves();

  std::vector<int> updates;
  for (const LevelEvent& event : heard.events) {
    if (event.Type == LevelUpdate) updates.push_back(event.MovesRemaining);
  }
  EXPECT_THAT(updates, testing::ElementsAre(17, 8));
  EXPECT_EQ(heard.Count(), 25u);
  EXPECT_EQ(heard.events.back().Type, OutOfMoves);
  EXPECT_EQ(session->MovesMade(), 25);
}

TEST(BoardSession, ObjectivesCountDownToZeroCanOpenAgainAndAWinStands) {
  TestEngine engine;
  auto session = SessionOf(LevelSketch({"R"}).Objective("HONEY", 1));
  Heard<LevelEvent> heard;
  for (const char* name : {"HONEY", "HONEY", "RED_PIECE"})
    Events::Raise(CollectEvent{.Name = name});
  session->IncreaseObjectives("HONEY");
  session->IncreaseObjectives("RED_PIECE");
  EXPECT_EQ(session->TotalTargets(), (ObjectiveCounts{{"HONEY", 1}}));
  EXPECT_FALSE(session->IsLevelObjectivesMet());

  Events::Raise(CollectEvent{.Name = "HONEY"});
  EXPECT_TRUE(session->IsLevelObjectivesMet());
  session->IncreaseObjectives("HONEY");
  EXPECT_TRUE(session->IsLevelObjectivesMet());
  ASSERT_EQ(heard.Count(), 1u);
  EXPECT_EQ(heard.events[0].Type, LevelComplete);
}

TEST(GameplayRecorder, WritesWhatHappensBetweenStartAndStop) {
  TestEngine engine;
  Owner<GameplayRecorder> recorder = Make<GameplayRecorder>();
  recorder->RecordBooster(BoosterType::ROW_BREAKER, {});
  recorder->StartRecording({.levelId = 57, .randomSeed = -4711});
  recorder->RecordPrelevelBooster(BoosterType::MATCH4_RANDOM_REPLACEMENT);
  recorder->RecordBooster(BoosterType::SINGLE_BREAKER, {3, 11});
  Events::Raise(LevelEvent{.Type = MoveMade});
  Events::Raise(LevelEvent{.Type = MovePurchased});
  engine.StepSeconds(2.5);
  recorder->StopRecording(true);
  recorder->StopRecording(false);
  Events::Raise(LevelEvent{.Type = MovePurchased});
  EXPECT_EQ(recorder->CurrentRecordingString(),
            "2|1700000000||57|1|0|-4711|PB1002B00010311K|1|1700000002");
}

}  // namespace
