#pragma once

#include <map>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/BoosterType.h"

/// What a tier of the hot streak gives for the next level. The boosters come as a list or as
/// counts; the other form is made of that when it is first asked for, and kept.
struct HotStreakTierBonus {
  int ExtraMoves = 0;
  std::vector<BoosterType> Boosters;
  std::map<BoosterType, int> BoostersMap;

  const std::vector<BoosterType>& GetBoostersList();
  const std::map<BoosterType, int>& GetBoostersMap();
  /// Uses one up, in both forms; false when none was held.
  bool RemoveBooster(BoosterType type);

  RECORD(ExtraMoves, Boosters, BoostersMap)
};
