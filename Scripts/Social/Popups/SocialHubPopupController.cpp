#include "Scripts/Social/Popups/SocialHubPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(SocialHubPopupController)

void SocialHubPopupController::Init(const std::string& context) {
  PopupController::Init();
  _context = context;
  Events::AddListener(this, &SocialHubPopupController::OnAuthEvent);
  Refresh();
}

/// Where Apple's sign-in is not offered, the template has no button for it.
void SocialHubPopupController::Refresh() {
  _fbConnectBtnText->SetTerm(AuthManager::IsLoggedInToFacebook() ? FACEBOOK_DISCONNECT
                                                                 : FACEBOOK_CONNECT);
  if (_appleConnectBtnText)
    _appleConnectBtnText->SetTerm(AuthManager::Instance().IsSignedInWithApple() ? APPLE_DISCONNECT
                                                                                : APPLE_CONNECT);
}

void SocialHubPopupController::OnFacebookButton() {
  if (AuthManager::IsLoggedInToFacebook())
    AuthManager::Instance().FacebookLogout();
  else
    AuthManager::Instance().FacebookLogin(_context);
}

/// Apple's sign-in is not offered on this platform.
void SocialHubPopupController::OnAppleButton() {}

void SocialHubPopupController::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange)
    ClosePopup();
  else
    Refresh();
}
