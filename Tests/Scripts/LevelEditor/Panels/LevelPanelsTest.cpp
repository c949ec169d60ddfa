#include "Scripts/LevelEditor/Panels/CustomSpawnSettingEvent.h"
#include "Scripts/LevelEditor/Panels/QueueButton.h"
#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Tests/Scripts/LevelEditor/EditorPanelTest.h"

namespace {

using LevelPanelsTest = EditorPanelTest;

TEST_F(LevelPanelsTest, AnotherGameTypeHasOtherGoals) {
  Level().GameType = GameMode::Generic;
  Goals() = {{"RED_PIECE", 10}};
  Show("LevelSettingsPanel");
  _finger.Choose("GameType/List", "Generic");
  EXPECT_EQ(Goals().Size(), 1);
  _finger.Choose("GameType/List", "Invasion");
  EXPECT_EQ(Level().GameType, GameMode::Invasion);
  EXPECT_TRUE(Goals().IsEmpty());
}

TEST_F(LevelPanelsTest, MovesThatAreNoNumberBecomeNone) {
  Show("LevelSettingsPanel");
  Fill("Moves/Field", "24");
  EXPECT_EQ(Level().Moves, 24);
  Fill("Moves/Field", "12a");
  EXPECT_EQ(Level().Moves, 0);
  EXPECT_EQ(Fingertip::Read("Moves/Field"), "0");
}

TEST_F(LevelPanelsTest, AVariantIsMadeWhenItIsChosenAndCanBeCopiedFromTheBase) {
  Profile().SetPrelevelBoosterMovesDelay(2, LevelVariant::BASE);
  Level().Moves = 17;
  Board().Slots.Clear(0, 0);
  Show("LevelSettingsPanel");
  _finger.Tap("Variant/CopyBase");
  EXPECT_TRUE(Profile().LevelVariants.empty()) << "the base needs no copy of itself";

  _finger.Choose("Variant/List", "EASY");
  EXPECT_EQ(Level().Variant, LevelVariant::EASY);
  EXPECT_EQ(Fingertip::Read("Moves/Field"), "30");

  _finger.Tap("Variant/CopyBase");
  EXPECT_EQ(Fingertip::Read("Moves/Field"), "17");
  EXPECT_EQ(Profile().GetPrelevelBoosterMovesDelay(LevelVariant::EASY), 2);
  Board().Slots.Clear(1, 1);
  _finger.Choose("Variant/List", "BASE");
  EXPECT_FALSE(Board().Slots.At(0, 0));
  EXPECT_TRUE(Board().Slots.At(1, 1)) << "the copy is a board of its own";
}

TEST_F(LevelPanelsTest, ABoardHasOneToNineRowsAndColumns) {
  Show("LevelSettingsPanel");
  struct Case {
    const char *rows, *columns;
    int rowCount, columnCount;
  };
  for (const Case& typed : {Case{"1", "7", 1, 7}, {"0", "10", 9, 9}, {"5", "x", 9, 9}}) {
    Fill("Rows/Field", typed.rows);
    Fill("Columns/Field", typed.columns);
    _finger.Tap("Form/Apply");
    EXPECT_EQ(Board().RowCount, typed.rowCount) << typed.rows;
    EXPECT_EQ(Board().ColumnCount, typed.columnCount) << typed.columns;
    EXPECT_EQ(Fingertip::Read("Columns/Field"), ToText(typed.columnCount));
  }
}

TEST_F(LevelPanelsTest, AClearedBoardKeepsItsShape) {
  Board().Slots.Clear(4, 4);
  Board().SpawnQueue = {PieceTokens::Read("m1")};
  Show("LevelSettingsPanel");
  _finger.Tap("Form/Clear");
  EXPECT_FALSE(Board().Slots.At(4, 4));
  EXPECT_TRUE(Board().SpawnQueue.empty());
}

/// The settings are those of the board, or of the custom spawners that are placed next.
TEST_F(LevelPanelsTest, SpawnPanelsEditTheBoardOrTheCustomSpawner) {
  Show("SpawnSettingsPanels");
  Fill("Red/Field", "0.5");
  EXPECT_EQ(Board().ColorWeights, (std::vector<float>{1, 0.5f, 1, 1, 1, 1}));

  Events::Raise(CustomSpawnSettingEvent{.IsSet = true});
  EXPECT_EQ(Fingertip::Read("Red/Field"), "1");
  Fill("Purple/Field", "three");
  Fill("Green/Field", "3");
  _editor->FirstLevelMode = "Piece";
  _editor->SecondLevelMode = "HMatchFour";
  _finger.Tap("SpawnTable/Form/Add");
  EXPECT_TRUE(_editor->SpawnTable.empty()) << "without a percentage";
  Fill("Form/Percentage", "12.5");
  _finger.Tap("SpawnTable/Form/Add");
  ASSERT_EQ(_editor->SpawnTable.size(), 1u);
  EXPECT_EQ(_editor->SpawnTable[0].Value, 12.5f);
  EXPECT_EQ(Fingertip::Read("QueueButton/Chance"), "12.5%");
  EXPECT_EQ(_editor->ColorWeights, (std::vector<float>{1, 1, 1, 1, 3, 1}));
  EXPECT_TRUE(Board().PresetPieceSpawnPercentage.empty());

  Events::Raise(CustomSpawnSettingEvent{.IsSet = false});
  _engine.Step();
  EXPECT_EQ(Fingertip::Read("Red/Field"), "0.5");
  EXPECT_FALSE(World::FindAny<QueueButton>());
}

TEST_F(LevelPanelsTest, AClickTakesAPieceOutOfTheQueue) {
  for (const char* token : {"m1", "oo", "m2"})
    Board().SpawnQueue.push_back(PieceTokens::Read(token));
  Show("SpawnSettingsPanels");
  _finger.Tap(World::FindAll<QueueButton>().at(1));
  _finger.Tap(World::FindAll<QueueButton>().at(1));
  ASSERT_EQ(Board().SpawnQueue.size(), 1u);
  EXPECT_EQ(Board().SpawnQueue[0].Layer, 1);
  EXPECT_EQ(Fingertip::Read("QueueButton/Piece"), "1M");

  _finger.Tap("SpawnQueue/Form/Add");
  EXPECT_EQ(Board().SpawnQueue.size(), 1u) << "nothing is chosen that could be spawned";
}

}  // namespace
