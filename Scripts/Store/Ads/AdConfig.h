#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"
#include "Engine/Data/Value.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// The rules and the reward of one placement, from the remote value "ads_cap".
struct AdConfig {
  int NumPerDay = 0, NumPerSession = 0;
  std::string RewardType;
  std::int64_t RewardAmount = 0;
  /// Replaces the fixed reward, if given. One entry is drawn: an amount, or further entries.
  Value RandomRewardMap;
  int MinLevel = 0;  ///< that the player must have won
  std::string MinQuest;
  bool BlockAdsToPayers = false;
  int DaysSinceInstall = 0;

  AdReward GenerateAdReward() const;

  RECORD(NumPerDay, NumPerSession, RewardType, RewardAmount, RandomRewardMap, MinLevel, MinQuest,
         BlockAdsToPayers, DaysSinceInstall)
};
