#include "Scripts/Board/Model/Levels/Level.h"

#include <gmock/gmock.h>

#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/LevelEditor/Sketches/LevelSketch.h"

namespace {

using enum LevelVariant;
using testing::ElementsAre;

TEST(Level, AMissingVariantIsTheBaseButCannotChangeIt) {
  LevelProfile level = LevelProfile::GenerateRandomLevel(7);
  level.SetPrelevelBoosterMovesDelay(2, BASE);
  level.SetPrelevelBoosterMovesDelay(3, EASY);
  EXPECT_EQ(&level[EASY], &level.SingleLevelData);
  EXPECT_EQ(level[BASE].PrelevelBoosterMovesDelay, 2);
  EXPECT_EQ(level.GetPrelevelBoosterMovesDelay(EASY), 2);

  level.CreateLevelVariantData(EASY);
  level.SetPrelevelBoosterMovesDelay(3, EASY);
  level.CreateLevelVariantData(EASY);
  EXPECT_THAT(level.VariantTypes(), ElementsAre(BASE, EASY));
  EXPECT_EQ(level[EASY].LevelID, 7);
  EXPECT_EQ(level[EASY].Variant, EASY);
  EXPECT_EQ(level.GetPrelevelBoosterMovesDelay(EASY), 3);
  EXPECT_EQ(level.GetPrelevelBoosterMovesDelay(BASE), 2);
}

TEST(Level, ClearingABoardKeepsOnlyItsShape) {
  BoardProfile board = BoardProfile::ClearBoard(LevelSketch({"k2 #", "R/1 @"}).FirstBoard());
  EXPECT_EQ(board.Slots.All().size(), 3u);
  EXPECT_EQ(board.BoardPieces.At(1, 0)->Name(), "RandomColorGem");
  EXPECT_TRUE(board.BehindBoardPieces.IsEmpty());
  EXPECT_TRUE(board.Spawners.At(1, 0) && !board.Spawners.At(0, 0));
}

TEST(LevelAdjustment, ADeltaKeepsOneMoveAndIsUndoneForEachVariant) {
  LevelProfile level =
      LevelSketch({"R R"}).Objective("RED_PIECE", 5).Objective("BLUE_PIECE", 9).Profile();
  level.SetVariant(EASY, LevelSketch({"B B"}).Moves(50));
  std::string before = LevelDataParser::GetLevelString(level);

  level.ApplyConfigAdjustment({.Moves = -40,
                               .Goals = {{"RED_PIECE", -5}, {"BLUE_PIECE", 1}, {"GREEN_PIECE", 4}},
                               .ColorWeights = {-2, 0.5f, 0, 0, 0, 0, 9}});
  EXPECT_EQ(level[BASE].Moves, 1);
  EXPECT_EQ(level[BASE].AppliedMoveDelta, -29);
  EXPECT_EQ(level[EASY].Moves, 10);
  EXPECT_EQ(level[BASE].GetTotalTargets(), (ObjectiveCounts{{"BLUE_PIECE", 10}}));
  EXPECT_THAT(level[BASE].FirstBoard().ColorWeights, ElementsAre(0, 1.5f, 1, 1, 1, 1));

  level.ApplyLevelMoveAdjustment(3);
  level.ClearConfigAdjustment();
  level.ClearLevelMoveAdjustment();
  EXPECT_EQ(LevelDataParser::GetLevelString(level), before);
}

TEST(LevelAdjustment, ADeltaLeavesTheLastGoal) {
  LevelProfile level =
      LevelSketch({"R"}).Objective("RED_PIECE", 5).Objective("BLUE_PIECE", 9).Profile();
  level.ApplyConfigAdjustment({.Goals = {{"RED_PIECE", -12}, {"BLUE_PIECE", -9}}});
  EXPECT_EQ(level[BASE].GetTotalTargets(), (ObjectiveCounts{{"RED_PIECE", 1}}));
}

TEST(LevelAdjustment, OneThatAFileOnlyNamesIsNotUndone) {
  LevelProfile level = LevelDataParser::ParseLevelString(
      R"({"LD": {"M": 12, "RemoteConfigAdjustment": {"M": 3}, "LB": [{"LO": {"Ob": {"A": 4}}}]}})");
  level.ClearConfigAdjustment();
  EXPECT_EQ(level[BASE].Moves, 12);
  EXPECT_EQ(level[BASE].GetTotalTargets().Total(), 4);
}

TEST(LevelAdjustment, MovesTakenAwayAreLimitedByTheEarlierVariants) {
  LevelProfile level = LevelSketch({"R"}).Moves(3).Profile();
  level.SetVariant(EASY, LevelSketch({"R"}).Moves(10));
  level.ApplyLevelMoveAdjustment(-5);
  EXPECT_EQ(std::pair(level[BASE].Moves, level[EASY].Moves), std::pair(1, 8));
  level.ClearLevelMoveAdjustment();
  EXPECT_EQ(std::pair(level[BASE].Moves, level[EASY].Moves), std::pair(3, 10));
}

}  // namespace
