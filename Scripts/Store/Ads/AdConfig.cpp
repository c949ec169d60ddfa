#include "Scripts/Store/Ads/AdConfig.h"

#include <algorithm>

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Core/RandomNumberManager.h"

namespace {

/// A random entry of the map: an amount, another such map, or several of them.
void AddOneOf(const ValueMap& choices, AdReward& reward) {
  if (choices.IsEmpty()) return;
  int picked = RandomNumberManager::Instance().Range(0, static_cast<int>(choices.Size()), false);
  const auto& [key, value] = choices.begin()[picked];
  if (value.IsNumber()) reward[key] += value.ToLong();
  if (value.IsMap()) AddOneOf(value.Entries(), reward);
  for (const Value& further : value.Items()) AddOneOf(further.Entries(), reward);
}

}  // namespace

AdReward AdConfig::GenerateAdReward() const {
  AdReward reward;
  if (!RandomRewardMap.Entries().IsEmpty())
    AddOneOf(RandomRewardMap.Entries(), reward);
  else if (RewardType.empty())
    DebugLog::LogWarning("[AdsManager] Can't generate ad reward. RewardType is empty.");
  else
    reward[RewardType] = std::max<std::int64_t>(RewardAmount, 0);
  return reward;
}
