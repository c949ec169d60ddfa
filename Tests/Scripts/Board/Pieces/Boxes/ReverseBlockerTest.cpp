#include <gmock/gmock.h>

#include "Scripts/Board/Model/Slot.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

constexpr const char* CaseGoal = "2X2_REVERSE_BLOCKER";

TEST(CupcakeCase, IgnoresGroupsAndBlasts) {
  TestBoard board(LevelSketch({"R box1 + -- G", "R + + k1 G"}));
  board.Tap(0, 0);
  board.Tap(1, 3);
  EXPECT_EQ(board.Token(1, 1), "box1");
}

TEST(CupcakeCase, IsFilledByFourKeysOfItsIdWhichThenGoToTheNextCase) {
  TestBoard board(LevelSketch({"box1 + box1 + box2 + # # # # # # #", "+ + + + + + # # # # # G G",
                               "key1 key1 key2 key1 key1 key1 key1 key1 key1 key1 key2 # #"})
                      .Objective(CaseGoal, 9));
  auto hit = [&](int column) {
    Ref<BoardBaseObject> key = board.Piece(0, column);
    key->Matched(true, 0, false);
    key->Matched(false, 0, false);
    EXPECT_EQ(board.Token(0, column), ".");
  };
  for (int column = 0; column < 4; ++column) hit(column);
  EXPECT_EQ(board.Left(CaseGoal), 9);
  hit(4);
  EXPECT_EQ(board.Tokens()[0], ". . box1 + box2 + # # # # # # #");
  EXPECT_EQ(board.Left(CaseGoal), 8);
  for (int column = 5; column < 11; ++column) hit(column);
  EXPECT_EQ(board.Tokens()[0], ". . . . box2 + # # # # # # #");
  EXPECT_EQ(board.Left(CaseGoal), 7);
}

TEST(CupcakeCase, HoldsItsCellsForAsLongAsItIsSeenAndComesBackEmpty) {
  LevelSketch level({"box2 + # # # #", "+ + # # G G", "key2 key2 key2 key2 # #"});
  TestBoard board(level, {.silent = false});
  Ref<BoardBaseObject> box = board.Piece(2, 0);
  auto cupcakes = [&] {
    return std::ranges::count_if(
        box->Object()->GetAllBelow<SpriteRenderer>(),
        [](const auto& part) { return part->GetSprite().Key() == "cupcake_2"; });
  };
  for (int column = 0; column < 4; ++column) board.Piece(0, column)->Matched(false, 0.2f, false);
  board.StepSeconds(0.5);
  EXPECT_EQ(cupcakes(), 0);
  board.StepSeconds(0.6);
  EXPECT_EQ(cupcakes(), 4);
  for (; box->Object()->IsActive(); board.Step())
    ASSERT_TRUE(board.Grid().GetSlot(1, 1)->IsLocked());

  board.Start(level.Profile(), 1);
  ASSERT_EQ(board.Piece(2, 0), box);
  EXPECT_EQ(cupcakes(), 0);
  for (int column = 0; column < 4; ++column) {
    EXPECT_FALSE(box->IsDestroyed);
    board.Piece(0, column)->Matched(false, 0, false);
  }
  EXPECT_TRUE(box->IsDestroyed);
}

}  // namespace
