#include "Scripts/Store/Offers/LapsedPayerBasePopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

REGISTER(LapsedPayerBasePopupController)

namespace {

using OfferManager = LapsedPayerSaleManager;

bool IsOfferSwitchedOn() { return IsFeatureOn(FeatureGates::FeatureType::LAPSED_PAYER_SALE); }

}  // namespace

bool LapsedPayerBasePopupController::InitWithBundle(const Bundle& bundle) {
  _bundle = bundle;
  if (IsOfferSwitchedOn() &&
      (!OfferManager::BundleExpired(bundle) || OfferManager::IsLastChanceEnabled(bundle)))
    return true;
  ClosePopup();
  return false;
}

void LapsedPayerBasePopupController::StartTimer() {
  _countdown->Init({
      .TimeLeft = [this] { return OfferManager::TimeRemaining(_bundle); },
      .IsOn =
          [this] {
            return IsBuying() ||
                   (IsOfferSwitchedOn() && OfferManager::TimeRemaining(_bundle).milliseconds > 0);
          },
      .IsLastChance =
          [this] { return IsOfferSwitchedOn() && OfferManager::IsLastChanceEnabled(_bundle); },
      .OnEnded = [this] { ClosePopup(); },
  });
}
