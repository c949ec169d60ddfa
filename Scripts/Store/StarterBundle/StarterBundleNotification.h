#pragma once

#include <string>

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// Says that a starter bundle will soon end. Its id may be in letters of any case.
class StarterBundleEvent : public NotificationEvent {
 public:
  StarterBundleEvent(const std::string& bundleId, EventType type);

  Verdict CanSchedule() const override;

 private:
  std::string _bundleId;  // in small letters
};

}  // namespace NotificationEvents
