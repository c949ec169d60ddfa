#include "Scripts/Board/Model/Board.h"

#include <gmock/gmock.h>

#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using Cells = std::vector<std::pair<int, int>>;

template <class List>
Cells CellsOf(const List& list) {
  Cells cells;
  for (const auto& item : list) cells.emplace_back(item->Info.Row, item->Info.Column);
  return cells;
}

LevelSketch Plain() { return LevelSketch(std::vector<std::string>(9, "R R R R R R R R R")); }

/// Walks as a blast does, but without short cuts.
void Walk(const Board& board, int row, int column, int radius, PieceList& hit, int rippleRadius,
          PieceList& ripple) {
  if (!board.Contains(row, column)) return;
  hit.Add(board.GetPiece(row, column));
  for (auto [up, right] : {std::pair{0, -1}, {0, 1}, {1, 0}, {-1, 0}}) {
    if (radius > 1)
      Walk(board, row + up, column + right, radius - 1, hit, rippleRadius, ripple);
    else if (rippleRadius > 0)
      Walk(board, row + up, column + right, rippleRadius, ripple, 0, ripple);
  }
}

TEST(Board, BlastsCellsInTheOrderOfTheWholeWalk) {
  LevelSketch level = Plain();
  level.FirstBoard().Slots.Clear(4, 3);
  TestBoard board(level);
  for (auto [row, column, radius] : {std::tuple{4, 4, 3}, {4, 4, 5}, {0, 0, 3}, {8, 2, 5}}) {
    PieceList hit, ripple, expectedHit, expectedRipple;
    board.Grid().GetAoE(row, column, radius, hit, nullptr, 3, &ripple);
    Walk(board.Grid(), row, column, radius, expectedHit, 3, expectedRipple);
    EXPECT_EQ(CellsOf(hit), CellsOf(expectedHit));
    EXPECT_EQ(CellsOf(ripple), CellsOf(expectedRipple));
  }
}

TEST(Board, WalksLinesOutwardsAndPastHoles) {
  TestBoard board(LevelSketch({"R R R R", "R # R R", "R R R R"}));
  PieceList pieces;
  SlotList cross, diagonals;
  board.Grid().GetEntireRow(1, 2, pieces, &cross);
  board.Grid().GetEntireColumn(1, 2, pieces, &cross);
  EXPECT_EQ(CellsOf(cross), (Cells{{1, 2}, {1, 0}, {1, 3}, {0, 2}, {2, 2}}));
  board.Grid().GetDiagonal(1, 2, pieces, &diagonals);
  board.Grid().GetAntiDiagonal(1, 2, pieces, &diagonals);
  EXPECT_EQ(CellsOf(diagonals), (Cells{{1, 2}, {2, 1}, {0, 3}, {2, 3}, {0, 1}}));
}

TEST(Board, KnowsTheCellsThatAPieceCovers) {
  TestBoard board(Plain());
  auto covered = [&](BoardPieceInfo info) {
    return CellsOf(board.Grid().GetSlotsForPieceToOccupy(PlacedAt(info, 5, 7)));
  };
  EXPECT_EQ(covered({.Type = BoardPieceType::QuadBlocker}),
            (Cells{{5, 7}, {4, 7}, {4, 8}, {5, 8}}));
  EXPECT_EQ(covered({.Type = BoardPieceType::TwoSlotImmovable,
                     .PieceDirection = BoardPieceDirection::Down}),
            (Cells{{5, 7}, {4, 7}}));
  EXPECT_EQ(covered({.Layer = 3, .Type = BoardPieceType::Retracting}), (Cells{{5, 7}, {5, 8}}))
      << "cut by the edge";
}

TEST(BoardObjectCreatorManager, GivesEachReleasedPieceACellOfItsOwn) {
  TestBoard board(LevelSketch({"k1 R R B"}));
  board.Manager()->AddPieceToCreate({.Info = LevelSketch::Piece("B"), .Count = 1});
  board.Manager()->AddPieceToCreate(
      {.Info = PlacedAt(LevelSketch::Piece("oo"), 0, 1), .Count = 3, .CreateAtOrigin = true});
  Task<> placing = board.Manager()->CreatePendingPieces();
  board.RunUntil([&] { return !placing.IsRunning(); });
  // The blue piece gets the red cell that no bomb takes. The third bomb finds none.
  EXPECT_EQ(board.Tokens(), (Rows{"k1 oo B oo"}));
  EXPECT_FALSE(board.Manager()->CreatePendingPieces().IsRunning());
}

TEST(Matching, PlaysOnAfterAFailedTurn) {
  TestBoard board(LevelSketch({"R R B B G G"}));
  for (int column : {0, 2}) {
    board.Piece(0, column + 1)->PlaySoundAction = [](float) { throw std::runtime_error("broken"); };
    EXPECT_TRUE(board.Tap(0, column));
    EXPECT_EQ(board.GetStatus(), TestBoard::Status::Playing);
  }
  EXPECT_THAT(board.Errors(), testing::ElementsAre("broken", "broken"));
}

TEST(Matching, GivesTheLevelUpAtASecondFailureBeforeTheNextTap) {
  TestBoard board(LevelSketch({"R R B G G"}));
  for (int column : {1, 2})
    board.Piece(0, column)->PlaySoundAction = [](float) { throw std::runtime_error("broken"); };
  board.Manager()->PendingMatches.push_back(std::make_shared<MatchInfo>(board.Piece(0, 2), true));
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Failed);
}

TEST(Matching, TellsOfAGroupOnceAndOfBlastedPiecesOneByOne) {
  using enum MatchEvent::Type;
  TestBoard board(LevelSketch({"R R R G Y -- # # # oo"}));
  Heard<MatchEvent> heard;
  board.Tap(0, 0);
  ASSERT_EQ(heard.Count(), 1u);
  EXPECT_EQ(heard.events[0].EventType, Match3);
  board.Tap(0, 5);
  ASSERT_EQ(heard.Count(), 3u);
  EXPECT_EQ(heard.events[2].EventType, Destroy);
}

}  // namespace
