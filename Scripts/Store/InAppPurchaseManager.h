#pragma once

/// Purchases with real money.
class InAppPurchaseManager {
 public:
  static void Init() {}
};
