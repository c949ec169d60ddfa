#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/Store/Purchases/IPurchaseHandler.h"

class InteractableUIElement;

/// What sells a product for real money: a cell of the store, or an offer's popup. It refuses
/// offline, and keeps the game behind the wait popup until it has heard the one outcome, which
/// comes even when the element has gone meanwhile.
class ProductSeller : public IPurchaseHandler {
 public:
  /// Whoever overrides it to mark what has been bought calls this first.
  void OnPurchaseSuccess() override;
  void OnPurchaseCancelled() final { EndWithoutPurchase(); }
  void OnPurchaseFailed() final { EndWithoutPurchase(); }
  void OnInvalidReceipt() final { EndWithoutPurchase(); }
  void OnValidateError(ValidateTransactionResult::Error) final { EndWithoutPurchase(); }

 protected:
  /// From a press on the buy button of `element`, which is this seller itself. `context` says where
  /// that was; some have another name there for a refusal.
  void Sell(InteractableUIElement& element, const std::string& productId,
            const std::string& context, const std::string& offlineContext = "");
  bool IsSelling() const { return _isSelling; }
  /// After every ending but a purchase, also when it was refused offline. The player has been told.
  virtual void OnNothingSold() {}

 private:
  void EndWithoutPurchase();
  void BlockInput(bool block);

  Ref<InteractableUIElement> _element;
  bool _isSelling = false;
};
