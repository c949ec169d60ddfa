#include "Scripts/Social/Popups/InviteFriendsNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Popups/InviteFriendsPopupController.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"

REGISTER(InviteFriendsNotice)

void InviteFriendsNotice::OnButtonPressed() {
  AudioManager::Instance()->PlaySound(AudioIdentifier::BUTTON_CLICK);
  if (AuthManager::IsLoggedInToFacebook())
    SocialManager::Instance()->SendFacebookInvite();
  else
    ShowPopup<InviteFriendsPopupController>();
}
