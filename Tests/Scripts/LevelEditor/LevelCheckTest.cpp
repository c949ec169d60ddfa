#include "Scripts/LevelEditor/Checks/LevelCheck.h"

#include <gmock/gmock.h>

#include "Scripts/LevelEditor/Checks/LevelUnitTests.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

/// Lines of settings and of the board, with ";" between them.
LevelProfile Sketched(const std::string& settings, const std::string& board) {
  std::string text = settings + ";;" + board;
  std::ranges::replace(text, ';', '\n');
  return SketchFile::Parse(text);
}

TEST(LevelCheck, RefusesWhatCannotWorkAndPassesItsMendedTwin) {
  struct Case {
    const char *settings, *refused, *fault, *mended;
  };
  const char *red = "colors: R B G;goals: R 9", *down = "mode: Collection;goals: @ 1";
  const Case cases[] = {
      {red, "shake ?;+ ~", "malt shake", "shake ?;+ #"},
      {red, "shake ?>a;+ ?<a", "malt shake", "k ?>a;k ?<a"},
      {down, "?_ ?;climber @;? ?_", "ClimbingCollectible with", "?_ ?;? @;? ?_"},
      {red, "jarR ?", "Gem Collector", "jarB ?"},
      {red, "jaw scoop", "Incompatible pieces: ColorImprintMovable ColorChangingBlocker", "jaw ?"},
      {red, "? ~/1", "Jelly found in null or invisible slot at row 0, column 1", "? ./1"},
      {red, "?>a ~<a", "Portal found in null or invisible slot at row 0, column 1", "?>a .<a"},
      {"goals: k 4", "k3 ?", "asks for 4, and the board supplies 3", "k3 k1"},
      {"goals: frost 1, k 1", "frost(R) k", "FROST_IMMOVABLE", nullptr},
      {"goals: honey 2", "hive honey ?", "supplies 1", "honey honey ?"},
      {"goals: corn 40", "corn ?", "supplies 1", "popper ?"},
      {"goals: m1 9;presets: m1 5;v1: R", "m1v1 ?", "supplies 1", "?v1 ?v"},
      {"goals: CAGE_BLOCKER 1", "[R]1 ?", "CAGE_BLOCKER", "[rockR]2 ?"},
      {"goals: JELLY_BLOCKER 2", "endless/2 ?", "JELLY_BLOCKER", "k/2 ?"},
      {"goals: k all", "? ?", "asks for 0", "k ?"},
      {"goals: R 1, B 1, G 1, Y 1, P 1", "? ?", "more than 4 goals", nullptr},
      {"goals: @ 1", "@;?", "needs the mode Collection", nullptr},
      {red, "? ? ? ? ? ? ? ? ? ?", "larger than 9 x 9", "? ? ? ? ? ? ? ? ?"},
      {red, "oven +;+ ?", "overlap at row 0, column 1", "oven +;+ +"},
      {red, "? waffle2:r +", "lacks a cell at row 0, column 3", "waffle2:r + +"},
      {red, "gift(rockY) ?", "needs Yellow, which never falls", "gift(rockG) ?"},
      {"colors: R Y G O B;goals: R 9", "wheel5 ?", "needs Purple", "wheel5 smoothieP;? +"},
      {"colors: R B;goals: G 9", "G ?", "GREEN_PIECE", "smoothieG ?;+ ?"},
      {red, "box + key key;+ + key key2", "fewer than 4 keys", "box + key gift(key);+ + ? ?"},
      {down, "@ ?;? ?_", "@ at row 1, column 0 has no collector", "@ ?<a;?>a ?_"},
      {down, "@v ?v;# ?_", "no collector", "@v #;# ?_"},
      {down, "? house +;? + +;?_ ?_ ?", "column 2 has no collector", "? house +;? + +;? ? ?"},
      {"mode: Collection;goals: climber 1", "? ?;climber ?;?_ ?", "no collector", "?;climber;?"},
      {"mode: Collection;goals: giant 1", "giant;+;sponge;?", "at row 1, column 0", "giant;+;k;?"},
      {"mode: Collection;goals: climber 2;v1: R B, climber 5", "jarRv1_ ?_;climber ?",
       "into a collector", "?_ ?_;jarRv1 ?;climber ?"},
      {"goals: honey 1", "[R]oo ? honey", "Honey can grow under the bonus creator",
       "[R]oo # honey"},
      {red, "? => ? ?", "The fan at row 0, column 2", "=> ? ? ?"},
      {red, "=> ? ? <=", "Row 0 has two fans", "? ? ? <="},
      {red, "k7 ?", "a number that its kind cannot have", "k6 ?"},
      {red, "frost ?", "holds nothing", "frost(berry) ?"},
      {red, "dualRR ?", "two different colours", "dualRB ?"},
      {red, "dualR ?", "two different colours", "dual ?"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.refused);
    auto faultsOf = [&](auto board) {
      return LevelCheck::FaultsOf(Sketched(each.settings, board));
    };
    EXPECT_THAT(faultsOf(each.refused), ElementsAre(HasSubstr(each.fault)));
    if (each.mended) EXPECT_THAT(faultsOf(each.mended), IsEmpty());
  }
}

