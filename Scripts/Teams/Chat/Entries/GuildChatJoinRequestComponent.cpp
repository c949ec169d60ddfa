#include "Scripts/Teams/Chat/Entries/GuildChatJoinRequestComponent.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Teams/Chat/ChatEvents.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Screens/GuildAboutPlayerPopupController.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Profile/PlayerUtils.h"

REGISTER(GuildChatJoinRequestComponent)

void GuildChatJoinRequestComponent::Init(const ChatUIItem& uiItem, bool expandIn) {
  _memberId = uiItem.UserId;
  _memberProfile = uiItem.JoinRequest;
  _face->Show(_memberProfile);
  _messageText->SetText(
      Localize("Msg_Player_Join_Request", PlayerUtils::NameInText(_memberProfile.PlayerName)));
  if (expandIn) DelayExpand();
  ComponentController::Init();
}

void GuildChatJoinRequestComponent::OnPortraitPressed() {
  ShowPopup<GuildAboutPlayerPopupController>(_memberId, _memberProfile, true);
}

void GuildChatJoinRequestComponent::OnAcceptPressed() {
  const auto& team = TeamManager::Instance().TeamData();
  if (team && team->IsFull)
    GuildSystemMessageEvent::Show("Msg_Team_Event_Task_Error_TeamFull");
  else
    Answer(true);
}

/// The request leaves the list at once. If the answer is lost, it returns with the next team data.
void GuildChatJoinRequestComponent::Answer(bool accepts) {
  SetInteractablesEnabled(false);
  if (const auto& team = TeamManager::Instance().TeamData()) team->PendingMembers.erase(_memberId);
  Events::Raise(GuildChatUpdatedEvent{.View = this});
  TeamManager::Instance().JoinTeamResponse(JoinTeamResponse(_memberId, accepts));
}
