// Pieces of several cells where a level leaves no room for them.

#include <gmock/gmock.h>

#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

LevelSketch WithOven(const Rows& rows, int row, int column) {
  LevelSketch level(rows);
  *level.FirstBoard().BoardPieces.At(row, column) =
      PlacedAt(LevelSketch::Piece("oven"), row, column);
  return level;
}

TEST(LargePieces, AreLeftOutWhereTheyLackACell) {
  for (std::string corner : {"#", "~"}) {
    TestBoard board(WithOven({"k1 k1 G", "k1 " + corner + " G"}, 1, 0));
    EXPECT_EQ(board.Tokens(), (Rows{". k1 G", "k1 " + corner + " G"}));
    EXPECT_THAT(board.Errors(), testing::IsEmpty());
  }
}

TEST(LargePieces, LeaveNothingBehindOfThePiecesThatTheyCover) {
  auto inUse = [](const SingleLevelProfile& level) {
    TestBoard board(level);
    EXPECT_EQ(board.Tokens(), (Rows{"oven + G", "+ + G"}));
    return BoardPoolingManager::Instance()->InUseCount();
  };
  EXPECT_EQ(inUse(WithOven({"k1 B G", "k1 R G"}, 1, 0)), inUse(LevelSketch({"oven + G", "+ + G"})));
}

TEST(LargePieces, AreNotSpawnedOverAnotherPiece) {
  TestBoard board(LevelSketch({"Rv R # G", "metal # # G"}).Colors("B").Queue("shake"));
  board.Tap(1, 0);
  EXPECT_EQ(board.Tokens(), (Rows{"B . # G", "metal # # G"}));
}

}  // namespace
