#include <algorithm>

#include <gmock/gmock.h>

#include "Engine/Animation/Figure.h"
#include "Scripts/App/Components/ClipAnimation.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Creators/CollectibleCreatorMan.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

/// The lower left cell gets rocket after rocket, so each tap on it is one hit on the lowest row.
LevelSketch UnderFire(const Rows& lines) {
  return LevelSketch(lines).Spawner(0, 0).Queue("-- -- -- -- -- -- -- -- -- --").Moves(30);
}

int CountOf(const TestBoard& board, std::string_view tokenStart) {
  int count = 0;
  for (const std::string& line : board.Tokens()) {
    count += std::ranges::count_if(LevelSketch::Words(line), [&](const std::string& token) {
      return token.starts_with(tokenStart);
    });
  }
  return count;
}

TEST(Machines, MakeTheirPiecesInTheirRhythmAndNeverBreak) {
  struct Case {
    const char *machine, *below, *product;
    std::vector<int> madeAfterEachHit;
  };
  const Case cases[] = {
      {"#", "popper", "corn", {1, 2, 3}},           {"#", "popper2", "corn", {0, 1, 2}},
      {"smoothieY", "+", "Y", {0, 3, 3, 6}},        {"smoothie3Y", "+", "Y", {3, 3, 6, 6}},
      {"jawmaker", "+", "jaw", {0, 0, 3, 3, 3, 6}},
  };
  for (const auto& [machine, below, product, madeAfterEachHit] : cases) {
    SCOPED_TRACE(std::string(machine) + below);
    TestBoard board(
        UnderFire({"G  G G G G G G", "#  # # # # # #", Format("# {0} # # # # #", machine),
                   Format("-- {0} # # # # #", below)}));
    for (int made : madeAfterEachHit) {
      ASSERT_TRUE(board.Tap(0, 0));
      EXPECT_EQ(CountOf(board, product) - CountOf(board, "jawmaker"), made);
      EXPECT_TRUE(board.Grid().GetSlot(0, 1)->IsBlocked);
    }
    EXPECT_THAT(board.Errors(), IsEmpty());
  }
}

TEST(Popcorn, CountsWithOneHitAndGathersSpeedOnlyWhenItDrops) {
  TestBoard board(UnderFire({"-- corn"}).Objective("MOVABLE_CREATOR_CREATED_PIECE", 2));
  auto* popcorn = board.Piece(0, 1)->As<ICreatedMoveAnimated>();
  for (auto [way, easing] : {std::pair{Vector3(0, -3), Easing::InSine},
                             {Vector3(2, -1), Easing::OutSine},
                             {Vector3(1, -1), Easing::InSine},
                             {Vector3(0, 2), Easing::OutSine}}) {
    popcorn->OnCreatedMoveStart({}, way);
    EXPECT_EQ(popcorn->TweenType(), easing);
  }
  board.Tap(0, 0);
  EXPECT_EQ(board.Left("MOVABLE_CREATOR_CREATED_PIECE"), 1);
}

TEST(GiftBox, LetsOutThreeOfWhatItHoldsTheFirstInItsOwnCell) {
  struct Case {
    const char *gift, *inItsCell;
    int count;
    bool isBlocked;
  };
  const Case cases[] = {
      {"gift(oo)", "oo", 3, false},
      {"gift(k2)", "k2", 3, true},
      {"gift(shake)", "Y", 3, false},  // too large for the cell
      {"gift", ".", 1, false},
  };
  for (const auto& [gift, inItsCell, count, isBlocked] : cases) {
    SCOPED_TRACE(gift);
    TestBoard board(UnderFire({"G  G G", "#  # #", Format("-- {0} #", gift)})
                        .Colors("Y")
                        .Objective("OBJECT_CREATOR_BLOCKER", 2));
    board.Tap(0, 0);
    board.Tap(0, 0);
    EXPECT_EQ(board.Left("OBJECT_CREATOR_BLOCKER"), 2);
    board.Tap(0, 0);
    EXPECT_EQ(board.Left("OBJECT_CREATOR_BLOCKER"), 1);
    EXPECT_EQ(board.Token(0, 1), inItsCell);
    EXPECT_EQ(CountOf(board, inItsCell), count);
    EXPECT_EQ(board.Grid().GetSlot(0, 1)->IsBlocked, isBlocked);
    EXPECT_THAT(board.Errors(), IsEmpty());
  }
}

