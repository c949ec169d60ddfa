#include "Scripts/LevelEditor/LevelTestManager.h"

#include <gmock/gmock.h>

#include "Engine/Core/Chance.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

PlayStatistics Loss(ObjectiveCounts remaining) {
  PlayStatistics play;
  play.RemainingObjectives = std::move(remaining);
  return play;
}

TEST(LevelTests, WhatIsLeftIsAveragedOverLossesAndMovesOverWins) {
  PlayStatistics win;
  win.Won = true;
  win.RemainingMoves = 6;
  win.MovesMade = 2;
  win.PiecesBroken = 16;
  TestRunStatistics run;
  for (const PlayStatistics& play :
       {Loss({{"A", 4}}), win, Loss({{"A", 2}}), Loss({{"A", 3}, {"B", 3}})})
    run.ProcessPlayStats(play);
  EXPECT_EQ(run.AverageObjectivesRemaining, (std::map<std::string, float>{{"A", 3}, {"B", 1}}));
  EXPECT_EQ(run.AvgMovesRemainingAfterWin, 6);
  EXPECT_FLOAT_EQ(run.AvgBrokenPerTurn, 2);
}

TEST(LevelTests, TheAutomatedPlayerPlaysAsOftenAsAskedAndEachPlayIsCounted) {
  TestBoard board(LevelSketch({"R R R R R"}).Moves(3).Objective("RED_PIECE", 4));
  LevelTestManager& tests = *board.Tests();
  tests.ShouldUseAI = true;
  tests.TotalRuns = 3;
  tests.CreateAIPlayer();
  board.StepSeconds(20);

  EXPECT_EQ(tests.Run().NumPlayed, 3);
  EXPECT_EQ(tests.Run().NumWins, 3);
  EXPECT_FALSE(tests.AIPlayer());
  const PlayStatistics& last = *tests.LastPlayStats();
  EXPECT_EQ(last.TotalObjectivesCollected, 4);
  EXPECT_EQ(last.NumBonusCreated, 1);
  EXPECT_EQ(last.RemainingMoves, 2);
}

/// The automated player moves while pieces still fall, and the finger when all is at rest.
TEST(LevelTests, ASeedAndTheTapsDecideAPlayWithOrWithoutEffects) {
  for (int level : {3, 12, 20}) {
    std::vector<std::pair<BoardCoordinates, Rows>> moves;
    {
      TestBoard board(PackagedLevel(level), {.seed = level});
      while (moves.size() < 12 && board.PlayAutomatedMove())
        moves.emplace_back(board.Manager()->LastTappedCell, board.Tokens());
      EXPECT_EQ(Chance::Draws(), std::ssize(moves));
      EXPECT_THAT(board.Errors(), testing::IsEmpty());
    }
    TestBoard board(PackagedLevel(level), {.seed = level, .silent = false});
    for (const auto& [tap, tokens] : moves) {
      ASSERT_TRUE(board.Tap(tap.row, tap.column)) << level;
      ASSERT_EQ(board.Tokens(), tokens) << level << ", move " << board.Session().MovesMade();
    }
  }
}

}  // namespace
