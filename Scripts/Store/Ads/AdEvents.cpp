#include "Scripts/Store/Ads/AdEvents.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"

int AdsManagerUpdateEvent::RewardAmount(const std::string& key) const {
  auto reward = rewardMap.find(key);
  return reward == rewardMap.end() ? 0 : static_cast<int>(reward->second);
}

std::string AdsManagerUpdateEvent::ToString() const {
  return Format("[AdsManager] {0} - Reward {1} - Status: {2}", AdPlacement,
                WriteJson(ToValue(rewardMap)), AdStatus);
}
