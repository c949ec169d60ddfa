/*
 * Plays one level file as the command line orders and prints what came of it. `main` turns the
 * words into an `Order`; `Run` reads the level, sets up the engine, the turned time and the inline
 * workers, and only then builds the board. It either measures the level or plays it `runs` times
 * on that same board. Errors travel as exceptions up to `main`, which prints them to stderr and
 * returns 1.
 */
#include <chrono>
#include <cstdio>
#include <random>
#include <stdexcept>

#include "Engine/App/Engine.h"
#include "Engine/App/SilentWindow.h"
#include "Engine/Core/Format.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Scripts/LevelEditor/HeadlessBoard.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelEditor/Sketches/SketchFile.h"
#include "Tools/autoplay/Order.h"
#include "Tools/autoplay/Report.h"

namespace {

using Status = HeadlessBoard::Status;

// The remainder keeps a seed between 0 and 999999, so one printed in a report can be given back
// with `--seed`.
int NewSeed() { return static_cast<int>(std::random_device()() % 1'000'000); }

void ThrowIfFailed(const HeadlessBoard& board, int seed) {
  if (board.GetStatus() == Status::Failed)
    throw std::runtime_error(Format("The level has failed with the seed {0}", seed));
}

bool PlayTap(HeadlessBoard& board, const OrderedTap& tap) {
  // `INVALID` marks a plain tap. A breaker is used only after the board has come to rest.
  if (tap.breaker == BoosterType::INVALID) return board.Tap(tap.cell);
  board.ComeToRest();
  return board.UseBreaker(tap.breaker, tap.cell);
}

void Play(HeadlessBoard& board, const LevelProfile& level, const Order& order, int number) {
  int seed = order.seed.value_or(NewSeed());
  auto tellMove = [&] {
    if (order.json) Report::PrintJson(*board.Manager());
  };
  board.Start(level, seed, order.boosters);
  ThrowIfFailed(board, seed);
  tellMove();
  if (!order.json && number == 1) Report::PrintBoard(*board.Manager());

  for (const OrderedTap& tap : order.taps) {
    if (board.GetStatus() != Status::Playing) break;
    // A tap without effect is told on stderr, so stdout keeps one JSON object for the start and
    // each move made.
    if (PlayTap(board, tap))
      tellMove();
    else
      std::fprintf(stderr, "The tap %d,%d does nothing\n", tap.cell.row, tap.cell.column);
  }
  // The player is made anew for each play from the play's own seed. Without one, the null pointer
  // selects the game's automated player; either way the loop ends at the first move that is not
  // made.
  auto player = order.player ? BoardPlayer::Create(*order.player, seed) : nullptr;
  while (order.automated && (player ? board.PlayMove(*player) : board.PlayAutomatedMove()))
    tellMove();
  ThrowIfFailed(board, seed);

  if (order.json) return;
  if (order.runs == 1) Report::PrintBoard(*board.Manager());
  Report::PrintPlay(board, number, seed);
}

void Run(const Order& order) {
  LevelProfile level = SketchFile::ReadAnyLevel(order.file);
  Engine engine({.window = std::make_unique<SilentWindow>()});
  Clock::UseTurnedTime(1'700'000'000'000);
  Workers::SetInline(true);
  HeadlessBoard board(engine);
  if (order.hurry) board.Hurry();
  if (order.measuring) {
    LevelFigures figures = LevelMeasurer(board, level).Measure(*order.measuring);
    return order.json ? Report::PrintJson(figures) : Report::PrintFigures(figures);
  }

  auto start = std::chrono::steady_clock::now();
  for (int number = 1; number <= order.runs; ++number) Play(board, level, order, number);
  std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
  if (!order.json) Report::PrintRun(board.Tests()->Run(), taken.count());
}

}  // namespace

int main(int count, char** words) {
  std::vector<std::string> all(words + 1, words + count);
  if (all.empty() || all[0] == "--help" || all[0] == "-h") {
    std::printf("%s", Order::Usage);
    return all.empty() ? 2 : 0;
  }
  try {
    Run(Order(all));
  } catch (const std::exception& error) {
    std::fprintf(stderr, "autoplay: %s\n", error.what());
    return 1;
  }
  return 0;
}
