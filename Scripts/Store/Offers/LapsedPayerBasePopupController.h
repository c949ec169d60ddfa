#pragma once

#include "Scripts/Store/Offers/LapsedPayerSaleManager.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/UI/Framework/PopupController.h"

/// What both popups of the offer for lapsed payers share: they are there only as long as the offer.
class LapsedPayerBasePopupController : public PopupController {
  FIELDS(PopupController, _countdown)

 protected:
  using Bundle = LapsedPayerSaleManager::Bundle;

  /// False, and the popup closes, when the offer is over.
  bool InitWithBundle(const Bundle& bundle);
  void StartTimer();
  const Bundle& OfferedBundle() const { return _bundle; }
  /// The popup then outlasts its offer, to show what has been bought.
  virtual bool IsBuying() const { return false; }

 private:
  Ref<OfferCountdown> _countdown;
  Bundle _bundle;
};
