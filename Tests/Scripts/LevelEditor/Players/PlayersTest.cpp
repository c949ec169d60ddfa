#include <set>

#include <gmock/gmock.h>

#include "Engine/Core/Chance.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/LevelEditor/Players/BoardAppraisal.h"
#include "Scripts/LevelEditor/Players/BoardPlayer.h"
#include "Scripts/LevelEditor/Players/MoveForecast.h"
#include "Scripts/LevelEditor/Players/PieceLore.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

/// What is in the cells that players with many seeds tap.
std::set<std::string> Tapped(const TestBoard& board, PlayerKind kind) {
  std::set<std::string> tokens;
  for (int seed = 1; seed <= 20; ++seed) {
    auto cell =
        BoardPlayer::Create(kind, seed)->ChooseTap(board.Grid(), board.Session().TotalTargets());
    tokens.insert(cell ? board.Token(cell->row, cell->column) : "none");
  }
  return tokens;
}

struct Choice {
  std::string name;
  Rows rows;
  std::string goal, tapped;
  int moves = 21;
};

// The blue group is the larger one, which a player taps unless there is a reason for another.
const Choice Choices[] = {
    {"TheLargerGroup", {"R R # B B B"}, "GREEN_PIECE", "B"},
    {"AWantedColor", {"R R # B B B"}, "RED_PIECE", "R"},
    {"AWantedBlocker", {"R R m1 # k1 B B B"}, "1LAYERED_MOVABLE_BLOCKER", "R"},
    {"TheColorThatADonutAsksFor", {"R R donutR B B B"}, "COLOR_MOVABLE_BLOCKER", "R"},
    {"AHalfThatStands", {"R R dualGR B B B"}, "DUAL_COLOR_MOVABLE_BLOCKER", "R"},
    {"AColorOfTheWheel", {"R R wheel5 B B B"}, "GREEN_PIECE", "R"},
    {"TheColorThatAScoopMayStillTake", {"R R scoop # B B B"}, "COLOR_IMPRINT_MOVABLE", "R"},
    {"AnOpenBlocker", {"R R onoff # B B B"}, "ON_OFF_BLOCKER", "R"},
    {"NoClosedBlocker", {"R R onoff # B B B"}, "ON_OFF_BLOCKER", "B", 20},
    {"TheColorOfAJar", {"R R # jar1R:u # B B B"}, "GEM_COLLECTOR", "R"},
    {"AMachineForWhatItMakes", {"R R popper # B B B"}, "MOVABLE_CREATOR_CREATED_PIECE", "R"},
    {"AGiftForWhatItHolds", {"R R gift(m1) # gift(R) B B B"}, "1LAYERED_MOVABLE_BLOCKER", "R"},
    {"AWrapper", {"R/1 R/1 # B B B"}, "JELLY_BLOCKER", "R/1"},
    {"ACageThatOpens", {"R R [donutR]1 # [G]1 B B B"}, "CAGE_BLOCKER", "R"},
    {"WhatLiesUnderACollectible", {"@ # # # # #", "R_ R # B B B"}, "COLLECTIBLE_PIECE", "R"},
    {"WhatLiesBeyondItsPortal", {"@>a # R<a # # # #", "# # R_ # B B B"}, "COLLECTIBLE_PIECE", "R"},
    {"NothingUnderAClimber",
     {"# # # k1_ # #", "# # # climber # #", "R R # B B B"},
     "CLIMBING_COLLECTIBLE_PIECE",
     "R"},
    {"ARocketThatHits", {"k1 k1 -- # B B B"}, "IMMOVABLE_BLOCKER", "--"},
    {"NoRocketThatMisses", {"k1 k1 || # B B B"}, "IMMOVABLE_BLOCKER", "B"},
    {"TheBetterOfTwoThatTouch",
     {"k1 # k1 #", "k1 # k1 #", "k1 # k1 #", "G -- || Y"},
     "IMMOVABLE_BLOCKER",
     "||"},
};

class TheCarefulPlayer : public testing::TestWithParam<Choice> {};

TEST_P(TheCarefulPlayer, Takes) {
  const Choice& choice = GetParam();
  TestBoard board(LevelSketch(choice.rows).Moves(choice.moves).Objective(choice.goal, 9));
  EXPECT_THAT(Tapped(board, PlayerKind::Careful), testing::ElementsAre(choice.tapped));
}

INSTANTIATE_TEST_SUITE_P(Players, TheCarefulPlayer, testing::ValuesIn(Choices),
                         [](const auto& choice) { return choice.param.name; });

TEST(Players, TheCarefulOneMakesItsBonusNextToAnother) {
  TestBoard board(LevelSketch({"R R R R R ||"}).Objective("GREEN_PIECE", 50));
  board.PlayMove(*BoardPlayer::Create(PlayerKind::Careful, 1));
  EXPECT_THAT(board.Token(0, 4), testing::AnyOf("--", "||"));
}

TEST(Players, TheCarefulOneKnowsEveryKindThatIsPlaced) {
  for (const PlacedKind& kind : PieceTokens::Kinds())
    EXPECT_TRUE(PieceLore::Of(kind.type)) << kind.token;
}

TEST(Players, TheCarelessOneTapsAnyMoveAndNothingElse) {
  TestBoard board(LevelSketch({"[R]1 R R G B B oo"}).Objective("RED_PIECE", 9));
  EXPECT_THAT(Tapped(board, PlayerKind::Careless), testing::ElementsAre("B", "R", "oo"));
}

TEST(Players, ForeseeWhereEachBreakerIsOfMostUse) {
  TestBoard board(LevelSketch({"k1 R k1",  //
                               "G B Y",    //
                               "k1 R R"})
                      .Objective("IMMOVABLE_BLOCKER", 4));
  BoardAppraisal appraisal(board.Grid(), board.Session().TotalTargets());
  MoveForecast forecast(appraisal);
  auto bestCell = [&](BoosterType kind) {
    std::pair<float, std::string> best;
    for (int cell = 0; cell < 9; ++cell) {
      BoardCoordinates place{cell / 3, cell % 3};
      float worth = forecast.OfBreaker(kind, place);
      if (worth > best.first + 0.5f) best = {worth, Format("{0},{1}", place.row, place.column)};
    }
    return best.second;
  };
  EXPECT_EQ(bestCell(BoosterType::SINGLE_BREAKER), "0,0");
  EXPECT_EQ(bestCell(BoosterType::ROW_BREAKER), "2,0");
  EXPECT_EQ(bestCell(BoosterType::COLUMN_BREAKER), "0,0");
  EXPECT_EQ(bestCell(BoosterType::X_BREAKER), "1,1");
  EXPECT_EQ(bestCell(BoosterType::COLOR_BREAKER), "0,1");
}

TEST(Players, LeaveTheChanceOfTheGameAlone) {
  TestBoard board(LevelSketch({"R R R R R # B B B B B"}).Objective("GREEN_PIECE", 9));
  auto draws = [] {
    const RandomNumberManager& streams = RandomNumberManager::Instance();
    return std::tuple(streams.Draws(true), streams.Draws(false), Chance::Draws());
  };
  auto before = draws();
  Tapped(board, PlayerKind::Careful);
  Tapped(board, PlayerKind::Careless);
  EXPECT_EQ(draws(), before);
}

}  // namespace
