#pragma once

#include <string>

#include "Scripts/Store/Purchases/IPurchaseHandler.h"

/// Base of the cells and popups that sell for real money. Offline it refuses; while a purchase runs
/// the player waits behind a popup, and the controls of the cell or popup are off; at every ending
/// both are over.
class RealMoneyOffer : public IPurchaseHandler {
 public:
  void OnPurchaseSuccess() override { BlockInput(false); }
  void OnPurchaseCancelled() override { EndWithoutPurchase(); }
  void OnPurchaseFailed() override { EndWithoutPurchase(); }
  void OnInvalidReceipt() override { EndWithoutPurchase(); }
  void OnValidateError(ValidateTransactionResult::Error) override { EndWithoutPurchase(); }

 protected:
  /// The contexts tell analytics where the player buys, or would have bought.
  void Purchase(const std::string& productId, const std::string& context,
                const std::string& offlineContext);
  void BlockInput(bool block);
  /// After each ending without a purchase, also when it was refused.
  virtual void OnNothingBought() {}

 private:
  void EndWithoutPurchase();
};
