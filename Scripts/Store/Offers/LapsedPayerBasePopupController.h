#pragma once

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/UI/Framework/PopupController.h"

struct LatePurchaseEvent;

/// Base of the two popups of the offer for lapsed payers. They close when the offer ends.
class LapsedPayerBasePopupController : public PopupController {
  FIELDS(PopupController, _countdown)

 protected:
  using Bundle = LapsedPayerSaleManager::Bundle;

  /// Closes the popup and returns false if the offer is over.
  bool InitWithBundle(const Bundle& bundle);
  void StartTimer();
  const Bundle& OfferedBundle() const { return _bundle; }
  /// While true, the popup stays open after the offer's end.
  virtual bool IsBuying() const { return false; }

 private:
  void OnLatePurchase(const LatePurchaseEvent& event);

  Ref<OfferCountdown> _countdown;
  Bundle _bundle;
};
