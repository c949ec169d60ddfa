// The pair of red pieces beside a blocker comes back after each tap: one tap, one hit.

#include <gmock/gmock.h>

#include "Engine/Drawing/Renderer.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

LevelSketch BesideAPair(const std::string& token) {
  return LevelSketch({token + " Rv Rv"}).Colors("R");
}

Pieces CopiesIn(const BoardBaseObject& holder) {
  Pieces copies = holder.Object()->GetAllBelow<BoardBaseObject>();
  std::erase(copies, Ref<BoardBaseObject>(holder.Get<BoardBaseObject>()));
  return copies;
}

TEST(Frost, ThawsLayerByLayerAndLeavesItsCellToWhatItHeld) {
  struct Case {
    std::string token;
    int hits;
    std::string left;
    bool isBlocked;
  };
  const Case cases[] = {
      {"frost3(k2)", 3, "k2", true},
      {"frost2(m2)", 2, "m2", false},
      {"frost1(key2)", 1, "key2", false},
      {"frost1(sponge)", 1, "sponge", false},
      {"frost1(frost2(B))", 1, "frost2(B)", true},
      {"frost1", 1, ".", false},
      {"frost1(oven)", 1, ".", false},  // an oven finds no room
  };
  TestBoard board(BesideAPair("frost1(m2)"));
  for (const auto& [token, hits, left, isBlocked] : cases) {
    SCOPED_TRACE(token);
    board.Start(BesideAPair(token).Objective("BLUE_PIECE", 9).Profile(),
                1);  // reuses the pieces of the level before
    board.ComeToRest();
    Ref<BoardBaseObject> frost = board.Piece(0, 0);
    for (int hit = 0; hit < hits; ++hit) {
      EXPECT_FALSE(frost->IsDestroyed);
      board.Tap(0, 1);
    }
    EXPECT_EQ(board.Token(0, 0), left);
    EXPECT_EQ(board.Grid().GetSlot(0, 0)->IsBlocked, isBlocked);
    EXPECT_THAT(board.Errors(), IsEmpty());
  }
}

TEST(PieceHolder, ShowsEveryKindBetweenItsBackAndItsFront) {
  auto depth = [](const Ref<Renderer>& part) {
    return std::pair(part->SortingLayer(), part->Order());
  };
  TestBoard board(BesideAPair("frost1"), {.silent = false});
  for (const PlacedKind& kind : PieceTokens::Kinds()) {
    if (std::ranges::count(Rows{"", "berry", "frost", "case"}, kind.token)) continue;
    for (const std::string& name :
         {Format("frost1({0})", kind.token), Format("case({0},.,.,.)", kind.token)}) {
      Ref<BoardBaseObject> holder = board.Manager()->CreatePiece(LevelSketch::Piece(name), true);
      Ref<SceneObject> front = holder->Object()->Find("Body/Picture");
      for (const auto& part : CopiesIn(*holder).at(0)->Object()->GetAllBelow<Renderer>(true)) {
        EXPECT_GT(depth(part), depth(front->Find("Back")->Get<Renderer>())) << name;
        EXPECT_LT(depth(part), depth(front->Get<Renderer>())) << name;
      }
    }
  }
}

TEST(Frost, CountsItsBerryOnceAndNeverItself) {
  TestBoard board(
      BesideAPair("frost2(berry)").Objective("FROST_BERRY", 5).Objective("FROST_IMMOVABLE", 5));
  EXPECT_THAT(board.Piece(0, 0)->As<IBoardObjectCreator>()->CreatedObjectiveNames(),
              ElementsAre("FROST_BERRY"));
  board.Tap(0, 1);
  EXPECT_EQ(board.Left("FROST_BERRY"), 5);
  board.Tap(0, 1);
  EXPECT_EQ(board.Left("FROST_BERRY"), 4);
  EXPECT_EQ(board.Left("FROST_IMMOVABLE"), 5);
  EXPECT_EQ(board.Token(0, 0), ".");
  EXPECT_THAT(board.Errors(), IsEmpty());
}

TEST(Showcase, ReleasesItsPiecesClockwiseWithItsFifthHit) {
  TestBoard board(LevelSketch({"Rv case(k3,.,m2,metal) +", "R + +"}).Colors("R"));
  EXPECT_THAT(
      board.Piece(1, 1)->As<IBoardObjectCreator>()->CreatedObjectiveNames(),
      ElementsAre("IMMOVABLE_BLOCKER", "2LAYERED_MOVABLE_BLOCKER", "BREAKER_ONLY_IMMOVABLE"));
  for (int hit = 0; hit < 4; ++hit) board.Tap(0, 0);
  EXPECT_EQ(board.Token(0, 1), "+");
  board.Tap(0, 0);
  EXPECT_EQ(board.Tokens(), (Rows{"R k3 .", "R metal m2"}));
}

