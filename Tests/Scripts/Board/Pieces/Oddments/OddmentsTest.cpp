#include <gmock/gmock.h>

#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/Slot.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

TEST(Stove, TakesTwoHitsOnEachCellButOnlyOneATurn) {
  TestBoard board(LevelSketch({"Rv quad + -- G", "R + + k1 G"}).Colors("R"));
  auto* stove = board.Piece(1, 1)->As<IMultiSlotMatched>();
  board.Tap(0, 0);
  EXPECT_EQ(board.Token(1, 1), "quad6");
  board.Tap(0, 0);
  board.Tap(0, 0);
  EXPECT_EQ(board.Token(1, 1), "quad4");
  EXPECT_FALSE(stove->CanMatchAtSlot(0, 1));
  EXPECT_TRUE(stove->CanMatchAtSlot(0, 2));

  board.Step();
  for (int twice = 0; twice < 2; ++twice) board.Piece(0, 2)->Matched(0, 2, 0, false, false);
  EXPECT_EQ(board.Token(1, 1), "quad3");
  board.Tap(1, 3);
  EXPECT_EQ(board.Token(1, 1), "quad2");
}

TEST(Stove, BlastsTwoCellsFarWithItsEighthHit) {
  TestBoard board(LevelSketch({"k1 k1 k1 k1 k1 k1 G", "k1 k1 k1 k1 k1 k1 G", "k1 k1 k1 k1 k1 k1 #",
                               "k2 quad + k1 k1 k1 #", "k2 + + k1 k1 k1 #"})
                      .Objective("QUAD_BLOCKER", 2));
  Ref<BoardBaseObject> stove = board.Piece(1, 1);
  for (int hit = 0; hit < 8; ++hit) {
    EXPECT_EQ(board.Token(0, 0), "k2");
    board.Step();
    stove->Matched(hit % 2, 1 + hit / 2 % 2, 0, false, true);
  }
  EXPECT_EQ(board.Tokens(), (Rows{"k1 k1 k1 k1 k1 k1 G", "k1 . . k1 k1 k1 G", ". . . . k1 k1 #",
                                  "k1 . . . . k1 #", "k1 . . . . k1 #"}));
  EXPECT_EQ(board.Left("QUAD_BLOCKER"), 1);
}

TEST(Oven, ThrowsTwoBombsWithItsFifthHit) {
  TestBoard board(LevelSketch({"Rv oven + # B", "R + + # G"}).Colors("R"));
  for (int hit = 0; hit < 4; ++hit) board.Tap(0, 0);
  EXPECT_THAT(board.Grid().FindBonusPieces(), testing::IsEmpty());
  board.Tap(0, 0);
  EXPECT_EQ(board.Tokens(), (Rows{"R . . # oo", "R R . # oo"}));
}

TEST(MetalGem, ShrugsOffNeighboursAndBreaksInABlastOfTheSameTurn) {
  TestBoard board(LevelSketch({"R R metal B *B # G G"}));
  board.Tap(0, 0);
  board.Tap(0, 4);
  Ref<BoardBaseObject> gem = board.Piece(0, 2);
  ASSERT_EQ(board.Token(0, 2), "metal");
  gem->Matched(0, 2, 0, false, true);
  gem->Matched(0, 2, 0, false, false);
  EXPECT_EQ(board.Token(0, 2), ".");
}

TEST(Sponge, LetsPiecesFallAndSpawnThroughUntilItIsHit) {
  TestBoard board(LevelSketch({"B spongev #", "sponge sponge #", "sponge Y G", "O P G", "R R #"})
                      .Queue("m1 oo"));
  board.Tap(0, 0);
  EXPECT_EQ(board.Tokens(),
            (Rows{". sponge #", "sponge sponge #", "sponge m1 G", "B Y G", "O P #"}));
  board.Piece(3, 1)->Matched(true, 0, false);
  EXPECT_FALSE(board.Grid().GetSlot(3, 1)->PassThrough);
  board.Tap(1, 2);
  EXPECT_EQ(board.Token(4, 1), "sponge");
  EXPECT_NE(board.Token(3, 1), ".");
}

TEST(Sponge, IsSqueezedOnlyByAPieceThatPassesThroughIt) {
  TestBoard board(LevelSketch({"B # #", "sponge sponge #", "sponge O G", "O P G", "R R #"}),
                  {.silent = false});
  board.StepSeconds(0.3);
  std::set<std::pair<int, int>> squeezed;
  board.Touch(0, 0);
  for (int frame = 0; frame < 60; ++frame) {
    board.Step();
    for (auto [row, column] : {std::pair(3, 0), {2, 0}, {3, 1}}) {
      if (board.Piece(row, column)->Object()->GetBelow<Animator>()->IsIn("Squeeze"))
        squeezed.emplace(row, column);
    }
  }
  EXPECT_THAT(squeezed, testing::ElementsAre(std::pair(2, 0), std::pair(3, 0)));
}

}  // namespace
