#include "Scripts/Board/Pieces/Figures/GingerbreadMan.h"

#include <set>

#include <gmock/gmock.h>

#include "Engine/Animation/Figure.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

/// All animations that the figure in the lower left corner plays in this time.
std::set<std::string> Watch(TestBoard& board, int seconds) {
  auto figure = board.Piece(0, 0)->Object()->GetBelow<Figure>();
  std::set<std::string> played;
  for (int frame = 0; frame < seconds * 60; ++frame) {
    played.emplace(figure->Playing());
    board.Step();
  }
  return played;
}

TEST(GingerbreadMan, RestsThenFidgetsInEveryWayThatItKnows) {
  TestBoard board(LevelSketch({"@ R R"}), {.silent = false});
  EXPECT_THAT(Watch(board, 2), testing::ElementsAre("GB_Idle"));
  auto figure = board.Piece(0, 0)->Object()->GetBelow<Figure>();
  std::set<std::string> played = Watch(board, 240);
  EXPECT_EQ(played.size(), 8u);
  for (const std::string& animation : played) EXPECT_GT(figure->LengthOf(animation), 0);
}

TEST(GingerbreadMan, GigglesAboveAllRowsWhenItIsPoked) {
  TestBoard board(LevelSketch({"@ R R"}), {.silent = false});
  auto body = board.Piece(0, 0)->Object()->GetBelow<RendererGroup>();
  board.Touch(0, 0);
  board.Step(2);
  EXPECT_EQ(body->Order(), 100);
  EXPECT_THAT(Watch(board, 1), testing::ElementsAre("GB_Idle", "GB_Idle_Poke"));
  EXPECT_EQ(body->Order(), 0);
}

TEST(GingerbreadMan, KeepsRealTimeInALiftWhenTheBoardSpeedsUpAfterItsSetUp) {
  TestBoard board(LevelSketch({"climber R R"}), {.silent = false});
  auto figure = board.Piece(0, 0)->Object()->GetBelow<Figure>();
  Clock::SetScale(2);
  board.Touch(0, 0);
  board.StepSeconds(0.75 * figure->LengthOf("GB_Idle_Poke"));
  EXPECT_EQ(figure->Playing(), "GB_Idle_Poke");
}

TEST(GingerbreadMan, HasEveryAnimationThatItCanName) {
  using enum GingerbreadMan::Animation;
  TestBoard board(LevelSketch({"@ R R"}), {.silent = false});
  auto figure = board.Piece(0, 0)->Object()->GetBelow<Figure>();
  for (int number = 0; number <= static_cast<int>(Colossal_Fly_01); ++number) {
    std::string name = ToText(static_cast<GingerbreadMan::Animation>(number));
    EXPECT_GT(figure->LengthOf(name), 0) << name;
  }
}

}  // namespace