TEST(Showcase, TakesMissingEntriesForEmptyOnes) {
  LevelSketch level({"Rv case(k1,k2,k3,k4) +", "R + +"});
  BoardPieceInfo& showcase = *level.Colors("R").FirstBoard().BoardPieces.At(1, 1);
  showcase.StoredPieces.resize(1);
  showcase.Layer = 1;
  TestBoard board(level);
  board.Tap(0, 0);
  EXPECT_EQ(board.Tokens(), (Rows{"R k1 .", "R R ."}));
}

TEST(HeldPieces, ComeOutInTheColoursThatWereShown) {
  for (int seed = 1; seed <= 6; ++seed) {
    TestBoard board(LevelSketch({"R case(*?,frost1(?),?,?) +", "R + +", "G G #"}), {.seed = seed});
    Ref<BoardBaseObject> showcase = board.Piece(2, 1);
    auto colorsOf = [](const Pieces& pieces) {
      std::multiset<std::tuple<int, int, BoardPieceColor, BoardPieceColor>> colors;
      for (const auto& piece : pieces)
        colors.emplace(piece->Info.Row, piece->Info.Column, piece->Info.Color,
                       piece->Info.SecondaryColor);
      return colors;
    };
    auto shown = colorsOf(CopiesIn(*showcase));
    for (; !showcase->IsDestroyed; board.Step()) showcase->Matched(false, 0, false);
    Task<> release = board.Manager()->CreatePendingPieces();
    board.StepSeconds(0.5);

    Pieces released = CopiesIn(*board.Piece(2, 2));
    for (auto [row, column] : {std::pair(2, 1), {2, 2}, {1, 2}, {1, 1}})
      released.push_back(board.Piece(row, column));
    EXPECT_EQ(colorsOf(released), shown);
  }
}

TEST(HeldPieces, AreShownByCopiesThatTakeNoTapUntilTheyAreBackInThePool) {
  for (bool levelEnds : {false, true}) {
    TestBoard board(BesideAPair("frost1(k1)"));
    Ref<BoardBaseObject> copy = CopiesIn(*board.Piece(0, 0)).at(0);
    EXPECT_FALSE(copy->Get<Collider>()->IsEnabled());
    if (levelEnds)
      BoardPoolingManager::Instance()->ReturnAll();
    else
      board.Tap(0, 1);
    EXPECT_TRUE(copy->Get<Collider>()->IsEnabled());
    EXPECT_TRUE(!copy->Get<PooledItem>()->InUse() || copy == board.Piece(0, 0));
  }
}

TEST(HeldPieces, StayInSightWhileTheTurnIsBusyWithOtherThings) {
  TestBoard board(BesideAPair("frost1(k1)"), {.silent = false});
  Ref<BoardBaseObject> frost = board.Piece(0, 0), copy = CopiesIn(*frost).at(0);
  frost->Matched(false, 0, false);
  board.StepSeconds(2);
  Task<> release = board.Manager()->CreatePendingPieces();
  for (; !board.Piece(0, 0); board.Step()) ASSERT_TRUE(copy->Object()->IsActive());
  EXPECT_FALSE(copy->Object()->IsActive());
  EXPECT_FALSE(frost->Object()->IsActive());
}

TEST(Truffles, BecomeABonbonWithTheSecondHitAndCountForNothing) {
  TestBoard board(BesideAPair("truffles")
                      .Objective("IMMOVABLE_MOVABLE", 1)
                      .Objective("1LAYERED_MOVABLE_BLOCKER", 1));
  board.Tap(0, 1);
  EXPECT_EQ(board.Token(0, 0), "truffles2");
  board.Tap(0, 1);
  EXPECT_EQ(board.Token(0, 0), "m1");
  EXPECT_FALSE(board.Grid().GetSlot(0, 0)->IsBlocked);
  EXPECT_EQ(board.Left("IMMOVABLE_MOVABLE"), 1);
  EXPECT_EQ(board.Left("1LAYERED_MOVABLE_BLOCKER"), 1);
}

}  // namespace
