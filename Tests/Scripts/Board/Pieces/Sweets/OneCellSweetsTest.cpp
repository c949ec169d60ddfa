#include <gmock/gmock.h>

#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Sweets/LighthouseBlocker.h"
#include "Scripts/Board/Pieces/Sweets/OnOffBlocker.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/Pieces/Sweets/SweetsBoard.h"

namespace {

TEST(Lighthouses, BurstTogetherWhenTheLastOneIsLitAndHoldTheirCellsMeanwhile) {
  SweetsBoard board(SweetsBoard::Sketch({"light light"}).Objective("LIGHTHOUSE_BLOCKER", 5));
  Ref<BoardBaseObject> first = board.At(0, 0);
  board.Hit(0, 0);
  board.EndTurn();
  board.Hit(0, 0);
  EXPECT_TRUE(first->As<LighthouseBlocker>()->IsOn);
  EXPECT_EQ(board.Left("LIGHTHOUSE_BLOCKER"), 5);

  board.Hit(0, 1, 0.5f);
  EXPECT_EQ(board.Count(BoardPieceType::LighthouseBlocker), 0);
  EXPECT_EQ(board.Left("LIGHTHOUSE_BLOCKER"), 3);
  for (int column : {0, 1}) EXPECT_NEAR(board.Cell(0, column)->LockDuration(), 2.4f, 0.4f);

  board.StepSeconds(4);
  auto again = board.Manager()->CreatePiece(LevelSketch::Piece("light"), true);
  ASSERT_EQ(again, first) << "its pool keeps it";
  EXPECT_FALSE(again->As<LighthouseBlocker>()->IsOn);
}

TEST(OnOffBlocker, BreaksOnlyWhileAnOddNumberOfMovesIsLeft) {
  SweetsBoard board(SweetsBoard::Sketch({"onoff onoff"}).Moves(5).Objective("ON_OFF_BLOCKER", 5));
  board.Hit(0, 0);
  EXPECT_FALSE(board.At(0, 0));
  board.EndTurn();
  board.Hit(0, 1);
  EXPECT_TRUE(board.At(0, 1));
  board.EndTurn();
  board.Hit(0, 1);
  EXPECT_FALSE(board.At(0, 1));
  EXPECT_EQ(board.Left("ON_OFF_BLOCKER"), 3);
}

TEST(OnOffBlocker, FollowsTheMovesThatAreBoughtOrAStreakBrings) {
  for (int bought : {4, 5}) {
    SweetsBoard board(SweetsBoard::Sketch({"onoff"}).Moves(1));
    board.EndTurn();
    Events::Raise(SessionEvent{.AddedMoves = bought});
    EXPECT_EQ(board.At(0, 0)->As<OnOffBlocker>()->IsOn, bought == 5);
    board.Session().SetMoves(bought + 3);
    EXPECT_EQ(board.At(0, 0)->As<OnOffBlocker>()->IsOn, bought == 4);
  }
}

TEST(Honey, SpreadsToAPlainPieceAfterEachMoveThatClearsNone) {
  SweetsBoard board(SweetsBoard::Sketch({"honey # -- hive Y G"}).Objective("SPREADER_BLOCKER", 2));
  board.Hit(0, 0);
  board.Hit(0, 3);
  board.EndTurn();
  EXPECT_THAT(board.Tokens()[0], testing::StartsWith(". # -- hive Y G"));
  EXPECT_EQ(board.Left("SPREADER_BLOCKER"), 1);

  board.EndTurn();
  EXPECT_THAT(board.Tokens()[0], testing::StartsWith(". # -- hive honey G"));
  EXPECT_EQ(board.Left("SPREADER_BLOCKER"), 2);
}

TEST(Honey, StopsOnceItsGoalIsMetUnlessItInvades) {
  for (GameMode mode : {GameMode::Generic, GameMode::Invasion}) {
    SweetsBoard board(
        SweetsBoard::Sketch({"honey hive Y"}).Mode(mode).Objective("SPREADER_BLOCKER", 1));
    board.Hit(0, 0);
    board.EndTurn();
    board.EndTurn();
    EXPECT_EQ(board.Count(BoardPieceType::Spreader), mode == GameMode::Invasion);
  }
}

TEST(CagedSweets, PassTheHitToTheirCageAndDoNothingElse) {
  for (const char* token : {"[honey]1", "[plus3]1", "[endless]1"}) {
    SCOPED_TRACE(token);
    SweetsBoard board(SweetsBoard::Sketch({token}));
    Heard<CollectEvent> heard;
    board.Hit(0, 0);
    EXPECT_TRUE(board.At(0, 0));
    EXPECT_FALSE(board.Grid().GetAboveBoardPiece(SweetsBoard::Bottom, 0));
    EXPECT_THAT(heard.events,
                testing::ElementsAre(testing::Field(&CollectEvent::Name, "CAGE_BLOCKER")));
    EXPECT_EQ(board.Session().Moves(), 20);
    EXPECT_FALSE(board.Session().SpreaderRemovedLastTurn);
  }
}

TEST(PlusMovesBlocker, SavesTheLevelOnItsLastMoveAndTellsTheDisplay) {
  TestBoard board(LevelSketch({"R R plus3 G G"}).Moves(1));
  Heard<BoardHUDUpdateEvent> heard;
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Playing);
  EXPECT_EQ(board.Session().Moves(), 3);
  EXPECT_THAT(heard.events, testing::Contains(testing::Field(&BoardHUDUpdateEvent::Moves, 3)));
}

TEST(InfiniteBlocker, CountsOnceInEachTurnAndStays) {
  SweetsBoard board(SweetsBoard::Sketch({"endless"}).Objective("INFINITE_BLOCKER", 9));
  for (int left : {8, 7}) {
    board.Hit(0, 0);
    board.Hit(0, 0);
    board.EndTurn();
    EXPECT_EQ(board.Left("INFINITE_BLOCKER"), left);
  }
}

TEST(Souffle, SinksAfterAMoveWithoutAHitAndCountsOnlyWhenItBursts) {
  SweetsBoard board(SweetsBoard::Sketch({"souffle"}).Objective("SOUFFLE_BLOCKER", 2));
  auto picture = board.At(0, 0)->Object()->GetBelow<SpriteRenderer>();
  const struct {
    int hits, layers;
  } turns[] = {{2, 1}, {0, 2}, {0, 2}, {1, 1}};
  for (auto [hits, layers] : turns) {
    for (int hit = 0; hit < hits; ++hit) board.Hit(0, 0);
    board.EndTurn();
    EXPECT_EQ(board.Layers(0, 0), layers);
    EXPECT_EQ(picture->GetSprite().Key(), Format("souffle_{0}", layers));
  }
  EXPECT_EQ(board.Left("SOUFFLE_BLOCKER"), 2);
  board.Hit(0, 0);
  EXPECT_FALSE(board.At(0, 0));
  EXPECT_EQ(board.Left("SOUFFLE_BLOCKER"), 1);
}

TEST(Lighthouse, ItsLastSparksTakeNoTapFromThePieceThatFallsIntoItsCell) {
  TestBoard board(LevelSketch({"G #  #", "G #  #", "light R R"}));
  ASSERT_TRUE(board.Tap(0, 1));
  EXPECT_TRUE(board.Tap(0, 0));
}

}  // namespace
