#pragma once

#include "Scripts/Data/Client/ValidateTransactionResult.h"

/// Who sells something for real money, and hears once how that ended.
///
/// A component that has gone meanwhile hears it too, so that nothing goes unnoted: its own values
/// are still there, its `Ref`s may be none.
class IPurchaseHandler {
 public:
  virtual ~IPurchaseHandler() = default;

  /// The goods are in the record, which is saved again afterwards.
  virtual void OnPurchaseSuccess() = 0;
  // The player has been told why.
  virtual void OnPurchaseCancelled() = 0;
  virtual void OnPurchaseFailed() = 0;
  virtual void OnInvalidReceipt() = 0;
  virtual void OnValidateError(ValidateTransactionResult::Error error) = 0;
};
