#include "Scripts/Social/Popups/FacebookConnectPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(FacebookConnectPopupController)

FacebookConnectPopupController::FacebookConnectPopupController()
    : FacebookOfferPopup(FeatureGates::FeatureType::INCENTIVIZED_FB_CONNECT,
                         Constants::IncentivizedFBConnectBundleId) {}

void FacebookConnectPopupController::Prepare() {
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(BundleId());
  _coinText->SetText(bundle
                         ? Localize("Lbl_FacebookCoins", bundle->GetBundleHardCurrencyReward(true))
                         : Localize("Lbl_Free_Coins"));
}

/// The login pays the coins.
void FacebookConnectPopupController::Accept() {
  AuthManager::Instance().FacebookLogin("FacebookConnectPopup");
  OnCancel();
}
