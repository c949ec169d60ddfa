#include "Scripts/LevelEditor/Players/LevelMeasurer.h"

#include <gmock/gmock.h>

#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;

LevelSketch SmallLevel() {
  return LevelSketch({"? ? ? ?", "? ? ? ?", "? ? ? ?", "? ? ? ?"})
      .Spawners()
      .Colors("R B G")
      .Objective("RED_PIECE", 14);
}

LevelFigures Measure(const LevelSketch& level, const LevelMeasurer::Order& order) {
  TestBoard board(level);
  return LevelMeasurer(board, level.Profile()).Measure(order);
}

TEST(LevelMeasurer, APlayIsWonWithTheMovesThatItNeededAndLostWithFewer) {
  LevelSketch level = SmallLevel().Queue("plus2");
  TestBoard board(level);
  auto play = [&](int seed, int moves) {
    return LevelMeasurer(board, level.Moves(moves).Profile()).Play(PlayerKind::Careful, seed);
  };
  for (int seed = 1; seed <= 4; ++seed) {
    int needed = play(seed, 40).movesNeeded;
    EXPECT_TRUE(play(seed, needed).won) << seed;
    EXPECT_FALSE(play(seed, needed - 1).won) << seed;
  }
}

TEST(LevelMeasurer, ChoosesTheMovesForAShareOfWinsAndKeepsASeedThatWins) {
  LevelSketch level = SmallLevel();
  TestBoard board(level);
  LevelFigures figures =
      LevelMeasurer(board, level.Profile())
          .Measure({.wantedWins = 0.7f, .leastMoves = 1, .plays = 20, .carelessPlays = 20});
  EXPECT_NEAR(figures.winsByMoves.at(figures.moves), 0.7, 0.15);
  EXPECT_NEAR(figures.careful.wins, 0.7, 0.25);
  EXPECT_LT(figures.careless.wins, figures.careful.wins - 0.2);
  EXPECT_TRUE(LevelMeasurer(board, level.Moves(figures.moves).Profile())
                  .Play(PlayerKind::Careful, figures.careful.winningSeed.value())
                  .won);
}

TEST(LevelMeasurer, PlaysOnUntilEnoughPlaysAreLost) {
  LevelFigures figures =
      Measure(SmallLevel().Moves(5), {.plays = 1, .carelessPlays = 0, .losses = 20});
  float lost = 1 - figures.winsByMoves.at(5);
  EXPECT_GT(lost, 0);
  EXPECT_LT(lost, 1);
  EXPECT_GT(figures.winsByMoves.at(10), 1 - lost / 2);
  EXPECT_EQ(figures.moves, 5);
}

TEST(LevelMeasurer, KeepsTheMovesOddForOnOffBlockers) {
  LevelSketch level = LevelSketch({"R R onoff"}).Moves(5).Objective("ON_OFF_BLOCKER", 1);
  LevelFigures figures =
      Measure(level, {.wantedWins = 0.9f, .leastMoves = 2, .plays = 1, .carelessPlays = 0});
  EXPECT_EQ(figures.moves, 3);
  EXPECT_EQ(figures.careful.wins, 1);
}

TEST(LevelMeasurer, FollowsTheGoalsMoveByMove) {
  LevelSketch level = LevelSketch({"R R R # R R"}).Moves(4).Objective("RED_PIECE", 5);
  PlayerFigures careful = Measure(level, {.plays = 2, .carelessPlays = 0}).careful;
  EXPECT_THAT(careful.curve, ElementsAre(0, 0, 0, 2, 5));
  EXPECT_EQ(careful.movesLeftAfterWin, 2);
}

TEST(LevelMeasurer, CountsShufflesAndPlaysThatEndWithoutAMove) {
  LevelSketch level = LevelSketch({"R R B G B"}).Moves(9).Objective("RED_PIECE", 8);
  PlayerFigures careful = Measure(level, {.plays = 2, .carelessPlays = 0}).careful;
  EXPECT_EQ(careful.endedWithoutMove, 2);
  EXPECT_EQ(careful.shuffles, 1);
  EXPECT_EQ(careful.goalsLeftAfterLoss, 0.75);
  EXPECT_FALSE(careful.winningSeed);
}

}  // namespace
