#include "Scripts/Social/Inbox/MailCard.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Markup.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Social/FriendsPage/FriendLooks.h"
#include "Scripts/Social/Mail/InboxItem.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/Mail/Senders.h"

REGISTER(MailCard)

namespace {

bool BringsSomething(const InGameMailInboxMessage* mail) {
  return !mail || !mail->Payload[MailPayload::BundleId].IsNone() ||
         !mail->Payload[MailPayload::RewardMap].IsNone();
}

}  // namespace

void MailCard::Show(const InboxItem& item) {
  std::string title = Senders::TitleOf(item);
  bool isLife = !title.empty();
  _buttonIcon->SetActive(isLife);
  if (isLife)
    ShowLives(item, title);
  else
    ShowMail(item);
}

/// Mail of teams has no message, so the template's text stays.
void MailCard::ShowLives(const InboxItem& item, const std::string& title) {
  _titleText->SetText(title);
  const auto& messages = item.Messages;
  const auto* mail = item.First<InGameMailInboxMessage>();
  if (!mail || mail->Type != InGameMessageType::TeamLife)
    _messageText->SetText(Literally(messages[0]->Message));

  _singleFrame->SetActive(messages.size() == 1);
  if (messages.size() == 1)
    return Senders::GetPicture(*messages[0], FriendLooks::ShowIn(_singlePortrait));
  for (std::size_t i = 0; i < std::min(messages.size(), _multiPortraits.size()); ++i) {
    _multiFrames[i]->SetActive(true);
    Senders::GetPicture(*messages[i], FriendLooks::ShowIn(_multiPortraits[i]));
  }
}

void MailCard::ShowMail(const InboxItem& item) {
  const auto* mail = item.First<InGameMailInboxMessage>();
  const std::string& message = item.Messages[0]->Message;
  _mailIcon->SetActive(!BringsSomething(mail));
  _giftIcon->SetActive(BringsSomething(mail));
  if (!BringsSomething(mail)) _buttonText->SetTerm("Btn_Okay");
  if (!mail) {
    _titleText->SetText(message);
    return _messageText->SetTerm("Inbox_Pre_Register_Message");
  }
  bool areKeys = mail->Type != InGameMessageType::Generic;
  _titleText->SetText(areKeys ? Localize(mail->Title) : mail->Title);
  _messageText->SetText(areKeys ? Localize(message) : message);
}
