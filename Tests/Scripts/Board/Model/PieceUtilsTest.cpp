#include "Scripts/Board/Model/PieceUtils.h"

#include <gmock/gmock.h>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Levels/CellRecords.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using namespace BoardPieceUtilities;
using enum BoardPieceColor;
using Kind = BoardPieceType;

TEST(PieceRecord, NameAndSubTypeFollowFromKindLayersAndMovability) {
  using Sub = BoardPieceSubType;
  const std::tuple<BoardPieceInfo, const char*, Sub> cases[] = {
      {{.Color = Blue}, "BlueGem", Sub::None},
      {{.Type = Kind::MatchFive, .Color = Rainbow}, "MatchFive", Sub::None},
      {{.Layer = 2, .Type = Kind::MultiLayeredBlocker, .IsMatchable = false},
       "2LayeredNonMatchableMovable",
       Sub::TwoLayeredNonMatchableMovable},
      {{.Layer = 3, .Type = Kind::MultiLayeredBlocker}, "3LayeredMatchableMovable", Sub::None},
      {{.Layer = 3, .Type = Kind::MultiLayeredBlocker, .IsMovable = false},
       "MLayeredMatchableImmovable",
       Sub::MLayeredImmovableBlocker},
      {{.Layer = 4, .Type = Kind::ColorWheel}, "SixColorWheel", Sub::None},
      {{.Type = Kind::ColorMatchable, .IsMovable = false}, "ColorImmovable", Sub::ColorImmovable},
      {{.Layer = 3, .Type = Kind::Collectible}, "ColossalCollectible", Sub::ColossalCollectible},
      {{.Layer = 4, .Type = Kind::Collectible}, "Collectible", Sub::None},
  };
  for (const auto& [info, name, subType] : cases) {
    EXPECT_EQ(info.Name(), name);
    EXPECT_EQ(info.SubType(), subType) << name;
  }
}

TEST(PieceUtils, KindsAnswerByTheirRowAndUnknownOnesByDefault) {
  EXPECT_TRUE(IsShufflable(Kind::MatchSix));
  EXPECT_FALSE(IsShufflable(Kind::BonusCombo));
  EXPECT_TRUE(IsTwoByTwoBlocker(Kind::TwoByTwoReverseBlocker));
  EXPECT_FALSE(IsAffectedByAdjcentMatch(Kind::TwoByTwoReverseBlocker));
  EXPECT_TRUE(IsAffectedByAdjcentMatch(Kind::ColorWheel));
  EXPECT_TRUE(IsTwoSlotLineBlocker({.Layer = 3, .Type = Kind::Collectible}));
  EXPECT_FALSE(IsTwoSlotLineBlocker({.Layer = 2, .Type = Kind::Collectible}));
  EXPECT_FALSE(IsTwoSlotLineBlocker({.Type = Kind::Retracting}));
  EXPECT_TRUE(IsMultiSlotBlocker({.Type = Kind::Retracting}));
  for (Kind kind : {Kind::Cage, Kind::Booster, Kind(999), Kind(-1)}) {
    EXPECT_FALSE(IsShufflable(kind) || IsAffectedByAdjcentMatch(kind) ||
                 IsMultiSlotBlocker({.Type = kind}))
        << ToText(kind);
    EXPECT_TRUE(ShouldAffectByBonus(kind));
  }
}

TEST(PieceUtils, ADrawNeverFallsOnAColorWithoutWeight) {
  ColorProb table{0.1f, 0.1f, 0.5f, 0.5f, 0.9f, 1};
  EXPECT_EQ(ColorOfDraw(table, 0.05f), Blue);
  EXPECT_EQ(ColorOfDraw(table, 0.1f), Yellow);
  EXPECT_EQ(ColorOfDraw(table, 0.95f), Purple);
  constexpr float AlmostOne = 0.99999994f;
  EXPECT_EQ(ColorOfDraw({0.3f, 0.3f, 0.6f, AlmostOne, AlmostOne, AlmostOne}, AlmostOne), Orange);
}

TEST(PieceUtils, ColorsAreDrawnFromTheLevelsStream) {
  TestEngine engine;
  RandomNumberManager::Instance().Init(true, 7, 1);  // 0.417, 0.997, 0.720
  EXPECT_THAT((std::vector{SpawnRandomColor(), SpawnRandomColor(), SpawnRandomColor()}),
              testing::ElementsAre(Yellow, Purple, Green));
}

TEST(SpawnTables, MissingWeightsCountAsNone) {
  EXPECT_EQ(CumulativeColorProb(std::vector<float>{1, 0, 3}),
            (ColorProb{0.25f, 0.25f, 1, 1, 1, 1}));
  EXPECT_EQ(SpawnerInfo{.IsSpecial = true}.GetColorCumulativeProb(), FlatColorProb());
  EXPECT_EQ(FlatColorProb().back(), 1);
}

TEST(SpawnTables, APeriodicSpawnerShowsThePresetThatItDelivers) {
  SpawnerInfo spawner{.PresetPieceSpawnPercentage = {{{.Color = Red}, 10}, {{.Color = Green}, 5}},
                      .SpawnerBlockerRate = 3};
  SpawnTable table = spawner.GetSpawnCumulativeProb();
  EXPECT_EQ(table[0].Key.Color, Green);
  EXPECT_FLOAT_EQ(table[1].Value, 0.15f);
  EXPECT_EQ(spawner.GetSpawnerBlockerPieceInfo()->Color, Green);
}

}  // namespace
