#pragma once

#include "Engine/Data/Enum.h"

ENUM(LeagueZone, Up, Stay, Down)

/// Which ranks of a league go up a tier when it ends, and which go down: the popup frames them, and
/// the back end moves them.
struct LeagueZones {
  static constexpr int TopTier = 4;  ///< they count from 0

  bool hasUp = true, hasDown = true;

  /// Nobody goes beyond the highest or the lowest tier.
  static LeagueZones OfTier(int tier) { return {tier < TopTier, tier > 0}; }
  /// A group that is small for a partition has no zones.
  void FitTo(int partitionSize, int rowCount);
  /// `lowestRank` is the largest one in the rows; it is less than their number when the last share
  /// it.
  LeagueZone Of(int rank, int lowestRank, int rowCount) const;
};
