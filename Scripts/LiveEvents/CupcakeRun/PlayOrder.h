#pragma once

#include <vector>

/// The levels that a run replays, and how it mixes them.
struct PlayOrder {
  std::vector<int> regularLevels, extremeLevels;
  int extremeEvery = 0;  ///< every so many-th level is an extreme one
  int seed = 0;

  /// The round in which a player is who has won so many levels; each has an order of its own. The
  /// extreme levels come again and again where there are too few.
  std::vector<int> RoundAfter(int levelsWon) const;
};
