// Fans, climbers and colossal figures. In each sketch the move is a pair that stands apart, and
// another pair keeps the board from being shuffled.

#include <gmock/gmock.h>

#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Movers/FanBlocker.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Tests/Scripts/Board/ExpectAllInPlace.h"

namespace {

using testing::IsEmpty;

/// Adds spare moves below these rows, cut off from them.
LevelSketch OverSpareMoves(Rows rows) {
  std::string gap = "#", moves = "R";
  for (std::size_t i = 1; i < LevelSketch::Words(rows[0]).size(); ++i) {
    gap += " #";
    moves += i < 2 ? " R" : i < 4 ? " B" : " #";
  }
  rows.insert(rows.end(), {gap, moves});
  return LevelSketch(rows);
}

Rows Upper(const TestBoard& board) {
  Rows rows = board.Tokens();
  rows.resize(rows.size() - 2);
  return rows;
}

struct Turn {
  const char* what;
  Rows before, after;
};

void ExpectAfterOneMove(const std::vector<Turn>& turns) {
  for (const Turn& turn : turns) {
    for (bool silent : {true, false}) {
      SCOPED_TRACE(turn.what);
      TestBoard board(OverSpareMoves(turn.before), {.silent = silent});
      ASSERT_TRUE(board.Tap(0, 0));
      EXPECT_EQ(Upper(board), turn.after);
      board.Step(10);
      ExpectAllInPlace(board);
      EXPECT_THAT(board.Errors(), IsEmpty());
    }
  }
}

TEST(Fan, PushesItsRowOnByOneCell) {
  ExpectAfterOneMove({
      {"a full row comes round", {"=> G Y O P"}, {"# P G Y O"}},
      {"to the left", {"G Y O P <="}, {"Y O P G #"}},
      {"up to the first gap", {"=> G Y . P"}, {"# . G Y P"}},
      {"over a hole and an invisible cell", {"=> G # Y ~ P"}, {"# P # G ~ Y"}},
      {"not past what cannot move", {"=> G Y k1 P"}, {"# G Y k1 P"}},
      {"nor past a cage", {"=> G Y [m1]1 P"}, {"# G Y [m1]1 P"}},
      {"what is behind the gap does not matter", {"=> G . k1 P"}, {"# . G k1 P"}},
      {"not with its own cell empty", {"=> . Y O P"}, {"# . Y O P"}},
      {"nor a figure of two cells",
       {"# # giant # #", "=> G + Y P"},
       {"# # giant # #", "# G + Y P"}},
      {"the foremost piece falls afterwards",
       {"=> G Y . P", "# # # . #"},
       {"# . G . P", "# # # Y #"}},
  });
}

TEST(Fan, PushesWhatStandsInItsRowWhenItsDelayIsOver) {
  TestBoard board(OverSpareMoves({"=> G Y O P"}));
  EXPECT_FLOAT_EQ(board.Grid().GetFanBlocker(2, 1)->PushPieces(0.5f), 0.95f);
  board.Grid().DestroyPiece(board.Piece(2, 3));
  board.StepSeconds(1);
  EXPECT_EQ(Upper(board), Rows{"# . G Y P"});
}

TEST(Climber, ChangesPlacesWithThePieceAboveIt) {
  ExpectAfterOneMove({
      {"one cell a turn",
       {"G # # #", "Y # # #", "climber # # #"},
       {"G # # #", "climber # # #", "Y # # #"}},
      {"the upper one first",
       {"G # # #", "climber # # #", "climber # # #"},
       {"climber # # #", "climber # # #", "G # # #"}},
      {"not past what cannot move", {"k1 # # #", "climber # # #"}, {"k1 # # #", "climber # # #"}},
      {"nor into an empty cell", {". # # #", "climber # # #"}, {". # # #", "climber # # #"}},
      {"nor past a figure of two cells",
       {"giant # # #", "+ # # #", "climber # # #"},
       {"giant # # #", "+ # # #", "climber # # #"}},
      {"nor out of a cage", {"G # # #", "[climber]1 # # #"}, {"G # # #", "[climber]1 # # #"}},
  });
}

TEST(Climber, RestsInATurnInWhichItHasFallen) {
  TestBoard board(LevelSketch({"G       # B", "climber # B", "R       # Y", "R       # Y"}));
  board.Tap(0, 0);
  EXPECT_EQ(board.Token(0, 0), "climber");
  board.Tap(3, 2);
  EXPECT_EQ(board.Token(1, 0), "climber");
}

TEST(Climber, OnlyItsCageFeelsAHit) {
  TestBoard board(OverSpareMoves({"climber -- [climber]1 giant", "# # # +"}));
  board.Tap(3, 1);
  EXPECT_EQ(Upper(board), (Rows{"climber . climber giant", "# # # +"}));
}

TEST(Climber, IsCountedApartFromPlainCollectiblesOfTheSameTurn) {
  TestBoard board(LevelSketch({"G_      # @  # B", "climber # R  # B", "k1      # R_ # #"})
                      .Collectibles(2, 2)
                      .Objective("CLIMBING_COLLECTIBLE_PIECE", 2));
  board.Tap(0, 2);
  EXPECT_EQ(board.Left("COLLECTIBLE_PIECE"), 1);
  EXPECT_EQ(board.Left("CLIMBING_COLLECTIBLE_PIECE"), 1);
  EXPECT_EQ(board.Token(2, 0), ".");
}

TEST(ColossalFigure, ClearsItsColumnAsItLeavesAndTwoLeaveInTurn) {
  TestBoard board(LevelSketch({"k2    G     # B", "m1    Y     # B", "giant giant # #",
                               "+     +     # #", "R_    R_    # #"})
                      .Objective("COLOSSAL_COLLECTIBLE_PIECE", 3));
  Heard<CollectEvent> collected;
  board.Tap(0, 0);
  EXPECT_EQ(board.Tokens(), (Rows{"k1 . # B", ". . # B", ". . # #", ". . # #", ". . # #"}));
  EXPECT_EQ(board.Left("COLOSSAL_COLLECTIBLE_PIECE"), 1);

  std::vector<std::pair<int, int>> places;
  for (const CollectEvent& event : collected.events) {
    if (event.Name == "COLOSSAL_COLLECTIBLE_PIECE")
      places.emplace_back(event.IndexOfMultipleEvents, event.TotalEvents);
  }
  EXPECT_THAT(places, testing::ElementsAre(std::pair(1, 2), std::pair(2, 2)));
}

}  // namespace
