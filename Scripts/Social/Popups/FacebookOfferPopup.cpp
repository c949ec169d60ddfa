#include "Scripts/Social/Popups/FacebookOfferPopup.h"

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

using NoticeEvent = NoticesController::FacebookNoticeEvent;

bool FacebookOfferPopup::IsOffered() const {
  return IsFeatureOn(_feature) && !EconomyManager::Instance().IsOneTimeBundleOwned(_bundleId);
}

void FacebookOfferPopup::Init() {
  Events::Raise(NoticeEvent{.Enable = false});
  if (!IsOffered()) return OnCancel();
  Prepare();
  PopupController::Init();
}

void FacebookOfferPopup::OnFacebookButton() {
  if (!IsOffered()) return OnCancel();
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  Accept();
}

void FacebookOfferPopup::OnCancel() {
  SetInteractablesEnabled(false);
  PopupController::OnCancel();
}

void FacebookOfferPopup::OnDestroyed() {
  PopupController::OnDestroyed();
  if (UIManager::Exists()) Events::Raise(NoticeEvent{.Enable = true});
}
