#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Colors/ColorWheelBlocker.h"
#include "Scripts/Board/Pieces/Colors/TwoByTwoColorWheel.h"
#include "Tests/Scripts/Board/Pieces/Colors/ColorPieces.h"

namespace {

using enum BoardPieceColor;
using testing::ElementsAre;
using testing::IsEmpty;

std::vector<BoardPieceColor> LitColors(const Ref<BoardBaseObject>& wheel) {
  std::vector<BoardPieceColor> lit;
  for (auto [color, isLit] : wheel->As<ColorWheelBlocker>()->EnabledColor()) {
    if (isLit) lit.push_back(color);
  }
  return lit;
}

std::vector<std::string> LampsShown(const Ref<BoardBaseObject>& wheel) {
  std::vector<std::string> names;
  for (const auto& lamp : wheel->Object()->Find("Body/Face")->Children()) {
    if (lamp->IsActive()) names.push_back(lamp->Name());
  }
  return names;
}

TEST(ColorWheel, TakesOneHitATurnWhetherItLightsOrNot) {
  TestBoard board(LevelSketch({"wheel5 R R # G G"}));
  Ref<BoardBaseObject> wheel = board.Piece(0, 0);
  board.Tap(0, 1);
  EXPECT_THAT(LitColors(wheel), ElementsAre(Red));

  for (BoardPieceColor useless : {Blue, Red}) {
    HitWithGroup(board, wheel, useless);
    wheel->Matched(Green, 0);
    HitWithBonus(board, 0, 0);
    EXPECT_THAT(LitColors(wheel), ElementsAre(Red));
  }
}

TEST(ColorWheel, IsLitByOneBonusForEachOfItsColours) {
  for (int colors : {5, 6}) {
    TestBoard board(LevelSketch({Format("wheel{0} # G G", colors)}));
    Ref<BoardBaseObject> wheel = board.Piece(0, 0);
    for (int turn = 1; turn <= colors; ++turn) {
      EXPECT_FALSE(wheel->IsDestroyed);
      board.Step();
      HitWithBonus(board, 0, 0);
      HitWithBonus(board, 0, 0);
      EXPECT_EQ(std::ssize(LitColors(wheel)), turn);
    }
    EXPECT_TRUE(wheel->IsDestroyed);
  }
}

TEST(ColorWheel, WipesTheBoardInRingsButSparesOtherWheels) {
  TestBoard board(LevelSketch({"bigwheel +  ./1 k2 # # # # wheel6",  //
                               "+        +  G   G  # # # # #",       //
                               "wheel5/1 k1 #   #  # # # # k1"})
                      .Objective("COLOR_WHEEL_5_BLOCKER", 2));
  Ref<BoardBaseObject> wheel = board.Piece(0, 0);
  Heard<CollectEvent> heard;
  for (BoardPieceColor color : {Red, Yellow, Green, Orange, Purple})
    HitWithGroup(board, wheel, color);

  EXPECT_EQ(board.Tokens(), (Rows{"bigwheel + . k1 # # # # wheel6",  //
                                  "+ + . . # # # # #",               //
                                  "./1 . # # # # # # ."}));
  EXPECT_THAT(LitColors(board.Piece(2, 8)), IsEmpty());
  EXPECT_EQ(board.Piece(2, 0)->As<TwoByTwoColorWheel>()->CurrentLayer(), 8);
  EXPECT_EQ(board.Left("COLOR_WHEEL_5_BLOCKER"), 1);
  EXPECT_NEAR(DelayAt(board, heard, 0, 0), 4, 0.001);
  EXPECT_NEAR(DelayAt(board, heard, 0, 1), 1.1 + 2.5741, 0.001);
  EXPECT_NEAR(DelayAt(board, heard, 0, 8), 1.1 + 3.0926, 0.001);

  board.StepSeconds(4.5);
  EXPECT_TRUE(board.Grid().GetSlot(0, 0)->IsLocked() && board.Grid().GetSlot(0, 8)->IsLocked());
  board.StepSeconds(0.2);
  EXPECT_FALSE(board.Grid().GetSlot(0, 0)->IsLocked());
}

TEST(ColorWheel, ShowsALampWhenItHasTurnedAndIsDarkInItsNextLife) {
  LevelSketch level({"wheel6 # G G"});
  TestBoard board(level, {.silent = false});
  Ref<BoardBaseObject> wheel = board.Piece(0, 0);
  HitWithGroup(board, wheel, Blue);
  board.StepSeconds(0.7);
  EXPECT_THAT(LampsShown(wheel), IsEmpty());
  board.StepSeconds(0.1);
  EXPECT_THAT(LampsShown(wheel), ElementsAre("Blue"));

  for (BoardPieceColor color : {Red, Yellow, Green, Orange, Purple})
    HitWithGroup(board, wheel, color);
  board.StepSeconds(5);
  board.Start(level.Profile(), 1);
  ASSERT_EQ(board.Piece(0, 0), wheel);
  EXPECT_THAT(LitColors(wheel), IsEmpty());
  EXPECT_THAT(LampsShown(wheel), IsEmpty());
  EXPECT_EQ(wheel->Object()->Find("Body/Face")->LocalScale(), Vector3(1, 1, 1));
}

TEST(GreatColorWheel, WantsTwoHitsOfEachColourAndOneATurn) {
  TestBoard board(LevelSketch({"bigwheel + # #",  //
                               "+        + G G"}),
                  {.silent = false});
  Ref<BoardBaseObject> wheel = board.Piece(1, 0);
  for (BoardPieceColor color : {Red, Red, Red, Purple}) HitWithGroup(board, wheel, color);
  wheel->Matched(Blue, 0);  // a colour that it lacks has not used up the turn
  wheel->Matched(Yellow, 0);
  HitWithBonus(board, 0, 1);
  EXPECT_THAT(LampsShown(wheel), ElementsAre("Red_1", "Red_2", "Blue_1"));

  for (int layers = 5; layers > 0; --layers) {
    EXPECT_EQ(wheel->As<TwoByTwoColorWheel>()->CurrentLayer(), layers);
    board.Step();
    HitWithBonus(board, 0, 1);
  }
  EXPECT_EQ(LampsShown(wheel).size(), 8u);
  EXPECT_TRUE(wheel->IsDestroyed);
}

TEST(GreatColorWheel, WipesFromItsTopLeftCellAndSurvivesTheBonusesThatItSetsOff) {
  TestBoard board(LevelSketch({"k1 bigwheel + k1 wheel5",  //
                               "#  +        + -- #"})
                      .Objective("2X2_COLOR_WHEEL_BLOCKER", 2));
  Ref<BoardBaseObject> wheel = board.Piece(1, 1);
  Heard<CollectEvent> heard;
  for (BoardPieceColor color : {Red, Red, Yellow, Yellow, Green, Green, Blue, Blue})
    HitWithGroup(board, wheel, color);

  EXPECT_EQ(board.Tokens(), (Rows{". . . . wheel5", "# . . . #"}));
  EXPECT_THAT(LitColors(board.Piece(1, 4)), IsEmpty());
  EXPECT_EQ(board.Left("2X2_COLOR_WHEEL_BLOCKER"), 1);
  EXPECT_NEAR(DelayAt(board, heard, 1, 3) - DelayAt(board, heard, 1, 0), 1 / 8.5, 0.001);
}

TEST(GreatColorWheel, CanBeFinishedWhenItsRecordHasMoreLayersThanItHasLamps) {
  LevelSketch level({"bigwheel + # #",  //
                     "+        + G G"});
  level.FirstBoard().BoardPieces.At(1, 0)->Layer = 12;
  TestBoard board(level);
  for (int turn = 0; turn < 8; ++turn) {
    board.Step();
    HitWithBonus(board, 1, 0);
  }
  EXPECT_EQ(board.Token(1, 0), ".");
}

TEST(ColorDial, LosesOneLayerATurnToItsColourOrABonus) {
  TestBoard board(LevelSketch({"dialR + R R # #",  //
                               "+     + B B G G"}));
  board.Tap(0, 2);
  auto* dial = board.Piece(1, 0)->As<MultiLayeredBlocker>();
  EXPECT_EQ(dial->CurrentLayer(), 3);
  board.Tap(0, 2);
  EXPECT_EQ(dial->CurrentLayer(), 2);
  HitWithBonus(board, 0, 0);
  dial->Matched(Red, 0);
  EXPECT_EQ(dial->CurrentLayer(), 1);
}

TEST(ColorDial, FiresAlongItsDiagonalsPastHoles) {
  TestBoard board(LevelSketch({"k1 k1    k1 k1 k1 G G",  //
                               "k1 k1    k1 #  k1 # #",  //
                               "k1 dialR +  k1 k1 # #",  //
                               "k1 +     +  k1 k1 # #",  //
                               "k1 k1    k1 k2 k1 # #"})
                      .Objective("2X2_COLOR_IMMOVABLE_BLOCKER", 2));
  Ref<BoardBaseObject> dial = board.Piece(2, 1);
  for (int turn = 0; turn < 3; ++turn) HitWithGroup(board, dial, Red);
  EXPECT_EQ(board.Tokens(), (Rows{"k1 k1 k1 k1 . G G",  //
                                  ". k1 k1 # k1 # #",   //
                                  "k1 . . k1 k1 # #",   //
                                  "k1 . . k1 k1 # #",   //
                                  ". k1 k1 k1 k1 # #"}));
  EXPECT_EQ(board.Left("2X2_COLOR_IMMOVABLE_BLOCKER"), 1);
}

}  // namespace
