#pragma once

#include <string>

#include "Engine/Core/Counted.h"
#include "Scripts/Store/Purchases/IPurchaseHandler.h"

class InteractableUIElement;

/// Sells a product for real money: a cell of the store, or an offer's popup. Refuses offline. The
/// wait popup blocks the game until the outcome, which comes even if the element is gone.
class ProductSeller : public IPurchaseHandler {
 public:
  /// Overrides must call this one too.
  void OnPurchaseSuccess() override;
  void OnPurchaseCancelled() final { EndWithoutPurchase(); }
  void OnPurchaseFailed() final { EndWithoutPurchase(); }
  void OnInvalidReceipt() final { EndWithoutPurchase(); }
  void OnValidateError(ValidateTransactionResult::Error) final { EndWithoutPurchase(); }

 protected:
  /// Called by the buy button. `element` is this seller itself. `context` says where the player
  /// buys; `offlineContext` replaces it if the game is offline.
  void Sell(InteractableUIElement& element, const std::string& productId,
            const std::string& context, const std::string& offlineContext = "");
  bool IsSelling() const { return _isSelling; }
  /// Called after every outcome except a purchase, even after a refusal offline. Overrides need not
  /// tell the player why.
  virtual void OnNothingSold() {}

 private:
  void EndWithoutPurchase();
  void BlockInput(bool block);

  Ref<InteractableUIElement> _element;
  bool _isSelling = false;
};
