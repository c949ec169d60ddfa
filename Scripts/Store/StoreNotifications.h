#pragma once

#include <string>

#include "Scripts/Services/Notifications/NotificationEvent.h"

namespace NotificationEvents {

/// A starter offer will soon be gone.
class StarterBundleEvent : public NotificationEvent {
 public:
  StarterBundleEvent(const std::string& offerId, EventType type) : NotificationEvent(type) {}
};

}  // namespace NotificationEvents
