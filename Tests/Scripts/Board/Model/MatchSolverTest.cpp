#include "Scripts/Board/Model/MatchSolver.h"

#include <set>

#include <gmock/gmock.h>

#include "Scripts/Board/Model/AIPlayer.h"
#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoardPieceType;
using Cells = std::vector<std::pair<int, int>>;

Cells CellsOf(const Pieces& pieces) {
  Cells cells;
  for (const auto& piece : pieces) cells.emplace_back(piece->Info.Row, piece->Info.Column);
  return cells;
}

MatchRef MatchAt(const TestBoard& board, int row, int column) {
  return MatchSolver::GetMatches(board.Grid(), board.Piece(row, column));
}

TEST(MatchSolver, FindsAGroupDepthFirstWithItsNeighbours) {
  TestBoard board(LevelSketch({"R R [R]1", "R R [B]1", "G R Y"}));
  MatchRef match = MatchAt(board, 1, 1);
  EXPECT_EQ(CellsOf(match->AllMatchedPieces),
            (Cells{{1, 1}, {1, 0}, {2, 0}, {2, 1}, {0, 1}, {2, 2}}));
  EXPECT_EQ(CellsOf(match->AffectedAdjacentPieces), (Cells{{1, 2}, {0, 0}, {0, 2}}));
  EXPECT_FALSE(MatchAt(board, 0, 0)) << "alone";
  EXPECT_FALSE(MatchAt(board, 2, 2)) << "caged";
}

TEST(MatchSolver, LeavesABonusByTheSizeOfTheGroup) {
  std::pair<const char*, std::set<BoardPieceType>> cases[] = {
      {"R R R R [R]1", {Gem}},
      {"R R R R R", {HMatchFour, VMatchFour}},
      {"R R R R R R", {HMatchFour, VMatchFour}},
      {"R R R R R R R", {MatchL}},
      {"R R R R R R R R", {MatchL}},
      {"R R R R R R R R R", {MatchFive}}};
  for (const auto& [row, bonuses] : cases) {
    TestBoard board(LevelSketch({row}));
    auto bonus = MatchAt(board, 0, 1)->CreatedBonus.value_or(BonusInfo());
    EXPECT_TRUE(bonuses.contains(bonus.BonusType)) << row;
    EXPECT_EQ(board.Piece(0, 3)->As<RegularPiece>()->HintedPieceType, bonus.BonusType) << row;
  }
}

TEST(MatchSolver, MakesTheRocketThatTheGroupShows) {
  std::set<std::string> made;
  for (int seed = 1; seed <= 6; ++seed) {
    TestBoard board(LevelSketch({"R R R R R"}), {.seed = seed});
    bool showsHorizontal = board.Piece(0, 0)->As<RegularPiece>()->HintedPieceType == HMatchFour;
    board.Tap(0, 3);
    EXPECT_EQ(board.Token(0, 3), showsHorizontal ? "--" : "||");
    made.insert(board.Token(0, 3));
  }
  EXPECT_EQ(made.size(), 2u);
}

TEST(MatchSolver, MergesTheTwoStrongestBonuses) {
  struct Case {
    const char* row;
    int combo;
    Cells origins;
  } cases[] = {{"-- R", 0, {}},
               {"-- || --", 2, {{0, 1}, {0, 0}}},
               {"oo oo", 4, {{0, 0}, {0, 1}}},
               {"oo oo -- ||", 6, {{0, 0}, {0, 2}}},
               {"-- oo *R", 12, {{0, 2}, {0, 1}}},
               {"*B oo *R", 8, {{0, 0}, {0, 2}}}};
  for (const Case& each : cases) {
    TestBoard board(LevelSketch({each.row}));
    MatchRef match = MatchAt(board, 0, 0);
    EXPECT_EQ(static_cast<int>(match->ComboType), each.combo) << each.row;
    EXPECT_EQ(CellsOf(match->BonusComboOrigins), each.origins) << each.row;
  }
}

TEST(AIPlayer, WeighsMovesByWhatTheyMakeAndServe) {
  std::pair<LevelSketch, std::vector<int>> cases[] = {
      {LevelSketch({"R R B B B B B # oo"}), {10, 20, 110}},
      {LevelSketch({"R R G G k1 # B B"})
           .Objective("RED_PIECE", 1)
           .Objective("IMMOVABLE_BLOCKER", 1),
       {110, 110, 10}},
      {LevelSketch({"@ G G", "R R Y"}).Collectibles(1, 1), {110, 10}},
      {LevelSketch({"R/1 R/1 R/1 B B/1 G G"})
           .Mode(GameMode::ClearBehindBoard)
           .Objective("JELLY_BLOCKER", 4),
       {112, 110, 10}}};
  for (const auto& [level, expected] : cases) {
    TestBoard board(level);
    Owner<AIPlayer> player = AIPlayer::Create(board.Session());
    std::vector<int> weights;
    for (const auto& move : MatchSolver::GetPossibleMoves(board.Grid()))
      weights.push_back(player->Weigh(move));
    EXPECT_EQ(weights, expected);
    EXPECT_EQ(player->Weigh(*player->GetNextMove()), std::ranges::max(expected));
  }
}

}  // namespace