TEST(LevelCheck, UnitTestsAllRunAndForgetTheLastLevel) {
  LevelProfile level = Sketched("grade: 1", "~>a ~<a");
  EXPECT_FALSE(LevelUnitTests::RunTests(level));
  EXPECT_THAT(LevelUnitTests::Errors,
              ElementsAre(HasSubstr("column 0"), HasSubstr("column 1"),
                          "Current level is Generic but objectives are not set"));
  EXPECT_FALSE(LevelUnitTests::RunTests(LevelProfile()));
  EXPECT_THAT(LevelUnitTests::Errors, ElementsAre("The level has no board"));
}

TEST(LevelCheck, WarnsOfWhatIsNotSet) {
  using enum BoosterType;
  LevelProfile level = LevelProfile::GenerateRandomLevel(1);
  EXPECT_FALSE(LevelUnitTests::RunTests(level));
  EXPECT_THAT(LevelUnitTests::Errors, IsEmpty());
  EXPECT_THAT(
      LevelUnitTests::Warnings,
      ElementsAre("Boosters are not fully set in the level",
                  "Prelevel boosters are not fully set in the level",
                  "Overall level difficulty not assigned", "Loss prevention color weights not set",
                  "Loss prevention objectives not set"));

  level.AllowedBoosters = {SINGLE_BREAKER, ROW_BREAKER, COLUMN_BREAKER, X_BREAKER, COLOR_BREAKER};
  level.PrelevelBoosters = {MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT,
                            MATCH5_RANDOM_REPLACEMENT};
  level.OverallDifficulty = 1;
  SingleLevelProfile& data = level.SingleLevelData;
  data.LossPreventionColorWeights = {0.5f, 0.5f, 0.5f, 0.5f, 0, 0};
  data.LossPreventionObjectives.emplace().Objectives["RED_PIECE"] = 1;
  EXPECT_TRUE(LevelUnitTests::RunTests(level));

  data.LossPreventionColorWeights[0] = 0;
  data.GameType = GameMode::Collection;
  data.FirstBoard().BoardObjectives.Objectives["COLLECTIBLE_PIECE"] = 1;
  LevelUnitTests::RunTests(level);
  EXPECT_THAT(LevelUnitTests::Warnings,
              ElementsAre("Loss prevention colors has less than 4 color spawning",
                          "Loss prevention collectible initial count not set"));
  data.GameType = GameMode::ClearBehindBoard;
  EXPECT_TRUE(LevelUnitTests::VerifyLossPreventionObjectives(level));
  data.LossPreventionObjectives->Objectives = {};
  EXPECT_FALSE(LevelUnitTests::VerifyLossPreventionObjectives(level));
}

TEST(LevelCheck, AGoalOfAllCountsWhatPiecesBring) {
  const std::tuple<const char*, const char*, int> cases[] = {
      {"k", "k3 frost(k2) gift(k1)", 8},
      {"bit", "slab + bar:r +;+ + bit ?", 7},
      {"m1", "truffles case(m1,.,m2,m1) +;m1 + +", 4},
      {"berry", "frost3(berry) frost(berry) frost(R)", 2},
      {"@", "@ house3 +;? + +", 4},  // without those that the spawner brings later
      {"chain", "chain1 chain1 chain7", 3},
      {"macarons", "macarons +;+ +", 10},
  };
  for (auto [goal, board, count] : cases) {
    LevelProfile level = Sketched(std::string("goals: ") + goal + " all", board);
    EXPECT_EQ(level.SingleLevelData.GetTotalTargets().Total(), count) << board;
  }
}

TEST(LevelCheck, KnowsABoardInTheMirror) {
  auto likeness = [](const char* board) {
    return LevelCheck::LikenessOf(Sketched("grade: 1", board).SingleLevelData.FirstBoard());
  };
  std::string drawn = likeness("oven + ? #;+ + ? k2/1;=> waffle2:r + +");
  EXPECT_EQ(drawn, likeness("# ? oven +;k2/1 ? + +;+ + waffle2:l <="));
  EXPECT_NE(drawn, likeness("oven + ? #;+ + ? k2;=> waffle2:r + +"));
}

}  // namespace
