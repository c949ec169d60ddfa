#include <map>

#include <gmock/gmock.h>

#include "Scripts/Board/Model/Objects/MultiLayeredBlocker.h"
#include "Scripts/Board/Model/Slot.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoardPieceColor;
using testing::ElementsAre;

int LayersOf(const Ref<BoardBaseObject>& piece) {
  return piece->As<MultiLayeredBlocker>()->CurrentLayer();
}

TEST(ColorImprint, TheFirstGroupGivesTheColorAndOnlyThatOneOrABonusHitsAgain) {
  struct Case {
    Rows lines;
    int layers;
  };
  for (const auto& [lines, layers] :
       {Case{{"scoop # G G"}, 2}, Case{{"shake # # #", "+ # G G"}, 3}}) {
    SCOPED_TRACE(lines[0]);
    TestBoard board(LevelSketch(lines).Colors("P"));
    Ref<BoardBaseObject> piece = board.Piece(0, 0);
    piece->Matched(Red, 0);
    piece->Matched(Red, 0);
    piece->Matched(false, 0, false);
    EXPECT_EQ(LayersOf(piece), layers - 1) << "once a turn";
    board.Step();
    piece->Matched(Blue, 0);
    EXPECT_EQ(LayersOf(piece), layers - 1);
    piece->Matched(false, 0, false);
    EXPECT_EQ(LayersOf(piece), layers - 2) << "another colour has not used up the turn";
    EXPECT_EQ(piece->Info.Color, Red);

    board.Start(LevelSketch(lines).Colors("P").Profile(), 1);
    board.Piece(0, 0)->Matched(false, 0, false);
    EXPECT_EQ(board.Piece(0, 0)->Info.Color, Purple) << "by a bonus: one of the level's colours";
  }
}

TEST(Scoop, CountsWhenItIsGoneAndComesFromThePoolBlank) {
  LevelSketch level = LevelSketch({"R R scoop R R # G G"}).Objective("COLOR_IMPRINT_MOVABLE", 2);
  TestBoard board(level, {.silent = false});
  Ref<SpriteRenderer> picture = board.Piece(0, 2)->Object()->GetBelow<SpriteRenderer>();
  Asset<Sprite> blank = picture->GetSprite();
  board.Tap(0, 0);
  EXPECT_NE(picture->GetSprite(), blank);
  EXPECT_EQ(board.Left("COLOR_IMPRINT_MOVABLE"), 2);
  board.Tap(0, 3);
  EXPECT_EQ(board.Left("COLOR_IMPRINT_MOVABLE"), 1);
  board.Start(level.Profile(), 1);
  EXPECT_EQ(picture->GetSprite(), blank);
}

TEST(MaltShake, FiresWhereItsStrawPointsWhichSwingsInEveryTurnAfterItHasFilled) {
  LevelSketch level = LevelSketch({"k1 #  #     #  k1", "#  k1 #     k1 #", "#  #  shake #  #",
                                   "-- #  +     #  #", "#  #  #     #  #", "Y  Y  #     B  B"})
                          .Spawner(2, 0)
                          .Queue("-- -- --")
                          .Objective("2SLOT_COLOR_IMPRINT_MOVABLE", 2);
  for (int seed : {1, 2, 3, 4}) {
    TestBoard board(level, {.seed = seed, .silent = false});
    Ref<SceneObject> arrow = board.Piece(3, 2)->Object()->Find("Body/Glass/Arrow");
    auto pointsRightAfter = [&](int row, int column) {
      board.Tap(row, column);
      board.Step(40);
      return arrow->ToWorld({0, 1}).x > arrow->Position().x;
    };
    board.Tap(2, 0);
    bool startsRight = pointsRightAfter(2, 0);
    EXPECT_EQ(pointsRightAfter(0, 0), !startsRight);
    bool right = seed % 2 ? !startsRight : pointsRightAfter(0, 3);

    board.Tap(2, 0);
    Rows tokens = board.Tokens();
    EXPECT_EQ(tokens[0], right ? "k1 # # # ." : ". # # # k1");
    EXPECT_EQ(tokens[1], right ? "# k1 # . #" : "# . # k1 #");
    EXPECT_EQ(board.Left("2SLOT_COLOR_IMPRINT_MOVABLE"), 1);
    EXPECT_THAT(board.Errors(), testing::IsEmpty());
  }
}

TEST(MaltShake, DoesNotSwingInTheTurnThatFillsIt) {
  TestBoard board(LevelSketch({"# shake #", "-- + #"}).Spawner(0, 0).Queue("-- --"),
                  {.silent = false});
  Ref<Animator> animator = board.Piece(1, 1)->Object()->GetBelow<Animator>();
  board.Tap(0, 0);
  board.Tap(0, 0);
  board.Step(60);
  EXPECT_THAT(std::string(animator->StateName()), testing::AnyOf("Left", "Right"));
}

/// For each piece, by its first cell: how many frames after the first one it turns purple.
std::map<std::string, int> WatchColors(TestBoard& board) {
  std::map<std::string, Ref<BoardBaseObject>> pieces;
  for (const auto& piece : board.Grid().FindAllVisiblePieces(BoardPieceType::Gem))
    pieces[Format("{0},{1}", piece->Info.Row, piece->Info.Column)] = piece;
  std::map<std::string, int> changes;
  for (int frame = 0, first = 0; frame < 180; ++frame, board.Step()) {
    if (changes.empty()) first = frame;
    for (const auto& [cell, piece] : pieces) {
      if (piece->Info.Color == Purple) changes.try_emplace(cell, frame - first);
    }
  }
  return changes;
}

TEST(ColorConverter, DyesThePlainPiecesWithinTwoStepsClockwiseFromAbove) {
  TestBoard board(
      LevelSketch({"#  #  B     #  # # #", "#  k1 k1    B  # # #", "G  -- dye1P k1 # Y Y",
                   "#  #  #     #  # # #", "#  #  [G]1  O  # # #"})
          .Objective("MOVABLE_COLOR_CONVERTER", 2));
  board.Piece(2, 2)->Matched(false, 0, false);
  EXPECT_EQ(board.Left("MOVABLE_COLOR_CONVERTER"), 2) << "armed, and still there";
  board.Touch(2, 5);
  using testing::Pair;
  auto near = [](int frames) {
    return testing::AllOf(testing::Ge(frames - 1), testing::Le(frames + 1));
  };
  EXPECT_THAT(WatchColors(board),
              testing::UnorderedElementsAre(Pair("4,2", 0), Pair("3,3", near(9)),
                                            Pair("0,2", near(35)), Pair("2,0", near(52))));
  EXPECT_EQ(board.Left("MOVABLE_COLOR_CONVERTER"), 1);
  EXPECT_EQ(board.Token(2, 1), "--");
  EXPECT_TRUE(board.Piece(0, 2)->IsCaged && board.Piece(0, 2)->IsMovableWhenFree());
}

TEST(ColorConverter, TheTurnWaitsForTheNewColorsAndSoFindsTheMoveThatTheyMake) {
  TestBoard board(LevelSketch({"R R dye1P B G"}).Objective("PURPLE_PIECE", 2));
  board.HeadlessBoard::Tap({0, 0});
  EXPECT_THAT(board.Tokens(), ElementsAre(". . . P P"));
  board.Tap(0, 3);
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Won);
}

}  // namespace
