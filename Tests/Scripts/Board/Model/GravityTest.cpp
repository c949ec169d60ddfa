#include <gmock/gmock.h>

#include "Engine/Drawing/Renderer.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/BoosterType.h"
#include "Scripts/Board/Model/BoardObjectCreatorManager.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Model/Spawner.h"
#include "Scripts/Board/Model/SpawnerBlocker.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Content/ContentSprite.h"
#include "Tests/Scripts/Board/ExpectAllInPlace.h"

namespace {

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

// The bombs keep the boards from being shuffled.
TEST(Gravity, BringsPiecesToRest) {
  struct Case {
    const char* what;
    LevelSketch level;
    Rows atRest;
  } cases[] = {
      {"straight down, in order", {"R # #", "B # #", ". # oo"}, {". # #", "R # #", "B # oo"}},
      {"through an invisible cell", {"R # #", "~ # #", ". # oo"}, {". # #", "~ # #", "R # oo"}},
      {"not over a hole", {"R # #", "# # #", ". # oo"}, {"R # #", "# # #", ". # oo"}},
      {"the left neighbour slides under a blocker first",
       {"R k1 B", "G . oo"},
       {". k1 B", "G R oo"}},
      {"to the left where both sides are free", {"k1 R k1", ". oo ."}, {"k1 . k1", "R oo ."}},
      {"no slide into a cell to which a piece is coming",
       {"# B", "# .", "# .", "R .", "oo ."},
       {"# .", "# .", "# .", "R .", "oo B"}},
      {"no slide into a spawner's column",
       LevelSketch({"# .", "R .", "oo ."}).Spawner(2, 1).Queue("B G Y"),
       {"# Y", "R G", "oo B"}},
      {"through a portal, past the free cell below",
       LevelSketch({"R # .", "B # .", ". # oo"}).Portal(1, 0, 2, 2),
       {". # R", ". # B", ". # oo"}},
      {"one of two cells through a portal",
       LevelSketch({"giant # #", "+ # #", ". # oo"}).Portal(2, 0, 1, 0),
       {". # #", "giant # #", "+ # oo"}},
      {"into the hole below a blocked portal from aside",
       LevelSketch({"R # # #", "[G]1 B # #", "k1 G . oo"})
           .Spawner(2, 0)
           .Portal(1, 0, 0, 2)
           .Queue("Y"),
       {"Y # # #", "[G]1 R # #", "k1 G B oo"}},
      {"a spawner reaches through a portal",
       LevelSketch({". # . # #", "# # . # oo"}).Spawner(1, 0).Portal(1, 0, 1, 2).Queue("B G Y"),
       {"Y # G # #", "# # B # oo"}},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.what);
    TestBoard board(each.level);
    board.ComeToRest();
    EXPECT_EQ(board.Tokens(), each.atRest);
    EXPECT_THAT(board.Errors(), IsEmpty());
    ExpectAllInPlace(board);
  }
}

TEST(Gravity, LetsAPieceOfTwoCellsFallOnlyWhenItStands) {
  std::pair<BoardPieceDirection, Rows> cases[] = {
      {BoardPieceDirection::Down, {". . #", "giant . #", "+ . oo"}},
      {BoardPieceDirection::Right, {"giant + #", ". . #", ". . oo"}}};
  for (const auto& [direction, atRest] : cases) {
    TestBoard board(LevelSketch({". . #", ". . #", "@ . oo"}));
    Ref<BoardBaseObject> colossal = board.Piece(0, 0);
    colossal->RemoveFromBoard();
    colossal->Info.Layer = 3;
    colossal->Info.PieceDirection = direction;
    colossal->SetOnBoard(2, 0);
    Task<> pass = board.Grid().UpdateBoard(0);
    board.Step(3);
    EXPECT_FALSE(pass.IsRunning());
    EXPECT_EQ(board.Tokens(), atRest);
  }
}

TEST(Gravity, GivesUpOnARingOfPortals) {
  TestBoard board(LevelSketch({"R # #", ". # oo"}).Portal(0, 0, 1, 0));
  EXPECT_THAT(board.Errors(), Contains(HasSubstr("ring")));
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Playing);
}

