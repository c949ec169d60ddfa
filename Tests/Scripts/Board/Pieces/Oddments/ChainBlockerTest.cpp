#include "Scripts/Board/Pieces/Oddments/ChainBlocker.h"

#include <gmock/gmock.h>

#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Oddments/ChainBlockerStem.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

/// Each hit is in a new turn.
void Pluck(TestBoard& board, int row, int column, int times) {
  for (int hit = 0; hit < times; ++hit) {
    board.Step();
    board.Piece(row, column)->Matched(true, 0, false);
  }
}

TEST(Chain, BreaksAsAWholeWhenOneFlowerHasTakenFourHits) {
  TestBoard board(LevelSketch({"chain1 chain1 chain2 chain1 G", "chain1 chain1 k1 # G"})
                      .Objective("CHAIN_BLOCKER", 9));
  Pluck(board, 0, 0, 3);
  Pluck(board, 1, 1, 3);
  EXPECT_EQ(board.Left("CHAIN_BLOCKER"), 9);
  Pluck(board, 1, 1, 1);
  EXPECT_EQ(board.Tokens(), (Rows{". . chain2 chain1 G", ". . k1 # G"}));
  EXPECT_EQ(board.Left("CHAIN_BLOCKER"), 5);
}

TEST(Chain, BreaksInARippleFromThatFlower) {
  TestBoard board(LevelSketch({"chain7 chain7 chain7 chain7 chain7 # G G"}));
  Pluck(board, 0, 1, 4);
  const int order[] = {1, 0, 2, 3, 4};
  for (int column = 0; column < 5; ++column)
    EXPECT_NEAR(board.Grid().GetSlot(0, column)->LockDuration(), 0.41 + 0.2 * order[column], 1e-3);
}

TEST(Chain, LinksNoCopyInFrostButTheFlowerThatComesOutOfIt) {
  TestBoard board(LevelSketch({"chain1 frost1(chain1) chain1 # G G"}), {.silent = false});
  auto length = [&] {
    return board.Piece(0, 0)->As<ChainBlocker>()->SortChainsInRippleOrder().size();
  };
  EXPECT_EQ(length(), 1u);
  Pluck(board, 0, 1, 1);
  Task<> release = board.Manager()->CreatePendingPieces();
  board.StepSeconds(0.5);
  EXPECT_EQ(length(), 3u);
}

TEST(Chain, ForgetsAFlowerThatIsTakenAwayWithoutAHit) {
  TestBoard board(LevelSketch({"chain1 chain1 chain1 # G G"}), {.silent = false});
  Ref<BoardBaseObject> last = board.Piece(0, 2);
  EXPECT_TRUE(last->Object()->GetBelow<ChainBlockerStem>());
  board.Grid().DestroyPiece(board.Piece(0, 1));
  EXPECT_FALSE(last->Object()->GetBelow<ChainBlockerStem>());
  board.Manager()->CreatePiece(PlacedAt(LevelSketch::Piece("chain2"), 0, 1));
  Pluck(board, 0, 0, 4);
  EXPECT_EQ(board.Tokens(), (Rows{". chain2 chain1 # G G"}));
}

}  // namespace
