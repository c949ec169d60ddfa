#pragma once

#include <map>
#include <memory>
#include <utility>

#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Services/Device/NotificationHelpers.h"

/// Whether a notification can be scheduled, or why not.
ENUM(NotificationSchedulabilityState, Undefined, CanSchedule, Fail_Platform_Disabled,
     Fail_System_Disabled, Fail_Notification_Invalid, Fail_Already_Scheduled)

/// Schedules the notifications that the device shows while the player is away.
class NotificationEventManager : public SingletonObject<NotificationEventManager> {
 public:
  struct NotificationEvent {
    int ScheduledTime = -1;  ///< seconds until it shows
  };
  using Notification = std::shared_ptr<NotificationEvent>;
  using Refusal = std::pair<NotificationSchedulabilityState, Notification>;

  const auto& GetScheduledNotifications() const { return scheduledEvents; }
  const auto& GetFailedToScheduleNotifications() const { return failedToScheduleEvents; }

  std::map<LocalNotifType, Notification> scheduledEvents;
  std::map<LocalNotifType, Refusal> failedToScheduleEvents;
};
