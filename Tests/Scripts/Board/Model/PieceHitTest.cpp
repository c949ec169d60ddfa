#include <gmock/gmock.h>

#include "Scripts/Board/Model/Objects/MultiSlotMatchHandler.h"
#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

int CountOf(const Heard<MatchEvent>& heard, MatchEvent::Type type) {
  return std::ranges::count(heard.events, type, &MatchEvent::EventType);
}

TEST(PieceHit, LeavesTheGridAtOnceAndIsSeenUntilItsDelayIsOver) {
  TestBoard board(LevelSketch({"B R R"}));
  Heard<CollectEvent> collected;
  Heard<MatchEvent> matched;
  Ref<BoardBaseObject> piece = board.Piece(0, 0);
  Ref<Slot> slot = board.Grid().GetSlot(0, 0);

  piece->Matched(false, 0.5f, false);
  piece->Matched(false, 0, false);
  EXPECT_EQ(board.Token(0, 0), ".");
  EXPECT_TRUE(slot->PieceDestroyedThisTurn);
  EXPECT_EQ(CountOf(matched, MatchEvent::Type::Destroy), 1);
  ASSERT_EQ(collected.Count(), 1u);
  EXPECT_EQ(collected.events[0].Name, "BLUE_PIECE");
  EXPECT_EQ(collected.events[0].Color, BoardPieceColor::Blue);
  EXPECT_EQ(collected.events[0].Delay, 0.5f);

  board.StepSeconds(0.4);
  EXPECT_EQ(piece->ShownIn(), slot);
  board.StepSeconds(0.2);
  EXPECT_FALSE(piece->Object()->IsActive());
  EXPECT_FALSE(piece->ShownIn());
  EXPECT_TRUE(slot->ShownPieces.empty());
}

TEST(PieceHit, OnlyPiecesOutsideTheTappedGroupRaiseAMatchEventOfTheirOwn) {
  TestBoard board(LevelSketch({"G G Y Y", "R R B P", "-- B O P"}));
  Heard<MatchEvent> matched;
  board.Tap(1, 0);
  EXPECT_EQ(CountOf(matched, MatchEvent::Type::Destroy), 0);
  board.Tap(0, 0);
  EXPECT_GE(CountOf(matched, MatchEvent::Type::Destroy), 3);
}

TEST(PieceHit, APieceThatWasReplacedLeavesItsSuccessorInTheGrid) {
  TestBoard board(LevelSketch({"B R R"}));
  Ref<BoardBaseObject> old = board.Piece(0, 0);
  board.Manager()->CreatePiece(LevelSketch::Piece("G"));
  old->DestroyPiece(0);
  EXPECT_EQ(board.Token(0, 0), "G");
}

TEST(PieceHit, APieceFromThePoolCarriesNothingOver) {
  TestBoard board(LevelSketch({"[B]1 R R", "G Y O"}), {.silent = false});
  Ref<BoardBaseObject> piece = board.Piece(1, 0);
  int number = piece->Number();
  piece->SkipEffects = true;
  piece->UpdateSymbol(BoardPieceType::MatchL);
  piece->AddWaypoint(board.Grid().GetSlot(0, 0));
  piece->DestroyPiece(0);
  ASSERT_EQ(board.Manager()->CreatePiece(LevelSketch::Piece("P"), true), piece);
  board.Step();

  EXPECT_NE(piece->Number(), number);
  EXPECT_FALSE(piece->IsDestroyed || piece->IsCaged || piece->IsMoving || piece->SkipEffects);
  EXPECT_EQ(piece->ContentID(), "PURPLE_PIECE");
  EXPECT_EQ(piece->As<RegularPiece>()->HintedPieceType, BoardPieceType::Gem);
  EXPECT_EQ(board.Token(0, 0), "G") << "a placeholder does not enter the grid";
}

TEST(RegularPiece, ShowsTheSymbolOfTheBonusThatItsGroupWouldMake) {
  using enum BoardPieceType;
  TestBoard board(LevelSketch({"B R R"}), {.silent = false});
  Ref<BoardBaseObject> piece = board.Piece(0, 0);
  auto symbol = piece->Object()->Find("Body/Symbol")->Get<SpriteRenderer>();
  struct Case {
    BoardPieceType type;
    const char* picture;
    float angle;
  };
  for (auto [type, picture, angle] : {Case{HMatchFour, "hint_rocket", 90},
                                      {VMatchFour, "hint_rocket", 0},
                                      {MatchFive, "hint_wheel", 0},
                                      {MatchL, "hint_bomb", 0},
                                      {BonusCombo, "hint_bomb", 0},
                                      {Gem, "", 0}}) {
    piece->UpdateSymbol(type);
    EXPECT_EQ(symbol->GetSprite().Key(), picture) << ToText(type);
    EXPECT_NEAR(symbol->Object()->LocalRotation().Angles().z, angle, 0.1) << ToText(type);
  }
}

TEST(RegularPiece, ATapOnALoneOneIsReportedInTheFirstTenLevels) {
  for (auto [level, reports] : {std::pair(10, 1), {11, 0}}) {
    TestBoard board(LevelSketch({"B R R"}).Id(level));
    Heard<LevelEvent> heard;
    EXPECT_FALSE(board.Tap(0, 0));
    EXPECT_EQ(std::ranges::count(heard.events, LevelEvent::EventType::SingleTap, &LevelEvent::Type),
              reports);
  }
}

TEST(MultiSlotMatchHandler, EachCellTakesOneHitATurnUnlessItIsSwitchedOff) {
  TestBoard board(LevelSketch({"B R R"}));
  MultiSlotMatchHandler cells({board.Grid().GetSlot(0, 0), board.Grid().GetSlot(0, 1)});
  EXPECT_TRUE(cells.Matched(0, 0));
  EXPECT_FALSE(cells.Matched(0, 0));
  EXPECT_TRUE(cells.Matched(0, 1));
  EXPECT_FALSE(cells.Matched(0, 2));

  cells.OnMatchingTurnEnd();
  cells.EnableMatches(0, 1, false);
  EXPECT_TRUE(cells.Matched(0, 0));
  EXPECT_FALSE(cells.CanMatchAtSlot(0, 1));
  EXPECT_FALSE(cells.Matched(0, 1));
  EXPECT_EQ(cells.GetMatchCount(0, 0), 2);
  EXPECT_EQ(cells.GetTotalMatchCount(), 3);
}

}  // namespace
