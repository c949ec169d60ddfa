#pragma once

#include <string>

#include "Scripts/Data/Client/ValidateTransactionResult.h"

/// Sells something for real money, and gets one outcome of each purchase.
///
/// A component gets the outcome even if it is gone, so that every purchase is recorded. Its own
/// values are still valid then, but its `Ref`s may be none.
class IPurchaseHandler {
 public:
  virtual ~IPurchaseHandler() = default;

  /// Identifies the offer that sells the product, among all earlier and later ones. Empty if the
  /// product is always sold.
  virtual std::string OfferId() const { return ""; }

  /// The goods are already in the player's record. Changes made to it here are saved with them.
  virtual void OnPurchaseSuccess() = 0;
  // The handler need not tell the player why.
  virtual void OnPurchaseCancelled() = 0;
  virtual void OnPurchaseFailed() = 0;
  virtual void OnInvalidReceipt() = 0;
  virtual void OnValidateError(ValidateTransactionResult::Error error) = 0;
};
