#pragma once

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// Says that the next sale starts or will soon end, if the sale has a text for it.
class SaleEvent : public NotificationEvent {
 public:
  explicit SaleEvent(EventType type);

  static LocalNotifType GetLocalNotifType(EventType type);
  Verdict CanSchedule() const override;

 private:
  std::string _notifKey;
};

}  // namespace NotificationEvents
