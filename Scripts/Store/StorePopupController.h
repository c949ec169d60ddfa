#pragma once

#include <string>

#include "Scripts/UI/Popups/MessagePopupController.h"

/// A component that has sent the player to the store, and hears once how that ended.
class StorePopupEventHandler {
 public:
  virtual ~StorePopupEventHandler() = default;
  virtual void StorePopupPurchaseCanceled() = 0;
  virtual void StorePopupPurchaseSucceeded() = 0;
};

/// The store. It sells nothing yet, and only tells that coins are missing.
class StorePopupController : public MessagePopupController {
  FIELDS(MessagePopupController)

 public:
  /// Opens it and calls `Init`; when it cannot be opened the handler hears of a cancel.
  static void Open(const std::string& context, StorePopupEventHandler* handler);
  /// `context` says why the player has come. A handler that has gone meanwhile hears nothing.
  void Init(const std::string& context, StorePopupEventHandler* handler);
};
