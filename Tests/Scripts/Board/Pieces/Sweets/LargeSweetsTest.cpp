#include <gmock/gmock.h>

#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/Pieces/Sweets/SweetsBoard.h"

namespace {

int PicturesShown(const BoardBaseObject& piece, std::string_view name) {
  return std::ranges::count_if(piece.Object()->GetAllBelow<SpriteRenderer>(), [&](const auto& one) {
    return one->IsActive() && one->GetSprite().Key() == name;
  });
}

TEST(ChocolateFountain, PoursThreeBlocksBelowTheTopRowWithEveryThirdHitAndBeginsAnew) {
  SweetsBoard board(SweetsBoard::Sketch({"fountain + # Y G Y", "+ + # G Y G"}));
  for (int layers : {2, 1, 3}) {
    EXPECT_EQ(board.Count(BoardPieceType::ChocolateBlocker), 0);
    board.Hit(0, 0);
    board.Hit(0, 1);
    board.EndTurn();
    EXPECT_EQ(board.Layers(0, 0), layers);
    EXPECT_EQ(PicturesShown(*board.At(0, 0), Format("fountain_{0}", layers)), 1);
  }
  EXPECT_EQ(board.Count(BoardPieceType::ChocolateBlocker), 3);
  EXPECT_THAT(board.Tokens()[0], testing::Not(testing::HasSubstr("choc")));
}

TEST(FragmentBlockers, ASlabMakesTwoUprightBarsAndCountsOnce) {
  SweetsBoard board(SweetsBoard::Sketch({"slab + # Y G", "+ + # G Y"})
                        .Objective("2X2_FRAGMENT_BLOCKER", 9)
                        .Objective("FRAGMENT_BLOCKER", 9));
  for (int turn = 0; turn < 3; ++turn) {
    board.Hit(0, 0);
    board.EndTurn();
  }
  EXPECT_THAT(board.Tokens()[0], testing::StartsWith(". . # bar:d bar:d"));
  EXPECT_EQ(board.Left("2X2_FRAGMENT_BLOCKER"), 8);
  EXPECT_EQ(board.Left("FRAGMENT_BLOCKER"), 9);
}

TEST(FragmentBlockers, ABarCountsEachLayerAndMakesTwoSquares) {
  SweetsBoard board(SweetsBoard::Sketch({"bar:d # # #", "+ # G Y"})
                        .Objective("2SLOT_FRAGMENT_BLOCKER", 9)
                        .Objective("FRAGMENT_BLOCKER", 9));
  for (int turn = 0; turn < 2; ++turn) {
    board.Hit(0, 0);
    board.EndTurn();
  }
  Pieces squares = board.Grid().FindAllVisiblePieces(BoardPieceType::OneByOneFragmentBlocker);
  ASSERT_EQ(squares.size(), 2u);
  EXPECT_EQ(board.Left("2SLOT_FRAGMENT_BLOCKER"), 7);
  squares[0]->Matched(true, 0, false);
  EXPECT_EQ(board.Left("FRAGMENT_BLOCKER"), 8);
}

TEST(Macarons, LoseOneForEachCellThatAGroupTouches) {
  TestBoard board(LevelSketch({"R R        R G",  //
                               "R macarons + G",  //
                               "R +        + Y"})
                      .Objective("2X2_IMMOVABLE_BLOCKER", 10));
  board.Tap(0, 0);
  EXPECT_EQ(board.Left("2X2_IMMOVABLE_BLOCKER"), 7) << "the corner is touched twice";
}

TEST(Macarons, FlyFromTheTopOfThePileAndTheEmptyCartHoldsItsCells) {
  SweetsBoard board(SweetsBoard::Sketch({"macarons +", "+ +"}), false);
  Ref<BoardBaseObject> cart = board.At(0, 0);
  Heard<CollectEvent> heard;
  for (int pinkOnes : {2, 2, 1}) {
    EXPECT_EQ(PicturesShown(*cart, "macaron_pink"), pinkOnes);
    for (int cell = 0; cell < 4; ++cell) board.Hit(cell / 2, cell % 2);
    if (!cart->IsDestroyed) board.EndTurn();
  }
  std::erase_if(heard.events, [&](const auto& event) { return event.Name != cart->ContentID(); });
  ASSERT_EQ(heard.Count(), 10u);
  EXPECT_GT(heard.events.front().Position.y, heard.events.back().Position.y + 0.5f);
  EXPECT_FALSE(board.At(0, 0));
  EXPECT_GT(board.Cell(1, 1)->LockDuration(), 0.5f);
}

TEST(WaffleIron, FreesItsFarthestCellWithEachMoveInAnyDirection) {
  const struct {
    Rows sketch;
    BoardCoordinates iron, farthest;
  } cases[] = {{{"waffle2:r + +"}, {0, 0}, {0, 2}},
               {{"+ + waffle2:l"}, {0, 2}, {0, 0}},
               {{"waffle2:d", "+", "+"}, {2, 0}, {0, 0}},
               {{"+", "+", "waffle2:u"}, {0, 0}, {2, 0}}};
  for (const auto& [sketch, iron, farthest] : cases) {
    SCOPED_TRACE(testing::PrintToString(sketch));
    SweetsBoard board(SweetsBoard::Sketch(sketch).Objective("RETRACTING_BLOCKER", 9), false);
    Ref<BoardBaseObject> piece = board.At(iron.row, iron.column);
    Ref<Slot> end = board.Cell(farthest.row, farthest.column);
    Vector3 lastWaffle = piece->Object()->Find("Body/Line/Cell2")->Position();
    EXPECT_LT(Distance(lastWaffle, end->Object()->Position()), 0.001f);

    board.Hit(farthest.row, farthest.column);
    board.Hit(iron.row, iron.column);
    EXPECT_FALSE(board.Grid().GetPiece(*end) || end->IsBlocked);
    EXPECT_TRUE(end->IsLocked());
    board.EndTurn();
    board.StepSeconds(0.5);
    EXPECT_EQ(PicturesShown(*piece, "waffle"), 1);

    board.Hit(iron.row, iron.column);
    EXPECT_EQ(board.Count(BoardPieceType::Retracting), 0);
    EXPECT_EQ(board.Left("RETRACTING_BLOCKER"), 7);
  }
}

TEST(Butter, LosesASliceAMoveAndCountsWhenItsDishIsEmpty) {
  SweetsBoard board(SweetsBoard::Sketch({"butter:d butter:r +", "+ # #"})
                        .Objective("2SLOT_IMMOVABLE_BLOCKER", 2));
  EXPECT_EQ(PicturesShown(*board.At(1, 1), "butter_4"), 1);
  for (int slices = 4; slices > 0; --slices) {
    EXPECT_EQ(PicturesShown(*board.At(0, 0), Format("butter_upright_{0}", slices)), 1);
    EXPECT_EQ(board.Left("2SLOT_IMMOVABLE_BLOCKER"), 2);
    board.Hit(0, 0);
    board.Hit(1, 0);
    board.EndTurn();
  }
  EXPECT_FALSE(board.At(0, 0) || board.At(1, 0));
  EXPECT_EQ(board.Left("2SLOT_IMMOVABLE_BLOCKER"), 1);
}

TEST(LargeSweets, KeepMoreLayersThanTheyCanShow) {
  LevelSketch level = SweetsBoard::Sketch({"macarons + waffle8:r + + + + + + + + .", "+ +"});
  level.FirstBoard().BoardPieces.At(SweetsBoard::Bottom + 1, 0)->Layer = 12;
  level.FirstBoard().BoardPieces.At(SweetsBoard::Bottom + 1, 2)->Layer = 9;
  SweetsBoard board(level, false);
  board.Hit(1, 0);
  board.Hit(1, 11);
  board.StepSeconds(1);
  EXPECT_EQ(board.Layers(1, 0), 11);
  EXPECT_EQ(board.Layers(1, 2), 8);
  EXPECT_EQ(PicturesShown(*board.At(1, 2), "waffle"), 8);
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
}

}  // namespace
