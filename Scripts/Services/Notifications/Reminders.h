#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

/// The notifications that belong to no event. They show when they are due, even at night.
namespace NotificationEvents {

/// All lives are back.
class LivesRefilledEvent : public NotificationEvent {
 public:
  LivesRefilledEvent();
};

/// The player has not been seen for 1, 3, 5, 7, 14 or 28 days.
class XDaysInactiveEvent : public NotificationEvent {
 public:
  explicit XDaysInactiveEvent(int days);
};

/// The player has been away long enough for a present.
class WelcomeBackEvent : public NotificationEvent {
 public:
  WelcomeBackEvent();
};

/// The calendar's next reward waits.
class DailyCalendarEvent : public NotificationEvent {
 public:
  DailyCalendarEvent();
  Verdict CanSchedule() const override;
};

}  // namespace NotificationEvents
