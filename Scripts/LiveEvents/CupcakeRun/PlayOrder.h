#pragma once

#include <vector>

/// The levels that a run replays, and how it mixes them.
struct PlayOrder {
  std::vector<int> regularLevels, extremeLevels;
  int extremeEvery = 0;  ///< 5 makes every fifth level an extreme one
  int seed = 0;

  /// The levels of the round after this many wins. Each round has an order of its own. Extreme
  /// levels repeat if there are too few.
  std::vector<int> RoundAfter(int levelsWon) const;
};
