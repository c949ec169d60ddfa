#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterEffect.h"
#include "Scripts/Effects/Bursts/Bolt.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using enum BoosterType;
using enum BoosterEvent::EventType;
using testing::ElementsAre;
using testing::Field;
using testing::IsEmpty;

/// Chooses the breaker and taps. The test runs the frames.
Owner<Booster> Aim(TestBoard& board, BoosterType type, int row, int column) {
  Owner<Booster> breaker = Booster::Create(type);
  Events::Raise(BoosterUIEvent{.SelectedBooster = breaker, .Enabled = true});
  board.Step();
  board.Touch(row, column);
  return breaker;
}

TEST(Breaker, EachKindHitsItsCellsAndCostsNoMove) {
  const std::pair<BoosterType, Rows> cases[] = {
      {SINGLE_BREAKER, {"k3 k3 k3 k3 k3", "k3 k2 k3 # k3", "k3 k3 k3 k3 k3", "k3 k3 k3 k3 oo"}},
      {ROW_BREAKER, {"k3 k3 k3 k3 k3", "k2 k2 k2 # k2", "k3 k3 k3 k3 k3", "k3 k3 k3 k3 oo"}},
      {COLUMN_BREAKER, {"k3 k2 k3 k3 k3", "k3 k2 k3 # k3", "k3 k2 k3 k3 k3", "k3 k2 k3 k3 oo"}},
      {X_BREAKER, {"k2 k3 k2 k3 k3", "k3 k2 k3 # k3", "k2 k3 k2 k3 k3", "k3 k3 k3 k2 oo"}}};
  for (const auto& [type, expected] : cases) {
    SCOPED_TRACE(ToText(type));
    TestBoard board(
        LevelSketch({"k3 k3 k3 k3 k3", "k3 k3 k3 # k3", "k3 k3 k3 k3 k3", "k3 k3 k3 k3 oo"}));
    Heard<BoosterEvent> heard;
    EXPECT_TRUE(board.UseBreaker(type, {2, 1}));
    EXPECT_EQ(board.Tokens(), expected);
    EXPECT_EQ(board.Session().MovesMade(), 0);
    EXPECT_THAT(heard.events, ElementsAre(Field(&BoosterEvent::Event, BOOSTER_EXECUTED),
                                          Field(&BoosterEvent::Event, BOOSTER_EFFECT_COMPLETED)));
    EXPECT_THAT(board.Errors(), IsEmpty());
  }
}

TEST(Breaker, TheWandClearsOneColourAsAGroupOfItWould) {
  TestBoard board(LevelSketch({"R k2 B R [R]1 G *R k2"}).Objective("RED_PIECE", 9));
  EXPECT_TRUE(board.UseBreaker(COLOR_BREAKER, {0, 3}));
  EXPECT_EQ(board.Tokens(), Rows{". k1 B . [.]1 G *R k2"});
  EXPECT_EQ(board.Left("RED_PIECE"), 6);
}

TEST(Breaker, ARefusedPieceStaysAndNothingIsShown) {
  TestBoard board(LevelSketch({"@ [R]1 k1 oo B B"}));
  Heard<BoosterEvent> heard;
  const std::pair<BoosterType, int> refused[] = {
      {SINGLE_BREAKER, 0}, {COLOR_BREAKER, 1}, {COLOR_BREAKER, 2}, {COLOR_BREAKER, 3}};
  for (auto [type, column] : refused) EXPECT_FALSE(board.UseBreaker(type, {0, column})) << column;
  EXPECT_EQ(board.Tokens(), Rows{"@ [R]1 k1 oo B B"});
  EXPECT_EQ(heard.Count(), 0u);
}

TEST(Breaker, TheSpoonLightsALighthouseOnlyOnce) {
  TestBoard board(LevelSketch({"light light B B"}));
  EXPECT_TRUE(board.UseBreaker(SINGLE_BREAKER, {0, 0}));
  EXPECT_FALSE(board.UseBreaker(SINGLE_BREAKER, {0, 0}));
}

TEST(Breaker, WithoutItsBoardObjectItDoesNothing) {
  TestBoard board(LevelSketch({"R R"}));
  ContentFiles::Add("broken", {{"Templates/ROW_BREAKER.json", "{}"}});
  Heard<BoosterEvent> heard;
  EXPECT_FALSE(board.UseBreaker(ROW_BREAKER, {0, 0}));
  EXPECT_EQ(heard.Count(), 0u);
  EXPECT_TRUE(board.Tap(0, 0));
}

// The board is smaller than the largest one, for which the clips are made.
TEST(Breaker, APieceBreaksWhenTheVisualReachesIt) {
  const std::tuple<BoosterType, const char*, BoardCoordinates> cases[] = {
      {ROW_BREAKER, "Train", {1, 0}},      {ROW_BREAKER, "Train", {1, 4}},
      {COLUMN_BREAKER, "Balloon", {3, 2}}, {X_BREAKER, "ToRight", {0, 1}},
      {X_BREAKER, "ToLeft", {3, 0}},       {SINGLE_BREAKER, "Spoon", {1, 2}}};
  for (const auto& [type, part, cell] : cases) {
    SCOPED_TRACE(part);
    TestBoard board(LevelSketch(Rows(4, "R R R R R")), {.silent = false});
    Ref<SceneObject> piece = board.Piece(cell.row, cell.column)->Object();
    Vector3 place = piece->Position();
    Heard<BoosterEvent> heard;
    Owner<Booster> breaker = Aim(board, type, 1, 2);
    ASSERT_TRUE(board.StepUntil([&] { return !piece->IsActive(); }));
    Ref<SceneObject> visual = World::FindAny<BoosterEffect>()->Object();
    EXPECT_LT(Distance(visual->Find(part)->Position(), place), 0.7f);

    EXPECT_EQ(heard.Count(), 1u);
    board.StepSeconds(4);
    EXPECT_EQ(heard.Count(), 2u);
    EXPECT_FALSE(visual->IsActive());
  }
}

TEST(Breaker, TheWandSendsABeamToEveryOtherPieceBeforeAllBurst) {
  TestBoard board(LevelSketch({"R B R R B B"}), {.silent = false});
  Ref<SceneObject> piece = board.Piece(0, 3)->Object();
  Owner<Booster> wand = Aim(board, COLOR_BREAKER, 0, 0);
  board.StepSeconds(1.2);
  EXPECT_EQ(World::FindAll<Bolt>().size(), 2u);
  board.StepSeconds(0.7);
  EXPECT_TRUE(piece->IsActive());
  board.StepSeconds(0.2);  // they burst at 1 + 0.85 + 2 * 0.07
  EXPECT_FALSE(piece->IsActive());
  board.StepSeconds(1.2);
  EXPECT_FALSE(World::FindAny<BoosterEffect>());
}

}  // namespace
