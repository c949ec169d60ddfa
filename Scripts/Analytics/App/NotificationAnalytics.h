#pragma once

#include <map>

#include "Scripts/Services/Notifications/NotificationHelpers.h"

namespace AnalyticsManager {

/// Records one event for each kind, with the time at which it will be shown.
void RecordLocalNotificationsScheduled(const std::map<LocalNotifType, int>& secondsUntilShown);

}  // namespace AnalyticsManager
