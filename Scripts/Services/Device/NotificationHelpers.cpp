#include "Scripts/Services/Device/NotificationHelpers.h"

#include "Scripts/Analytics/AnalyticsManager.h"

void NotificationHelpers::RecordLocalNotification(LocalNotifType type, const std::string& status) {
  AnalyticsManager::RecordEvent(AnalyticsEventType::local_notification,
                                {{"type", ToText(type)}, {"status", status}});
}
