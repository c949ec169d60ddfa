#pragma once

#include "Engine/Scene/Component.h"

/// A component, or other counted object, that has sent the player to the store, and gets one
/// result.
class StorePopupEventHandler {
 public:
  virtual ~StorePopupEventHandler() = default;
  virtual void StorePopupPurchaseCanceled() = 0;
  virtual void StorePopupPurchaseSucceeded() = 0;
};

/// Calls a `StorePopupEventHandler`, unless it is null or gone.
class StoreVisitor {
 public:
  StoreVisitor() = default;
  StoreVisitor(StorePopupEventHandler* handler)
      : _handler(handler), _object(dynamic_cast<Counted*>(handler)) {}

  StorePopupEventHandler* OrNull() const { return _object ? _handler : nullptr; }
  void HearOfCancel() const {
    if (_object) _handler->StorePopupPurchaseCanceled();
  }
  void HearOfPurchase() const {
    if (_object) _handler->StorePopupPurchaseSucceeded();
  }

 private:
  StorePopupEventHandler* _handler = nullptr;
  Ref<Counted> _object;
};
