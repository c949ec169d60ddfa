#pragma once

#include <map>
#include <optional>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"

ENUM(DailyCalendarType, SEVENDAY, THIRTYDAY)

/// How far the player is in the login calendar, and what each of its days pays. Days count from 1.
struct DailyCalendarStatus {
  std::map<int, RewardMap> DailyRewards;
  int AppliedRewardDays = 0;  ///< today's

  /// None for what is no status.
  static std::optional<DailyCalendarStatus> ParseStatusReturn(const Value& reply);
  /// Today pays something.
  bool ReceivedRewards() const;
};
