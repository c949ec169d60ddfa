#pragma once

#include <string>

struct StoreProduct;

/// Purchases with real money.
class InAppPurchaseManager {
 public:
  static void Init() {}
  /// None when the store does not sell it.
  static const StoreProduct* GetStoreProduct(const std::string& productId) { return nullptr; }
};
