#include <set>

#include "Scripts/LevelEditor/Objectives/GoalIds.h"
#include "Scripts/LevelEditor/Objectives/PieceCounts.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using ObjectivePanelsTest = EditorPanelTest;

TEST(GoalIds, HoldEachIdForWhichAPieceCounts) {
  std::vector<std::string> ids = GoalIds();
  std::set<std::string> offered(ids.begin(), ids.end());
  EXPECT_EQ(offered.size(), ids.size()) << "one is there twice";
  for (const char* id : {"JELLY_BLOCKER", "CAGE_BLOCKER", "PURPLE_PIECE", "COLOR_WHEEL_6_BLOCKER",
                         "2LAYERED_MOVABLE_BLOCKER", "COLOSSAL_COLLECTIBLE_PIECE", "FROST_BERRY"})
    EXPECT_TRUE(offered.contains(id)) << id;
  for (const PieceCount& count : PieceCount::All())
    EXPECT_TRUE(offered.contains(std::string(count.objectiveId))) << count.name;
  EXPECT_FALSE(offered.contains("PLUS_MOVES_BLOCKER")) << "which is never counted";
}

TEST(PieceCounts, TellKindsApartByLayersAndMovability) {
  BoardProfile board(9, 9);
  for (int column = 0;
       const char* token : {"k3", "k1", "m1", "m2", "m2", "rockR", "donutR", "jawB", "gift(oo)"})
    board.BoardPieces.Set(0, column++, PieceTokens::Read(token));
  for (int column = 0; const char* token : {"macarons", "chain1", "dualRB", "light"})
    board.BoardPieces.Set(3, 2 * column++, PieceTokens::Read(token));
  board.BehindBoardPieces.Set(1, 1, {.Layer = 2, .Type = BoardPieceType::Gem});
  board.BehindBoardPieces.Set(1, 2, {.Layer = 1});

  const std::map<std::string_view, int> expected{{"IMMOVABLE_BLOCKER", 4},
                                                 {"2LAYERED_MOVABLE_BLOCKER", 4},
                                                 {"OBJECT_CREATOR_BLOCKER", 1},
                                                 {"COLOR_CHANGING_BLOCKER", 1},
                                                 {"COLOR_IMMOVABLE_BLOCKER", 1},
                                                 {"2X2_IMMOVABLE_BLOCKER", 10},
                                                 {"DUAL_COLOR_MOVABLE_BLOCKER", 1},
                                                 {"LIGHTHOUSE_BLOCKER", 1},
                                                 {"JELLY_BLOCKER", 3},
                                                 {"CHAIN_BLOCKER", 1}};
  for (const PieceCount& count : PieceCount::All())
    EXPECT_EQ(count.on(board), expected.at(count.objectiveId)) << count.name;
}

TEST_F(ObjectivePanelsTest, ABoardHasFourGoalsAtMost) {
  Level().GameType = GameMode::Generic;
  Goals() = {{"RED_PIECE", 1}, {"BLUE_PIECE", 2}, {"GREEN_PIECE", 3}, {"CHAIN_BLOCKER", 4}};
  Show("GenericSetting");

  _finger.Choose("Goal", "FROST_BERRY");
  Fill("Form/Target", "5");
  _finger.Tap("Form/Add");
  EXPECT_EQ(Goals().Size(), 4);

  _finger.Choose("Goal", "BLUE_PIECE");
  Fill("Form/Target", "12");
  _finger.Tap("Form/Add");
  EXPECT_EQ(Goals().CountOf("BLUE_PIECE"), 12);

  _finger.Tap("TableEntry/Button");
  EXPECT_FALSE(Goals().Contains("RED_PIECE"));
  _finger.Tap("Counts/ImmovableBlockers");
  EXPECT_TRUE(Goals().Contains("IMMOVABLE_BLOCKER")) << "none on the board is a goal of 0";
}

TEST_F(ObjectivePanelsTest, AnotherCollectibleTakesTheTypedNumbersOver) {
  Level().GameType = GameMode::Collection;
  Show("GenericSetting");
  EXPECT_TRUE(Goals().Contains("COLLECTIBLE_PIECE"));
  Fill("Collectible/Target/Field", "6");
  Fill("Collectible/Most/Field", "2");

  _finger.Choose("Collectible/Kind", "CLIMBING_COLLECTIBLE_PIECE");
  EXPECT_EQ(Goals(), (ObjectiveCounts{{"CLIMBING_COLLECTIBLE_PIECE", 6}}));
  EXPECT_EQ(Board().BoardObjectives.CollectibleMaxAllowedOnBoard, 2);

  Fill("Collectible/Initial/Field", "x");
  EXPECT_EQ(Goals().CountOf("CLIMBING_COLLECTIBLE_PIECE"), 0);
  EXPECT_EQ(Board().BoardObjectives.CollectibleMaxAllowedOnBoard, 0);
  EXPECT_EQ(Fingertip::Read("Collectible/Target/Field"), "0");
}

TEST_F(ObjectivePanelsTest, ALookAtTheGoalsKeepsTheCollectibleOfTheLevel) {
  Level().GameType = GameMode::Collection;
  const ObjectiveCounts goals{{"RED_PIECE", 20}, {"COLOSSAL_COLLECTIBLE_PIECE", 2}};
  Goals() = goals;
  Show("GenericSetting");
  EXPECT_EQ(Goals(), goals);
  EXPECT_EQ(Fingertip::Read("Collectible/Target/Field"), "2");
}

TEST_F(ObjectivePanelsTest, ASingleGoalIsTypedOrCounted) {
  Show("InvasionMode");
  EXPECT_TRUE(Goals().Contains("SPREADER_BLOCKER"));
  for (int column : {2, 4, 6}) Board().BoardPieces.Set(5, column, PieceTokens::Read("honey"));
  _finger.Tap("Form/Count");
  EXPECT_EQ(Goals().CountOf("SPREADER_BLOCKER"), 3);
  EXPECT_EQ(Fingertip::Read("Target/Field"), "3");
}

TEST_F(ObjectivePanelsTest, OnlyWrappersAreCountedWhereTheyAreTheOnlyGoal) {
  Board().BehindBoardPieces.Set(1, 1,
                                {.Layer = 2, .Type = BoardPieceType::MLayeredBehindBoardBlocker});
  Board().BehindBoardPieces.Set(1, 2, {.Layer = 4, .Type = BoardPieceType::Gem});
  Show("ClearBehindBoardSetting");
  _finger.Tap("Form/Count");
  EXPECT_EQ(Goals().CountOf("JELLY_BLOCKER"), 2);
}

}  // namespace
