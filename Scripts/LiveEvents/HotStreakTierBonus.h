#pragma once

#include <map>
#include <vector>

#include "Scripts/App/Core/BoosterType.h"

/// What a tier of the hot streak gives for the next level.
struct HotStreakTierBonus {
  int ExtraMoves = 0;
  std::vector<BoosterType> Boosters;
  std::map<BoosterType, int> BoostersMap;

  /// Made from the counts when it is empty, and kept.
  const std::vector<BoosterType>& GetBoostersList();
  /// Uses one up, in both forms; false when none was held.
  bool RemoveBooster(BoosterType type);
};
