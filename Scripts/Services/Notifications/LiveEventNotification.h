#pragma once

#include "Engine/Core/Counted.h"
#include "Scripts/Services/Notifications/NotificationEvent.h"

class EventFamily;

namespace NotificationEvents {

/// A live event starts, or will soon be over. What its family says then stands in its description.
class LiveEventNotification : public NotificationEvent {
 public:
  LiveEventNotification(const Ref<EventFamily>& family, EventType type);

  /// `Invalid` for a moment of which the family does not tell.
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
