#include "Scripts/Social/Popups/ViralFriendsPopupController.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(ViralFriendsPopupController)

void ViralFriendsPopupController::Init() {
  RefreshFacebookButton();
  Events::AddListener(this, &ViralFriendsPopupController::OnAuthEvent);
  Events::AddListener(this, &ViralFriendsPopupController::OnSocialEvent);
  PopupController::Init();
}

/// After a login, the button waits for the player's data.
void ViralFriendsPopupController::RefreshFacebookButton() {
  bool isLoggedIn = AuthManager::IsLoggedInToFacebook();
  _facebookButton->SetInteractable(!isLoggedIn || SocialManager::Instance()->FacebookData);
  _facebookText->SetTerm(isLoggedIn ? "Btn_Invite_Friends" : "FB_Connect");
  if (!isLoggedIn) Events::Raise(NoticesController::FacebookNoticeEvent{.Enable = false});
}

void ViralFriendsPopupController::OnFacebookButton() {
  if (GameManager::IsGameOffline()) return GameManager::Instance()->OpenOnlineRequiredPopup();
  if (AuthManager::IsLoggedInToFacebook()) return SocialManager::Instance()->SendFacebookInvite();
  _facebookButton->SetHeld(true);
  AuthManager::Instance().FacebookLogin("InviteFriendsPopup");
}

void ViralFriendsPopupController::OnEmailButton() {
  SDKManager::Instance()->NativeShareViaEmail();
  AnalyticsManager::RecordSocialEvent("email_share_initiated", {});
}

void ViralFriendsPopupController::OnTextButton() {
  SDKManager::Instance()->NativeShareViaSMS();
  AnalyticsManager::RecordSocialEvent("sms_share_initiated", {});
}

/// The map's notice may return.
void ViralFriendsPopupController::OnDestroyed() {
  PopupController::OnDestroyed();
  if (UIManager::Exists()) Events::Raise(NoticesController::FacebookNoticeEvent{.Enable = true});
}

void ViralFriendsPopupController::OnAuthEvent(const AuthEvent& event) {
  using enum AuthEvent::Type;
  RefreshFacebookButton();
  switch (event.EventType) {
    case NetworkRequired:
    case FacebookLinkCancelled:
    case FacebookLinkFailed:
    case FacebookUnlinkSuccess:
    case FacebookUnlinkFailed:
      return _facebookButton->SetInteractable(true);
    case BackendIdentityChange:
      return OnCancel();
    case FacebookConnectBundleApplied:
      _fbConnectBundleApplied = true;
      return;
    default:
      return;
  }
}

void ViralFriendsPopupController::OnSocialEvent(const SocialEvent& event) {
  if (event.EventType == SocialEvent::Type::GameFriends) return;
  RefreshFacebookButton();
  if (std::exchange(_fbConnectBundleApplied, false) &&
      event.EventType != SocialEvent::Type::BadResponse)
    SocialManager::Instance()->SendFacebookInvite();
}
