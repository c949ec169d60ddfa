/*
 * Prints to stdout what plays and measurings yield, as single lines of JSON or as text to read.
 * The functions that take a `BoardManager` or a `HeadlessBoard` read its current session, and some
 * its current board, through pointers they do not check, so a play must have been started.
 * `BoardTokens::OfRow` writes the cells for both forms, so a board has the same tokens in each.
 */
#include "Tools/autoplay/Report.h"

#include <fmt/core.h>

#include "Engine/Core/Chance.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelEditor/Players/LevelFigures.h"
#include "Scripts/LevelEditor/Sketches/BoardTokens.h"

namespace {

std::string StandingOf(const BoardSessionManager& session) {
  std::string text = fmt::format("{} moves left", session.Moves());
  for (const auto& [name, left] : session.TotalTargets())
    text += fmt::format(", {} {}", name, left);
  return text;
}

void PrintPlayer(std::string_view name, const PlayerFigures& player) {
  // The widths match the heading in `PrintFigures`; change both together. Wins and goals left are
  // shares, so 0.62 is printed as 62%.
  fmt::print("{:8} {:5} {:4.0f}% {:10.1f} {:9.0f}% {:8.2f} {:7}\n", name, player.plays,
             100 * player.wins, player.movesLeftAfterWin, 100 * player.goalsLeftAfterLoss,
             player.shuffles, player.endedWithoutMove);
}

}  // namespace

void Report::PrintJson(const BoardManager& manager) {
  const BoardSessionManager& session = *manager.CurrentSession();
  const Board& board = *manager.CurrentBoard();
  const RandomNumberManager& streams = RandomNumberManager::Instance();

  // Before the first move there is no tap to tell, so the value stays as it was made instead of
  // naming a cell.
  Value tap;
  if (session.MovesMade() > 0)
    tap = Value::MakeList({manager.LastTappedCell.row, manager.LastTappedCell.column});
  ValueMap objectives;
  for (const auto& [name, left] : session.TotalTargets()) objectives[name] = left;
  ValueMap draws{{"board", streams.Draws(true)},
                 {"persistent", streams.Draws(false)},
                 {"player", Chance::Draws()}};
  // Row 0 comes first here, so the index in the list is the row of a tap. `PrintBoard` goes the
  // other way.
  Value::List rows;
  for (int row = 0; row < board.RowCount; ++row) {
    std::vector<std::string> tokens = BoardTokens::OfRow(board, row);
    rows.emplace_back(Value::List(tokens.begin(), tokens.end()));
  }
  fmt::print("{}\n", WriteJson(ValueMap{{"move", session.MovesMade()},
                                        {"tap", tap},
                                        {"left", session.Moves()},
                                        {"objectives", objectives},
                                        {"draws", draws},
                                        {"board", rows}}));
}

void Report::PrintBoard(const BoardManager& manager) {
  const Board& board = *manager.CurrentBoard();
  // Counts down so that row 0 is printed last, at the bottom. The number, the space and the bar
  // take four characters, which the line of column numbers makes up for with four spaces.
  for (int row = board.RowCount - 1; row >= 0; --row) {
    fmt::print("{:2} |", row);
    for (const std::string& token : BoardTokens::OfRow(board, row)) fmt::print(" {:^4}", token);
    fmt::print("\n");
  }
  fmt::print("    ");
  for (int column = 0; column < board.ColCount; ++column) fmt::print(" {:^4}", column);
  fmt::print("\n{}\n\n", StandingOf(*manager.CurrentSession()));
}

void Report::PrintPlay(const HeadlessBoard& board, int number, int seed) {
  using enum HeadlessBoard::Status;
  const BoardSessionManager& session = *board.Manager()->CurrentSession();
  // A play is "open" if it is neither won nor lost, as when the given taps run out and no player
  // goes on.
  const char* result = board.GetStatus() == Won    ? "won"
                       : board.GetStatus() == Lost ? "lost"
                                                   : "open";
  fmt::print("Play {}, seed {}: {} after {} moves; {}\n", number, seed, result, session.MovesMade(),
             StandingOf(session));
}

void Report::PrintRun(const TestRunStatistics& run, double seconds) {
  // Without a play, the share of wins below would divide by zero.
  if (run.NumPlayed == 0) return;
  // Every play that is not won is counted as lost: 40 plays with 30 wins give 10 lost and 75% won.
  // The factor 100.0 also keeps the division from being one of whole numbers.
  fmt::print("\n{} plays: {} won, {} lost ({:.0f}% won)\n", run.NumPlayed, run.NumWins,
             run.NumPlayed - run.NumWins, 100.0 * run.NumWins / run.NumPlayed);
  if (run.NumWins > 0)
    fmt::print("Moves left after a win: {:.1f}\n", run.AvgMovesRemainingAfterWin);
  for (const auto& [name, left] : run.AverageObjectivesRemaining)
    fmt::print("{} left after a loss: {:.1f}\n", name, left);
  fmt::print("A move breaks {:.1f} pieces and collects {:.1f}\n", run.AvgBrokenPerTurn,
             run.AvgObjectivePerTurn);
  fmt::print("A play makes {:.1f} bonuses and lasts {:.1f} s of game time\n", run.AvgBonusCreated,
             run.AvgPlaytime);
  // `seconds` is the real time that the caller has measured, unlike the game time in the line
  // above.
  fmt::print("{:.1f} plays a second\n", run.NumPlayed / seconds);
}

void Report::PrintJson(const LevelFigures& figures) {
  fmt::print("{}\n", WriteJson(ToValue(figures)));
}

void Report::PrintFigures(const LevelFigures& figures) {
  if (!figures.winsByMoves.empty()) {
    fmt::print("Wins by moves:");
    // The index is the number of moves, and every fifth is shown: a list of 21 entries prints 5,
    // 10, 15 and 20. Entry 0 is passed over.
    for (std::size_t moves = 5; moves < figures.winsByMoves.size(); moves += 5)
      fmt::print("  {}: {:.0f}%", moves, 100 * figures.winsByMoves[moves]);
    fmt::print("\n");
  }
  fmt::print("With {} moves:\nplayer   plays  wins moves left goals left shuffles no move\n",
             figures.moves);
  PrintPlayer("careful", figures.careful);
  PrintPlayer("careless", figures.careless);
  if (figures.careful.winningSeed) fmt::print("A winning seed: {}\n", *figures.careful.winningSeed);
}
