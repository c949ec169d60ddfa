#pragma once

#include "Engine/Scene/Component.h"

/// A component that has sent the player to the store, and hears once how that ended.
class StorePopupEventHandler {
 public:
  virtual ~StorePopupEventHandler() = default;
  virtual void StorePopupPurchaseCanceled() = 0;
  virtual void StorePopupPurchaseSucceeded() = 0;
};

/// Tells such a component, if there is one and it has not gone meanwhile.
class StoreVisitor {
 public:
  StoreVisitor() = default;
  StoreVisitor(StorePopupEventHandler* handler)
      : _handler(handler), _component(dynamic_cast<Component*>(handler)) {}

  StorePopupEventHandler* OrNull() const { return _component ? _handler : nullptr; }
  void HearOfCancel() const {
    if (_component) _handler->StorePopupPurchaseCanceled();
  }
  void HearOfPurchase() const {
    if (_component) _handler->StorePopupPurchaseSucceeded();
  }

 private:
  StorePopupEventHandler* _handler = nullptr;
  Ref<Component> _component;
};