TEST(GiftBox, ItsClipsOpenItAndThenSwellIt) {
  TestBoard board(LevelSketch({"gift1(oo) # G G"}), {.silent = false});
  Ref<SpriteRenderer> picture = board.Piece(0, 0)->Object()->GetBelow<SpriteRenderer>();
  picture->Get<Animator>()->SetEnabled(false);
  VFXManager::Instance()->InitTreasureChestLayerEffect({}, picture->Object()->Add<ClipAnimation>(),
                                                       1, 0.5f);
  board.Step(30 + 45);
  EXPECT_EQ(picture->GetSprite().Key(), "gift_0");
  EXPECT_EQ(picture->Object()->LocalScale().x, 1);
  board.Step(30);
  EXPECT_GT(picture->Object()->LocalScale().x, 1.1f);
}

LevelSketch HouseUnderFire(const char* house) {
  return UnderFire({"G  G G G", "#  # # #", Format("# {0} + #", house), "-- + + #"})
      .Objective("2X2_COLLECTIBLE_CREATOR", 2);
}

TEST(GingerbreadHouse, LetsAFigureOutWithEveryThirdHitAndBreaksWithTheLast) {
  for (auto [house, figures] : {std::pair{"house1", 1}, {"house3", 3}, {"house7", 3}}) {
    SCOPED_TRACE(house);
    TestBoard board(HouseUnderFire(house), {.silent = false});
    Ref<SceneObject> object = board.Piece(1, 1)->Object();
    for (int hits = 0; hits < 3 * figures; ++hits) {
      int inside = figures - hits / 3;
      EXPECT_EQ(board.Grid().GetHiddenCollectibleCount(), inside);
      EXPECT_EQ(std::ssize(object->GetAllBelow<CollectibleCreatorMan>()), inside);
      EXPECT_EQ(CountOf(board, "@"), figures - inside);
      EXPECT_EQ(board.Left("2X2_COLLECTIBLE_CREATOR"), 2);
      ASSERT_TRUE(board.Tap(0, 0));
    }
    EXPECT_EQ(CountOf(board, "house"), 0);
    EXPECT_EQ(CountOf(board, "@"), figures);
    EXPECT_EQ(board.Left("2X2_COLLECTIBLE_CREATOR"), 1);
    EXPECT_THAT(board.Errors(), IsEmpty());
  }
}

TEST(GingerbreadHouse, OnlyTheFigureThatIsReadyAnswersATap) {
  TestBoard board(HouseUnderFire("house2"), {.silent = false});
  auto poked = [&] {
    board.Touch(0, 2);
    board.Step(3);
    std::vector<bool> giggles;
    for (const auto& figure : board.Piece(1, 1)->Object()->GetAllBelow<Figure>())
      giggles.push_back(figure->Playing() == "GB_Idle_Poke");
    return giggles;
  };
  board.Tap(0, 0);
  EXPECT_THAT(poked(), ElementsAre(false, false));
  board.Tap(0, 0);
  board.Step(120);
  EXPECT_THAT(poked(), ElementsAre(true, false));
}

TEST(GingerbreadHouse, ItsFiguresKeepTheirPaceOnAFastBoard) {
  TestBoard board(HouseUnderFire("house1"), {.silent = false});
  LevelEditorManager::Instance()->BoardTimeScale = 3;
  board.Start(HouseUnderFire("house1").Profile(), 1);
  board.ComeToRest();
  Ref<Figure> figure = board.Piece(1, 1)->Object()->GetBelow<Figure>();
  figure->Play("GB_Idle_Poke");  // lasts 0.6 seconds
  figure->Queue("GB_Idle", true);
  board.StepSeconds(0.4);
  EXPECT_EQ(figure->Playing(), "GB_Idle_Poke");
}

TEST(GingerbreadHouse, ComesFromThePoolWithOnlyItsNewFigures) {
  TestBoard board(HouseUnderFire("house3"), {.silent = false});
  Ref<BoardBaseObject> house = board.Piece(1, 1);
  board.Tap(0, 0);
  board.Start(HouseUnderFire("house1").Profile(), 1);
  ASSERT_EQ(board.Piece(1, 1), house);
  EXPECT_EQ(house->Object()->GetAllBelow<CollectibleCreatorMan>(true).size(), 1u);
}

}  // namespace
