#pragma once

#include <string>

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// A starter bundle will soon be gone. Its id counts whatever its case.
class StarterBundleEvent : public NotificationEvent {
 public:
  StarterBundleEvent(const std::string& bundleId, EventType type);

  Verdict CanSchedule() const override;

 private:
  std::string _bundleId;  // in small letters
};

}  // namespace NotificationEvents
