#pragma once

#include <map>

#include "Scripts/Services/Notifications/NotificationHelpers.h"

namespace AnalyticsManager {

/// One event for each kind, with the moment at which it is to show.
void RecordLocalNotificationsScheduled(const std::map<LocalNotifType, int>& secondsUntilShown);

}  // namespace AnalyticsManager
