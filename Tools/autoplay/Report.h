#pragma once

class BoardManager;
class HeadlessBoard;
struct LevelFigures;
struct TestRunStatistics;

namespace Report {

/// The state of the play as one line of JSON.
void PrintJson(const BoardManager& manager);
/// As on the screen, with numbers of rows and columns, moves and objectives.
void PrintBoard(const BoardManager& manager);
void PrintPlay(const HeadlessBoard& board, int number, int seed);
void PrintRun(const TestRunStatistics& run, double seconds);

/// One line, with the names of the fields.
void PrintJson(const LevelFigures& figures);
void PrintFigures(const LevelFigures& figures);

}  // namespace Report
