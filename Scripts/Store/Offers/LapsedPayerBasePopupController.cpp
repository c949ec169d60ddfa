#include "Scripts/Store/Offers/LapsedPayerBasePopupController.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"

REGISTER(LapsedPayerBasePopupController)

namespace {

using OfferManager = LapsedPayerSaleManager;

bool IsOfferSwitchedOn() { return IsFeatureOn(FeatureGates::FeatureType::LAPSED_PAYER_SALE); }

}  // namespace

bool LapsedPayerBasePopupController::InitWithBundle(const Bundle& bundle) {
  _bundle = bundle;
  if (IsOfferSwitchedOn() &&
      (!OfferManager::BundleExpired(bundle) || OfferManager::IsLastChanceEnabled(bundle))) {
    Events::AddListener(this, &LapsedPayerBasePopupController::OnLatePurchase);
    return true;
  }
  ClosePopup();
  return false;
}

/// The popup would sell the bundle again.
void LapsedPayerBasePopupController::OnLatePurchase(const LatePurchaseEvent& event) {
  bool isOffered = std::ranges::count(_bundle.PriceBundleIds, event.BundleId) > 0;
  if (isOffered && event.OfferId.value_or(OfferManager::OfferId()) == OfferManager::OfferId())
    ClosePopup();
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
