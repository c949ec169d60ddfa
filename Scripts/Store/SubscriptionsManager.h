#pragma once

#include <string>

#include "Engine/Core/Counted.h"

/// The player's subscription, and the one that the store offers. `GameManager` owns it.
class SubscriptionsManager : public Counted {
 public:
  static SubscriptionsManager& Instance();

  SubscriptionsManager();

  bool IsSubscriptionActive = false;
  std::string AvailableSubscriptionProduct;  ///< its product id; empty for none
};
