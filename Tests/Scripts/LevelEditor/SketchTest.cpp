#include <gmock/gmock.h>

#include "Scripts/LevelEditor/Sketches/PieceTokens.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

TEST(Sketches, TokensComeBackAsTheyWereWritten) {
  for (const char* token : {"?",
                            "R",
                            "*R",
                            "*6",
                            "k3",
                            "m2",
                            "@",
                            "climber",
                            "giant",
                            "rockB",
                            "donutB",
                            "dualRP",
                            "wheel6",
                            "waffle4:u",
                            "jar2G:l",
                            "macarons7",
                            "frost2(berry)",
                            "gift(frost1(oo))",
                            "case(R,.,m1,dualRB)",
                            "key2"})
    EXPECT_EQ(PieceTokens::Write(PieceTokens::Read(token)), token);
  for (const char* token : {"", "X", "R2", "kR", "waffle3:x", "gift(R", "case(R)", "honey:u"})
    EXPECT_THROW(PieceTokens::Read(token), std::invalid_argument) << token;
}

TEST(Sketches, AFileGivesTheLevelThatItDraws) {
  LevelProfile level = SketchFile::Parse(R"(
mode: Collection
moves: 12
colors: R G2
goals: @ 2, m2 4, JELLY_BLOCKER 1
v1: m1 every 5
v2: B, oo 10

?v1 @v   ?<av2
=>  ?/2  [R]oo
#   ?>a  [m2]1
)");
  const BoardProfile& board = level.SingleLevelData.FirstBoard();
  EXPECT_EQ(level.SingleLevelData.Moves, 12);
  EXPECT_THAT(board.ColorWeights, ElementsAre(0, 1, 0, 0, 2, 0));
  EXPECT_EQ(board.BoardObjectives.Objectives,
            (ObjectiveCounts{
                {"COLLECTIBLE_PIECE", 2}, {"2LAYERED_MOVABLE_BLOCKER", 4}, {"JELLY_BLOCKER", 1}}));
  EXPECT_EQ(board.BoardObjectives.CollectibleMaxAllowedOnBoard, 1);
  EXPECT_EQ(board.Spawners.At(2, 0)->SpawnerBlockerRate, 5);
  EXPECT_FALSE(board.Spawners.At(2, 1)->IsSpecial);
  EXPECT_EQ(board.Spawners.At(2, 2)->PresetPieceSpawnPercentage.at(0).Value, 10);
  EXPECT_THAT(board.Portals, ElementsAre(testing::FieldsAre(0, 1, 2, 2)));
  EXPECT_EQ(board.Fans.at(0).Column, 1);
  EXPECT_FALSE(board.Slots.At(1, 0));
  EXPECT_EQ(board.BehindBoardPieces.At(1, 1)->Layer, 2);
  EXPECT_EQ(board.AboveBoardPieces.At(1, 2)->BonusToCreate->Type, BoardPieceType::MatchL);
  EXPECT_TRUE(board.Collectors.At(0, 1));
}

TEST(Sketches, BoostersFollowFromTheLevelAndHardnessFromItsGrade) {
  using enum BoosterType;
  auto level = [](int id) { return SketchFile::Parse("grade: 3\n\nR R", id); };
  EXPECT_THAT(level(8).AllowedBoosters, ElementsAre());
  EXPECT_THAT(level(13).AllowedBoosters, ElementsAre(SINGLE_BREAKER, ROW_BREAKER));
  EXPECT_THAT(level(24).PrelevelBoosters, ElementsAre());
  EXPECT_THAT(level(31).PrelevelBoosters,
              ElementsAre(MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT));
  EXPECT_FALSE(level(28).IsHard);
  EXPECT_TRUE(SketchFile::Parse("grade: 4\n\nR R", 28).IsHard);
}

TEST(Sketches, AFaultIsNamed) {
  const std::pair<const char*, const char*> cases[] = {
      {"moves: many\n\nR R", "moves: many"}, {"colour: R\n\nR R", "No such setting"},
      {"moves: 3\n\nR R>a", "lacks one"},    {"v3: R\n\nR Rv1", "v3"},
      {"moves: 3\n\nR R\nR", "length"},      {"moves: 3", "No board"}};
  for (auto [text, fault] : cases)
    EXPECT_THAT([=] { SketchFile::Parse(text); },
                ThrowsMessage<std::invalid_argument>(HasSubstr(fault)));
}

}  // namespace
