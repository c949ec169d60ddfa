#include "Scripts/LiveEvents/Leagues/LeagueZones.h"

#include <cmath>

void LeagueZones::FitTo(int partitionSize, int rowCount) {
  if (0.3 * partitionSize > rowCount) hasUp = hasDown = false;
}

LeagueZone LeagueZones::Of(int rank, int lowestRank, int rowCount) const {
  // In single precision: 50 rows give 16, not 15.
  int size = static_cast<int>(std::ceil(static_cast<float>(rowCount) * 0.3f));
  if (rank <= size) return hasUp ? LeagueZone::Up : LeagueZone::Stay;
  if (size < rowCount && rank <= lowestRank - size) return LeagueZone::Stay;
  return hasDown ? LeagueZone::Down : LeagueZone::Stay;
}
