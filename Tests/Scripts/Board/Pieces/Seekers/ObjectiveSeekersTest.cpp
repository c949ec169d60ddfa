#include <gmock/gmock.h>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Seekers/ObjectiveSeekerHelper.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;

Rows Targets(const TestBoard& board, int seekers) {
  Rows tokens;
  for (const auto& slot : ObjectiveSeekerHelper::GetObjectiveSeekerTargets(board.Grid(), seekers))
    tokens.push_back(board.Token(slot->Info.Row, slot->Info.Column));
  return tokens;
}

TEST(Seekers, TakeWhatIsWantedThenItsMakersThenBlockersThenPlainPiecesThenBonuses) {
  TestBoard board(LevelSketch({"oo G k2 popper m1 @"})
                      .Collectibles(1, 1)
                      .Objective("1LAYERED_MOVABLE_BLOCKER", 1)
                      .Objective("MOVABLE_CREATOR_CREATED_PIECE", 1));
  EXPECT_THAT(Targets(board, 5), ElementsAre("m1", "popper", "k2", "G", "oo"));
}

TEST(Seekers, PreferWhatHoldsUpOrCoversSomethingWanted) {
  TestBoard underFigure(LevelSketch({"#  @ #", "k1 G oo"}).Collectibles(1, 1));
  EXPECT_THAT(Targets(underFigure, 2), ElementsAre("G", "k1"));
  underFigure.Start(LevelSketch({"k1 G/1 oo"}).Objective("JELLY_BLOCKER", 1).Profile(), 1);
  EXPECT_THAT(Targets(underFigure, 2), ElementsAre("G/1", "k1"));
}

TEST(Seekers, LeaveAloneWhatAHitWouldNotHelp) {
  TestBoard board(LevelSketch({"popper k3 oo"}).Objective("IMMOVABLE_BLOCKER", 3));
  board.Piece(0, 1)->Matched(false, 0, false);
  EXPECT_THAT(Targets(board, 1), ElementsAre("oo")) << "unwanted popcorn, and hit this turn";
  EXPECT_THAT(Targets(board, 9), testing::UnorderedElementsAre("popper", "k2", "oo", "oo"));
}

TEST(Egg, SendsThreeTurtlesOneAfterAnother) {
  TestBoard board(LevelSketch({"egg1 # G G"}));
  board.Piece(0, 0)->Matched(false, 1, false);
  auto turtle = [](float delay, int order) {
    return testing::FieldsAre(testing::_, 1, testing::FloatEq(delay), order);
  };
  EXPECT_THAT(board.Manager()->ObjectiveSeekers,
              ElementsAre(turtle(1, 3), turtle(1.3f, 2), turtle(1.6f, 1)));
  board.Start(LevelSketch({"G G"}).Profile(), 1);
  EXPECT_THAT(board.Manager()->ObjectiveSeekers, testing::IsEmpty()) << "after a retry";
}

TEST(Egg, ATurtleThatBreaksAnotherSetsOffTheNextWave) {
  TestBoard board(LevelSketch({"R R egg1 # rollegg1 # k1 k1 k1 k1 k1 # G G"})
                      .Objective("BONUS_MOVABLE", 2)
                      .Objective("BONUS_IMMOVABLE", 2));
  board.Tap(0, 0);
  EXPECT_THAT(board.Tokens(), ElementsAre(". . . # . # . . . . . # G G"));
  EXPECT_EQ(board.Left("BONUS_MOVABLE"), 1);
  EXPECT_EQ(board.Left("BONUS_IMMOVABLE"), 1);
}

TEST(Egg, NothingFallsIntoATargetBeforeItsTurtleHasLanded) {
  TestBoard board(LevelSketch({"# # #    # B  # # #", "R R egg1 # k1 # G G"}));
  Ref<BoardBaseObject> cookie = board.Piece(0, 4);
  board.Touch(0, 0);
  board.RunUntil([&] { return cookie->IsDestroyed; });
  board.Step(60);
  EXPECT_TRUE(cookie->Object()->IsActive());
  EXPECT_TRUE(board.Grid().GetSlot(0, 4)->IsLocked());
}

TEST(Egg, ShakesByTheLevelsStreamAlsoWhenSilent) {
  TestBoard board(LevelSketch({"egg # G G"}));
  std::int64_t before = RandomNumberManager::Instance().Draws(true);
  board.Step(60 * 60);
  EXPECT_THAT(RandomNumberManager::Instance().Draws(true) - before,
              testing::AllOf(testing::Ge(6), testing::Le(11)));
}

}  // namespace
