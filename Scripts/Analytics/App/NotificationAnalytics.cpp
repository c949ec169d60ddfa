#include "Scripts/Analytics/App/NotificationAnalytics.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"

void AnalyticsManager::RecordLocalNotificationsScheduled(
    const std::map<LocalNotifType, int>& secondsUntilShown) {
  for (const auto& [kind, seconds] : secondsUntilShown) {
    std::int64_t moment =
        PlayerClockManager::CurrentEpoch() + TimeSpan::Seconds(seconds).milliseconds;
    RecordEvent(local_notification_scheduled, {{"notification_event_name", ToText(kind)},
                                               {"notification_event_scheduled_time", moment}});
  }
}
