#pragma once

#include <cstdint>
#include <string>

#include "Engine/Data/Fields.h"
#include "Engine/Data/Value.h"
#include "Scripts/Store/Ads/AdEvents.h"

/// The rules of one placement and what it pays: a member of the remote value "ads_cap".
struct AdConfig {
  int NumPerDay = 0, NumPerSession = 0;
  std::string RewardType;
  std::int64_t RewardAmount = 0;
  /// In place of the fixed reward: one of its entries, an amount or further entries.
  Value RandomRewardMap;
  int MinLevel = 0;  ///< that the player has won
  std::string MinQuest;
  bool BlockAdsToPayers = false;
  int DaysSinceInstall = 0;

  AdReward GenerateAdReward() const;

  RECORD(NumPerDay, NumPerSession, RewardType, RewardAmount, RandomRewardMap, MinLevel, MinQuest,
         BlockAdsToPayers, DaysSinceInstall)
};
