#include "Scripts/Analytics/LiveEvents/DailyLoginAnalytics.h"

#include "Engine/Core/Format.h"
#include "Scripts/Analytics/AnalyticsManager.h"

namespace {

std::string InHours(TimeSpan time) { return Format("{0:0.############}", time.TotalHours()); }

}  // namespace

void AnalyticsManager::RecordDailyCalendarEvent(const std::string& eventType,
                                                const std::string& calendarType, int loginDays) {
  RecordEvent(daily_calendar, {{"daily_calendar_event_type", eventType},
                               {"calendar_type", calendarType},
                               {"login_reward_days", loginDays}});
}

void AnalyticsManager::RecordWelcomeBackReward(TimeSpan inactiveDuration, TimeSpan inactiveCooldown,
                                               const ItemAmounts& rewards) {
  RecordEvent(welcome_back_reward, {{"inactive_duration_hours", InHours(inactiveDuration)},
                                    {"inactive_cooldown_hours", InHours(inactiveCooldown)}});
  RecordPurchaseBundle("welcome_back_reward", "", {}, rewards);
}
