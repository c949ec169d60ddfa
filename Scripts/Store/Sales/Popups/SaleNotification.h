#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// The next sale starts, or will soon be over. It has a text for the moments of which it tells.
class SaleEvent : public NotificationEvent {
 public:
  explicit SaleEvent(EventType type);

  static LocalNotifType GetLocalNotifType(EventType type);
  Verdict CanSchedule() const override;

 private:
  std::string _notifKey;
};

}  // namespace NotificationEvents
