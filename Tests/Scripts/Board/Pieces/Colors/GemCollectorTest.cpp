#include "Scripts/Board/Pieces/Colors/GemCollector.h"

#include "Engine/Drawing/Renderer.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorHandler.h"
#include "Scripts/Board/Pieces/Colors/GemCollectorLook.h"
#include "Tests/Scripts/Board/Pieces/Colors/ColorPieces.h"

namespace {

using enum BoardPieceColor;

void ClearRedPieces(int count, float delay = 0) {
  for (int i = 0; i < count; ++i)
    Events::Raise(CollectEvent{.Name = "RED_PIECE", .Delay = delay, .Color = Red});
}

int GemsIn(const TestBoard& board, int row, int column) {
  return board.Piece(row, column)->As<GemCollector>()->GemCount();
}

TEST(GemCollectors, TakeOnlyPlainPiecesAndJawbreakersOfTheirColourAndNoHit) {
  TestBoard board(LevelSketch({"jarR R jawR donutR B -- # #",  //
                               "#    # #    #      # #  G G"}));
  board.Tap(1, 5);
  EXPECT_EQ(board.Tokens()[0], "jar1R:r . . . . . # #");
  EXPECT_EQ(GemsIn(board, 1, 0), 2);
}

TEST(GemCollectors, FillByPriorityThenFromTheLeftThenFromBelow) {
  TestBoard board(LevelSketch({"jar2R jar1R jar1R G",  //
                               "jar2R k1    jar1R G"}));
  for (auto [row, column] : {std::pair{1, 1}, {0, 2}, {1, 2}, {0, 0}, {1, 0}}) {
    EXPECT_EQ(GemsIn(board, row, column), 0);
    ClearRedPieces(15);
    EXPECT_EQ(GemsIn(board, row, column), 15);
  }
  ClearRedPieces(1);
  EXPECT_EQ(GemsIn(board, 1, 0), 15);
}

TEST(GemCollectors, FireWithTheFifteenthGemAlongTheirLine) {
  struct Case {
    const char* jar;
    Rows after;
  };
  const Case cases[] = {
      {"jarR:r", {"# k1 # # #", "k1 . . # .", "# k1 # # #"}},
      {"jarR:l", {"# k1 # # #", ". . k1 # k1", "# k1 # # #"}},
      {"jarR:u", {"# . # # #", "k1 . k1 # k1", "# k1 # # #"}},
      {"jarR:d", {"# k1 # # #", "k1 . k1 # k1", "# . # # #"}},
  };
  for (const auto& [jar, after] : cases) {
    SCOPED_TRACE(jar);
    TestBoard board(LevelSketch({"# k1 # # #", Format("k1 {0} k1 # k1", jar), "# k1 # # #",
                                 "# # # # #", "R R # # #", "# # # # #", "R R # G G"})
                        .Objective("GEM_COLLECTOR", 2));
    ClearRedPieces(12);
    board.Tap(2, 0);
    EXPECT_EQ(GemsIn(board, 5, 1), 14);
    board.Tap(0, 0);
    Rows seen = board.Tokens();
    seen.resize(3);
    EXPECT_EQ(seen, after);
    EXPECT_EQ(board.Left("GEM_COLLECTOR"), 1);
  }
}

TEST(GemCollectors, WaitForTheirLastGemBeforeTheyFire) {
  for (auto [waited, delay] : {std::pair{0.0, 0.5 + 15 * 0.03 + 1 + 0.25}, {3.0, 0.25}}) {
    TestBoard board(LevelSketch({"jarR:r # # #", "# # G G"}));
    Heard<CollectEvent> heard;
    ClearRedPieces(15, 0.5f);
    board.StepSeconds(waited);
    board.Manager()->GemCollectorHandler()->MatchGemCollectors();
    EXPECT_NEAR(DelayAt(board, heard, 1, 0), delay, 0.001);
  }
}

TEST(GemCollectors, AShotCanFillTheNextJarInTheSameTurn) {
  TestBoard board(LevelSketch({"jar1R:r R R jar2R:d # # #",  //
                               "#       # # k1      # G G"}));
  ClearRedPieces(28);
  board.Manager()->GemCollectorHandler()->MatchGemCollectors();
  EXPECT_EQ(board.Tokens(), (Rows{". . . . # # #", "# # # . # G G"}));
}

TEST(GemCollectors, RiseWhileGemsLandInEveryFrame) {
  TestBoard board(LevelSketch({"jarR # G G"}), {.silent = false});
  Clock::SetScale(1.7f);
  ClearRedPieces(14);
  board.StepSeconds(0.8);  // all but the last few have landed
  auto look = board.Piece(0, 0)->Object()->GetBelow<GemCollectorLook>();
  auto fluid = look->Object()->GetBelow<SpriteMask>(true);
  EXPECT_GT(fluid->Area().Center().y, -0.4f * fluid->Size().y);
}

TEST(GemCollectors, ShowAGemWhenItHasLandedAndAreEmptyInTheirNextLife) {
  LevelSketch level({"jarR # G G"});
  TestBoard board(level, {.silent = false});
  Ref<BoardBaseObject> jar = board.Piece(0, 0);
  ClearRedPieces(1);
  board.StepSeconds(0.9);
  EXPECT_EQ(PictureOf(jar, "Fluid"), "");
  board.StepSeconds(0.3);
  EXPECT_EQ(PictureOf(jar, "Fluid"), "GEM_COLLECTOR_FLUID_RED");

  ClearRedPieces(3);  // still in the air when the level begins again
  board.Start(level.Profile(), 1);
  board.StepSeconds(2);
  ASSERT_EQ(board.Piece(0, 0), jar);
  EXPECT_EQ(PictureOf(jar, "Fluid"), "");
  ClearRedPieces(1);
  EXPECT_EQ(GemsIn(board, 0, 0), 1);
}

}  // namespace
