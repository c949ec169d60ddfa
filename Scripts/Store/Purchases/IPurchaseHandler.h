#pragma once

#include <string>

#include "Scripts/Data/Client/ValidateTransactionResult.h"

/// Who sells something for real money, and hears once how that ended.
///
/// A component that has gone meanwhile hears it too, so that nothing goes unnoted: its own values
/// are still there, its `Ref`s may be none.
class IPurchaseHandler {
 public:
  virtual ~IPurchaseHandler() = default;

  /// The offer that it sells for, by an id that no later one has; empty for what is always sold.
  virtual std::string OfferId() const { return ""; }

  /// The goods are in the record. What this notes there is saved with them.
  virtual void OnPurchaseSuccess() = 0;
  // The player has been told why.
  virtual void OnPurchaseCancelled() = 0;
  virtual void OnPurchaseFailed() = 0;
  virtual void OnInvalidReceipt() = 0;
  virtual void OnValidateError(ValidateTransactionResult::Error error) = 0;
};
