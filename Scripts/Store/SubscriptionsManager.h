#pragma once

#include "Engine/Core/Counted.h"

/// The player's subscription. The application root owns it.
class SubscriptionsManager : public Counted {
 public:
  bool IsSubscriptionActive = false;
};