TEST(Gravity, WaitsForTheLongestLockOfACell) {
  TestBoard board(LevelSketch({"B # #", "R # oo"}));
  Ref<Slot> slot = board.Grid().GetSlot(0, 0);
  board.Grid().DestroyPiece(board.Piece(0, 0));
  slot->LockSlot(0.1f);
  slot->LockSlot(0.05f);
  Task<> pass = board.Grid().UpdateBoard(0);
  board.Step(5);
  EXPECT_TRUE(slot->IsLocked());
  EXPECT_EQ(board.Token(0, 0), ".");
  board.Step();
  EXPECT_FALSE(slot->IsLocked());
  board.Step();
  EXPECT_EQ(board.Token(0, 0), "B");
}

TEST(Spawner, EmptiesTheQueueBeforeItDraws) {
  TestBoard board(LevelSketch({". .", ". ."}).Spawners().Queue("oo B Y").Colors("G"));
  EXPECT_EQ(board.Tokens(), (Rows{"Y G", "oo B"}));
}

TEST(Spawner, ItsBonusesCountAsPlaced) {
  TestBoard board(LevelSketch({"R # #", "R # oo"}).Spawner(1, 0).Queue("G oo"));
  Heard<LevelEvent> told;
  board.Tap(0, 0);
  EXPECT_EQ(std::ranges::count(told.events, LevelEvent::EventType::BonusPlaced, &LevelEvent::Type),
            1);
}

TEST(Spawner, DeliversItsRarestPresetEverySoManySpawns) {
  SpawnerInfo periodic{.PresetPieceSpawnPercentage = {{LevelSketch::Piece("m2"), 50},
                                                      {LevelSketch::Piece("oo"), 10}},
                       .SpawnerBlockerRate = 3};
  TestBoard board(LevelSketch({". .", ". .", ". .", ". ."})
                      .Spawner(3, 0, periodic)
                      .Spawner(3, 1, {.SpawnerBlockerRate = 2})  // has nothing to deliver
                      .Queue("R")
                      .Colors("G"));
  EXPECT_EQ(board.Tokens(), (Rows{"G G", "oo G", "G G", "G G"}));
  auto pictures = board.Grid().GetSpawnerBlocker(3, 0)->Object()->GetAllBelow<SpriteRenderer>();
  EXPECT_TRUE(std::ranges::count(pictures, ContentSprite("MATCH_L_PIECE"), [](const auto& picture) {
    return picture->GetSprite();
  })) << "the marker shows what comes";
}

TEST(Spawner, DrawsFromItsOwnTablesWhenSpecial) {
  SpawnerInfo purple{.IsSpecial = true, .ColorWeights = {0, 0, 0, 0, 0, 1}};
  TestBoard board(
      LevelSketch({". .", ". ."}).Spawner(1, 0, purple).Spawner(1, 1).Preset("m1", 100));
  EXPECT_EQ(board.Tokens(), (Rows{"P m1", "P m1"}));
}

TEST(Spawner, SendsTheNextCollectibleWithTheLastPieceOfARefill) {
  TestBoard board(LevelSketch({"@ # #", "R # #", "R # oo"})
                      .Spawner(2, 0)
                      .Collector(0, 0)
                      .Collectibles(2, 1)
                      .Colors("G"));
  board.Tap(0, 0);
  EXPECT_EQ(board.Left("COLLECTIBLE_PIECE"), 1);
  EXPECT_EQ(board.Tokens(), (Rows{"@ # #", "G # #", "G # oo"}));
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), TestBoard::Status::Won);
}

TEST(Gravity, SlidesUnderAPieceThatIsCagedWhileItsCellIsLocked) {
  TestBoard board(LevelSketch({"[G]2 B  Y",  //
                               "R    k1 Y"}));
  board.Manager()->AddPieceToCreate({.Info = PlacedAt(LevelSketch::Piece("P"), 1, 0),
                                     .CreateAtOrigin = true,
                                     .SkipAnimation = true});
  board.UseBreaker(BoosterType::SINGLE_BREAKER, {0, 0});  // no second refill follows
  board.ComeToRest();
  EXPECT_EQ(board.Tokens(), (Rows{"[P]2 . Y", "B k1 Y"}));
}

}  // namespace
