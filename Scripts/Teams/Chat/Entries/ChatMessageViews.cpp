#include "Scripts/Teams/Chat/Entries/ChatMessageViews.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Markup.h"
#include "Scripts/Teams/Chat/ChatEvents.h"
#include "Scripts/Teams/Chat/Entries/Teammate.h"
#include "Scripts/Teams/Kit/TeamMemberFace.h"
#include "Scripts/Teams/Popup/GuildSystemMessageEvent.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Scripts/UI/Kit/TimeLapsedText.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

REGISTER(ChatMessageView)
REGISTER(GuildChatPlayerListComponent)
REGISTER(GuildChatTeamListComponent)

constexpr float SecondsToThanks = 1;

void ChatMessageView::Init(const ChatUIItem& uiItem, bool expandIn) {
  const TeamChatMessageData& message = uiItem.ChatData;
  ShowSender(message.Sender);
  _messageText->SetText(Literally(message.Text));
  TimeLapsedText::Show(_timeText, message.TimestampMillis);
  if (expandIn) DelayExpand();
  ComponentController::Init();
}

void GuildChatPlayerListComponent::ShowSender(const TeamMessageSender&) { Face()->ShowPlayer(); }

void GuildChatTeamListComponent::Init(const ChatUIItem& uiItem, bool expandIn) {
  _chatMessageData = uiItem.ChatData;
  ChatMessageView::Init(uiItem, expandIn);
}

/// Shows the member's present look, or the old one of a member who has left.
void GuildChatTeamListComponent::ShowSender(const TeamMessageSender& sender) {
  const TeamMemberProfile* member = Teammate::Find(sender.UserId);
  TeamPlayerLook look = member ? *member : static_cast<const TeamPlayerLook&>(sender);
  if (!member) look.PremiumBakingPassExpirationTimeMs = 0;
  Face()->Show(look, sender.UserId);
}

void GuildChatTeamListComponent::OnPortraitPressed() {
  Teammate::OpenProfile(_chatMessageData.Sender.UserId);
}

void GuildChatTeamListComponent::OnInfoPressed() {
  AskBeforeHarm("Msg_Report_Chat_Confirmation", "Title_Report_Chat", Bind([this] { Report(); }),
                Object()->GetAbove<PopupController>());
}

void GuildChatTeamListComponent::Report() {
  if (!_chatMessageData.MessageId.empty())
    TeamManager::Instance().ReportTeamMessage(_chatMessageData.MessageId);
  DelayCollapse([message = _chatMessageData] {
    GuildChatReportedEvent reported;
    reported.ReportedMessage = message;
    Events::Raise(reported);
  });
  GuildSystemMessageEvent::Show("Msg_Chat_Reported", SecondsToThanks);
}
