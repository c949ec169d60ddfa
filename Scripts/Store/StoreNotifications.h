#pragma once

#include <string>

#include "Scripts/Services/Notifications/NotificationEvent.h"

// Neither applies before there are sales and offers.
namespace NotificationEvents {

/// A sale starts, or will soon be over.
class SaleEvent : public NotificationEvent {
 public:
  explicit SaleEvent(EventType type) : NotificationEvent(type) {}
};

/// A starter offer will soon be gone.
class StarterBundleEvent : public NotificationEvent {
 public:
  StarterBundleEvent(const std::string& offerId, EventType type) : NotificationEvent(type) {}
};

}  // namespace NotificationEvents
