#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Colors/DualColorMovableBlocker.h"
#include "Tests/Scripts/Board/Pieces/Colors/ColorPieces.h"

namespace {

using enum BoardPieceColor;

TEST(ColorBlockers, AnswerToTheirColourAndToBonusesUnlessACageTakesTheHit) {
  struct Case {
    const char *piece, *tapped, *after;
  };
  const Case cases[] = {
      {"rockR", "R R", "."},
      {"rockR", "B B", "rockR"},
      {"rockR", "-- #", "."},
      {"donutB", "B B", "."},
      {"donutB", "R R", "donutB"},
      {"gelatoG", "G G", "."},
      {"gelatoG", "R R", "gelatoG"},
      {"gelatoG", "-- #", "."},
      {"[rockR]2", "R R", "[rockR]1"},
      {"[rockR]2", "B B", "[rockR]2"},
      {"[donutR]1", "-- #", "donutR"},
      {"[dualRB]2", "-- #", "[dualRB]1"},
      {"[dualRB]2", "B B", "[dualRB]2"},
  };
  for (const auto& [piece, tapped, after] : cases) {
    SCOPED_TRACE(Format("{0} {1}", piece, tapped));
    TestBoard board(LevelSketch({Format("{0} {1}", piece, tapped), "# # #", "Y Y #"}).Colors("G"));
    ASSERT_TRUE(board.Tap(2, 1));
    EXPECT_EQ(board.Token(2, 0), after);
  }
}

TEST(ColorBlockers, CountOnceUnderTheIdOfTheirKind) {
  TestBoard board(LevelSketch({"rockR donutR dualRB gelatoR # Y Y",  //
                               "R     R      R      R       # # #",  //
                               "k1    k1     k1     k1      # # #"})
                      .Objective("COLOR_IMMOVABLE_BLOCKER", 5)
                      .Objective("COLOR_MOVABLE_BLOCKER", 5)
                      .Objective("DUAL_COLOR_MOVABLE_BLOCKER", 5)
                      .Objective("COLOR_CHANGING_IMMOVABLE", 5));
  Ref<BoardBaseObject> lolly = board.Piece(2, 2);
  board.Tap(1, 0);
  EXPECT_EQ(board.Left("COLOR_IMMOVABLE_BLOCKER"), 4);
  EXPECT_EQ(board.Left("COLOR_MOVABLE_BLOCKER"), 4);
  EXPECT_EQ(board.Left("COLOR_CHANGING_IMMOVABLE"), 4);
  EXPECT_EQ(board.Left("DUAL_COLOR_MOVABLE_BLOCKER"), 5);
  for (BoardPieceColor color : {Red, Blue, Blue}) HitWithGroup(board, lolly, color);
  EXPECT_EQ(board.Left("DUAL_COLOR_MOVABLE_BLOCKER"), 4);
}

TEST(DualColorBlocker, LosesBothHalvesToTwoGroupsButOnlyOneToTwoBonuses) {
  TestBoard board(LevelSketch({"dualRB dualRB G G"}));
  Heard<CollectEvent> heard;
  board.Piece(0, 0)->Matched(Red, 0);
  board.Piece(0, 0)->Matched(Blue, 0.2f);
  EXPECT_EQ(board.Token(0, 0), ".");
  EXPECT_FLOAT_EQ(DelayAt(board, heard, 0, 0), 0.7f);

  auto* lolly = board.Piece(0, 1)->As<DualColorMovableBlocker>();
  HitWithBonus(board, 0, 1);
  HitWithBonus(board, 0, 1);
  EXPECT_NE(lolly->HasHalf(Red), lolly->HasHalf(Blue));
  board.StepSeconds(0.6);
  EXPECT_TRUE(board.Grid().GetSlot(0, 0)->IsLocked());
  HitWithBonus(board, 0, 1);
  EXPECT_EQ(board.Token(0, 1), ".");
}

TEST(DualColorBlocker, ShowsTheHalvesThatStandAndBothInItsNextLife) {
  LevelSketch level({"dualRB # G G"});
  TestBoard board(level, {.silent = false});
  Ref<BoardBaseObject> lolly = board.Piece(0, 0);
  HitWithGroup(board, lolly, Red);
  board.StepSeconds(0.6);
  EXPECT_EQ(PictureOf(lolly, "Left"), "lolly_blue");
  EXPECT_EQ(PictureOf(lolly, "Right"), "");

  HitWithGroup(board, lolly, Blue);
  board.StepSeconds(0.6);
  board.Start(level.Profile(), 1);
  ASSERT_EQ(board.Piece(0, 0), lolly);
  EXPECT_EQ(PictureOf(lolly, "Right"), "lolly_red");
  EXPECT_EQ(lolly->Object()->Find("Body/Right")->LocalScale(), Vector3(1, 1, 1));
}

TEST(DualColorBlocker, OfOneColourIsOneHalf) {
  TestBoard board(LevelSketch({"dualRR R R # G G"}));
  board.Tap(0, 1);
  EXPECT_EQ(board.Token(0, 0), ".");
}

TEST(ColorBlockers, WithoutAColourAreStillBrokenByABonus) {
  LevelSketch level({"rockR dualRB gelatoR G G"});
  for (int column = 0; column < 3; ++column)
    level.FirstBoard().BoardPieces.At(0, column)->Color = NoColor;
  TestBoard board(level, {.silent = false});
  EXPECT_EQ(PictureOf(board.Piece(0, 0), "Picture"), "COLOR_IMMOVABLE_BLOCKER");
  EXPECT_EQ(PictureOf(board.Piece(0, 2), "Picture"), "gelato");
  for (int column = 0; column < 3; ++column) HitWithBonus(board, 0, column);
  EXPECT_EQ(board.Tokens(), Rows{". . . G G"});
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
}

TEST(ColorChangers, TakeAColourOfTheLevelAfterEachTurnAndPlayInIt) {
  TestBoard board(LevelSketch({"gelatoR jawR/1 G Y Y B B"})
                      .Colors("G")
                      .Objective("COLOR_CHANGING_BLOCKER", 2)
                      .Objective("GREEN_PIECE", 5));
  EXPECT_FALSE(board.Tap(0, 1));
  EXPECT_EQ(board.Token(0, 1), "jawR/1");
  board.Tap(0, 3);
  EXPECT_EQ(board.Tokens(), Rows{"gelatoG jawG/1 G . . B B"});
  board.Tap(0, 1);
  EXPECT_EQ(board.Tokens(), Rows{". . . . . B B"});
  EXPECT_EQ(board.Left("COLOR_CHANGING_BLOCKER"), 1);
  EXPECT_EQ(board.Left("GREEN_PIECE"), 4);
}

TEST(ColorChangers, RevealTheirNewLookUnlessAHitCutsThatShort) {
  struct Case {
    const char *token, *before, *after;
  };
  for (auto [token, before, after] :
       {Case{"jawR", "COLOR_CHANGING_BLOCKER_RED", "COLOR_CHANGING_BLOCKER_GREEN"},
        Case{"gelatoR", "gelato_red", "gelato_green"}}) {
    TestBoard board(LevelSketch({Format("{0} {0} Y Y", token)}).Colors("G"), {.silent = false});
    Ref<BoardBaseObject> left = board.Piece(0, 0), hit = board.Piece(0, 1);
    left->OnPostTurn();
    hit->OnPostTurn();
    board.StepSeconds(0.1);
    hit->Matched(false, 1, false);
    EXPECT_EQ(PictureOf(left, "Picture"), before);
    EXPECT_EQ(PictureOf(left, "NewLook"), after);
    EXPECT_EQ(PictureOf(hit, "Picture"), after);
    board.StepSeconds(0.4);
    EXPECT_EQ(PictureOf(left, "Picture"), after);
    EXPECT_EQ(PictureOf(left, "NewLook"), "");
  }
}

TEST(ColorChangers, TheJawbreakerShowsTheHintOfItsNewGroup) {
  TestBoard board(LevelSketch({"jawR G G G G Y Y # jawR"}).Colors("G"), {.silent = false});
  EXPECT_EQ(PictureOf(board.Piece(0, 0), "Symbol"), "stamp_red");
  board.Tap(0, 5);
  board.StepSeconds(0.5);
  EXPECT_EQ(PictureOf(board.Piece(0, 0), "Symbol"), "hint_rocket");
  EXPECT_EQ(board.Piece(0, 0)->As<RegularPiece>()->HintedPieceType,
            board.Piece(0, 1)->As<RegularPiece>()->HintedPieceType);
  EXPECT_EQ(PictureOf(board.Piece(0, 8), "Symbol"), "stamp_green");
}

}  // namespace
