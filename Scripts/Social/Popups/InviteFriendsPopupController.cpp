#include "Scripts/Social/Popups/InviteFriendsPopupController.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(InviteFriendsPopupController)

void InviteFriendsPopupController::OnFacebookButton() {
  AuthManager::Instance().FacebookLogin("InviteFriendsPopup");
  OnCancel();
}
