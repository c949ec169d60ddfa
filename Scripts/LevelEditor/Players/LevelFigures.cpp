/*
 * Condenses the records of many plays into one set of figures. One pass parts wins from losses and
 * sums the counters; shares and means are divided out afterwards, the losses go through a median,
 * and the wins give the mean curve. No plays at all give zeros.
 */
#include "Scripts/LevelEditor/Players/LevelFigures.h"

#include <algorithm>

namespace {

void AddWins(PlayerFigures& figures, const std::vector<const PlayRecord*>& wins) {
  if (wins.empty()) return;
  figures.winningSeed = std::ranges::max(wins, {}, &PlayRecord::movesLeft)->seed;
  // The first win sets the length, so the records must all come from plays with the same number of
  // moves.
  figures.curve.resize(wins.front()->goalsByMovesLeft.size());
  for (const PlayRecord* win : wins) {
    figures.movesLeftAfterWin += win->movesLeft;
    std::ranges::transform(figures.curve, win->goalsByMovesLeft, figures.curve.begin(),
                           std::plus());
  }
  figures.movesLeftAfterWin /= wins.size();
  for (float& goals : figures.curve) goals /= wins.size();
}

float MedianOf(std::vector<float> values) {
  if (values.empty()) return 0;
  std::ranges::sort(values);
  // Four values average indices 1 and 2; with five, both indices are 2.
  return (values[(values.size() - 1) / 2] + values[values.size() / 2]) / 2;
}

}  // namespace

PlayerFigures PlayerFigures::Of(std::span<const PlayRecord> plays) {
  PlayerFigures figures{.plays = static_cast<int>(plays.size())};
  if (plays.empty()) return figures;
  std::vector<const PlayRecord*> wins;
  std::vector<float> sharesLeft;
  for (const PlayRecord& play : plays) {
    // The floor of 1 keeps a level without goals from dividing by zero.
    if (play.won)
      wins.push_back(&play);
    else
      sharesLeft.push_back(static_cast<float>(play.goalsLeft) / std::max(play.goalsAtStart, 1));
    figures.shuffles += play.shuffles;
    figures.endedWithoutMove += play.EndedWithoutMove();
  }
  figures.shuffles /= plays.size();
  figures.wins = static_cast<float>(wins.size()) / plays.size();
  figures.goalsLeftAfterLoss = MedianOf(std::move(sharesLeft));
  AddWins(figures, wins);
  return figures;
}
