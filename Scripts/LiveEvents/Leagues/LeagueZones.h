#pragma once

#include "Engine/Data/Enum.h"

ENUM(LeagueZone, Up, Stay, Down)

/// Which ranks of a league go up or down a tier at its end. The popup frames them, and the back end
/// moves them.
struct LeagueZones {
  static constexpr int TopTier = 4;  ///< tiers count from 0

  bool hasUp = true, hasDown = true;

  /// Nobody goes beyond the highest or the lowest tier.
  static LeagueZones OfTier(int tier) { return {tier < TopTier, tier > 0}; }
  /// Removes the zones if the group is small for its partition.
  void FitTo(int partitionSize, int rowCount);
  /// `lowestRank` is the largest rank in the rows. Shared ranks can make it less than their number.
  LeagueZone Of(int rank, int lowestRank, int rowCount) const;
};
