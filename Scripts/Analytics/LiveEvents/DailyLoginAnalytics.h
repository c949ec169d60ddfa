#pragma once

#include <string>

#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace AnalyticsManager {

void RecordDailyCalendarEvent(const std::string& eventType, const std::string& calendarType,
                              int loginDays);
/// Includes how long the player was away, and how long it takes until the next such reward.
void RecordWelcomeBackReward(TimeSpan inactiveDuration, TimeSpan inactiveCooldown,
                             const ItemAmounts& rewards);

}  // namespace AnalyticsManager
