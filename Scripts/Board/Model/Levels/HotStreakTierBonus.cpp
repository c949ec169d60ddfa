#include "Scripts/Board/Model/Levels/HotStreakTierBonus.h"

#include <algorithm>

bool HotStreakTierBonus::RemoveBooster(BoosterType type) {
  auto listed = std::ranges::find(Boosters, type);
  auto counted = BoostersMap.find(type);
  bool wasHeld = listed != Boosters.end() || counted != BoostersMap.end();
  if (listed != Boosters.end()) Boosters.erase(listed);
  if (counted != BoostersMap.end() && --counted->second < 1) BoostersMap.erase(counted);
  return wasHeld;
}

const std::vector<BoosterType>& HotStreakTierBonus::GetBoostersList() {
  if (!Boosters.empty()) return Boosters;
  for (const auto& [type, count] : BoostersMap)
    Boosters.insert(Boosters.end(), std::max(count, 0), type);
  return Boosters;
}

const std::map<BoosterType, int>& HotStreakTierBonus::GetBoostersMap() {
  if (BoostersMap.empty()) {
    for (BoosterType type : Boosters) ++BoostersMap[type];
  }
  return BoostersMap;
}
