#pragma once

class BoardManager;
class HeadlessBoard;
struct LevelFigures;
struct TestRunStatistics;

/// What the tool prints.
namespace Report {

/// The state of the play as one line of JSON.
void PrintJson(const BoardManager& manager);
/// As it is seen, with the numbers of rows and columns, the moves and the objectives.
void PrintBoard(const BoardManager& manager);
void PrintPlay(const HeadlessBoard& board, int number, int seed);
void PrintRun(const TestRunStatistics& run, double seconds);

/// On one line, under the names of their fields.
void PrintJson(const LevelFigures& figures);
void PrintFigures(const LevelFigures& figures);

}  // namespace Report
