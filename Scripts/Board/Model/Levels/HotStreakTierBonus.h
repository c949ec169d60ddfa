#pragma once

#include <map>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Scripts/App/Core/BoosterType.h"

/// What a tier of the hot streak gives for the next level. The boosters come as a list or as
/// counts; the getters fill in the other form.
struct HotStreakTierBonus {
  int ExtraMoves = 0;
  std::vector<BoosterType> Boosters;
  std::map<BoosterType, int> BoostersMap;

  const std::vector<BoosterType>& GetBoostersList();
  const std::map<BoosterType, int>& GetBoostersMap();
  /// Removes one from both forms. False if there was none.
  bool RemoveBooster(BoosterType type);

  RECORD(ExtraMoves, Boosters, BoostersMap)
};
