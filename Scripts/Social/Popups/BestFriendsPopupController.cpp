#include "Scripts/Social/Popups/BestFriendsPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/App/Core/DebugLog.h"

REGISTER(BestFriendsPopupController)

void BestFriendsPopupController::Init() {
  constexpr int BestFriends = 5;
  _inviteText->SetText(Localize("Msg_Invite_Facebook", BestFriends));
  PopupController::Init();
}

void BestFriendsPopupController::OnInviteButton() { DebugLog::LogWarning("Invite Friends"); }
