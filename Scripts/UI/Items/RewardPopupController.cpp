/*
 * Fills the popup's texts and item views, and reports the claim. The back button takes the same
 * way out, through Confirm.
 */
#include "Scripts/UI/Items/RewardPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(RewardPopupController)

void RewardPopupController::Init(const std::string& msgKey, const std::string& titleKey,
                                 const RewardMap& rewardMap, std::function<void()> callback) {
  PopupController::Init();
  _callback = std::move(callback);
  if (!titleKey.empty()) _headerText->SetTerm(titleKey);
  if (!msgKey.empty()) _messageText->SetTerm(msgKey);
  // Before Init the back button does nothing here.
  _handleBackButton = true;
  BundleItemComponent::InitMany(rewardMap, bundleItems, false);
}

void RewardPopupController::Confirm() {
  OnCancel();
  // Emptied before the call, so a second Confirm does not report again.
  if (auto callback = std::exchange(_callback, nullptr)) callback();
}

void RewardPopupController::HandleBackSoftButton() {
  if (_handleBackButton) Confirm();
}
