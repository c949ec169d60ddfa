#include "Scripts/Social/Popups/FacebookLikePopupController.h"

#include <utility>

#include "Engine/App/Device.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(FacebookLikePopupController)

FacebookLikePopupController::FacebookLikePopupController()
    : FacebookOfferPopup(FeatureGates::FeatureType::INCENTIVIZED_FB_LIKE,
                         Constants::IncentivizedFBLikeBundleId) {}

void FacebookLikePopupController::Prepare() {
  Events::AddListener(this, &FacebookLikePopupController::OnAppEvent);
}

void FacebookLikePopupController::Accept() {
  EconomyManager::Instance().PurchaseBundle(BundleId(), {}, {}, true, true);
  _isRewardApplied = true;
  Device::OpenLink(ExperimentManager::Instance().FacebookPageLink());
}

void FacebookLikePopupController::OnAppEvent(const AppEvent& event) {
  if (event.EventType != AppEvent::Type::Open || !std::exchange(_isRewardApplied, false)) return;
  const StoreItem* bundle = EconomyManager::Instance().GetBundleInfo(BundleId());
  if (!bundle) return DebugLog::LogWarning("No facebook like bundle found");
  ShowPopup<ProgressionBonusPopup>(bundle->Reward);
  ClosePopup();
}
