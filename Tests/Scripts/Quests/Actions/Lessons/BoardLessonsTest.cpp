#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Board/TestBoard.h"
#include "Tests/Scripts/Quests/TestLesson.h"

namespace {

TEST(BoardLessonsTest, FindsPiecesByPlaceAndByKind) {
  TestBoard board(LevelSketch({"B G G", "R R Y"}));
  const struct {
    const char *actions, *state;
    int row, column;  ///< of the piece that is found
  } cases[] = {
      {R"({"FindGameBoardPieces": {"Coordinates": [[1.9, 0.2]], "storeGameBoardPieces": "$Found"}})",
       "Done", 1, 0},
      {R"({"FindGameBoardPieceByType": {"PieceTypes": ["HMatchFour", "Gem"], "storeGameBoardPiece": "$Found",
           "CustomSearchAreas": true, "MinRowNum": 1, "MaxRowNum": 1, "MinColNum": 2, "MaxColNum": 2}})",
       "Done", 1, 2},
      {R"({"FindGameBoardPieceByType": {"PieceTypes": ["HMatchFour"], "storeGameBoardPiece": "$Found"}})",
       "Try", -1, 0},
      {R"({"FindGameBoardPieces": {"Coordinates": [[7, 7]], "storeGameBoardPieces": "$Found"}})",
       "Try", -1, 0},
  };
  for (const auto& [actions, state, row, column] : cases) {
    Ref<Graph> graph = RunActions(actions, R"({"Found": null})");
    board.Step(2);
    EXPECT_EQ(graph->StateName(), state) << actions;
    if (row < 0) continue;
    Value found = graph->Get("Found");
    EXPECT_EQ(ObjectValue::Find(found.IsList() ? found[0] : found),
              board.Piece(row, column)->Object())
        << actions;
  }
}

TEST(BoardLessonsTest, WaitsUntilTheBoardIsAtRest) {
  TestBoard board(LevelSketch({"B G G", "R R Y"}));
  Ref<Graph> graph = RunActions(R"({"WaitForGameBoardState": {"BoardStateToWait": "Settled"}})");
  board.Step(5);
  EXPECT_EQ(graph->StateName(), "Try");
  board.Tap(0, 0);
  board.Step(5);
  EXPECT_EQ(graph->StateName(), "Done");
}

}  // namespace
