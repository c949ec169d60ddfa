#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Services/Notifications/NotificationEvent.h"

class EventFamily;

namespace NotificationEvents {

/// A live event starts, or will soon be over. The family's traits have its announcements.
class LiveEventNotification : public NotificationEvent {
 public:
  LiveEventNotification(const Ref<EventFamily>& family, EventType type);

  /// `Invalid` if the family announces nothing at this moment.
  LocalNotifType GetLocalNotifType(EventType type) const;
  Verdict CanSchedule() const override;

 private:
  Ref<EventFamily> _family;
};

namespace NotificationEventHelpers {

NotificationSchedulabilityState CanScheduleBaseEvent(const EventFamily& man,
                                                     NotificationEvent::EventType type);

}  // namespace NotificationEventHelpers
}  // namespace NotificationEvents
