#pragma once

#include <map>
#include <optional>

#include "Engine/Data/Enum.h"
#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"

ENUM(DailyCalendarType, SEVENDAY, THIRTYDAY)

/// The player's day in the login calendar, and what each day pays. Days count from 1.
struct DailyCalendarStatus {
  std::map<int, RewardMap> DailyRewards;
  int AppliedRewardDays = 0;  ///< today's number

  /// None if the reply is no status.
  static std::optional<DailyCalendarStatus> ParseStatusReturn(const Value& reply);
  /// Whether today pays something.
  bool ReceivedRewards() const;
};
