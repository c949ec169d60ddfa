#include "Scripts/Social/Mail/InboxItem.h"

#include <algorithm>

#include "Engine/Text/Terms.h"
#include "Scripts/Social/Mail/MailPayload.h"

InGameMailInboxMessage::InGameMailInboxMessage(InGameMessage mail)
    : Type(mail.Type),
      From(std::move(mail.From)),
      Title(std::move(mail.Title)),
      Payload(std::move(mail.Payload)),
      FacebookId(std::move(mail.FacebookId)),
      PlayerName(std::move(mail.PlayerName)),
      PlayerIconId(std::move(mail.PlayerIconId)),
      PlayerIcon(mail.PlayerIcon) {
  Id = std::move(mail.Id);
  Message = std::move(mail.SubTitle);
}

FacebookInboxMessage::FacebookInboxMessage(const FacebookAppRequest& request)
    : From(request.Sender()) {
  Id = request.Id;
  Message = request.Message;
  if (auto payload = request.RequestData()) {
    Type = payload->Type;
    Lives = payload->Lives;
  }
}

PreRegInboxMessage::PreRegInboxMessage() { Message = Localize("Inbox_Pre_Register_Gift"); }

InboxItem::MessageType InboxItem::messageType() const {
  if (Messages.empty()) return MessageType::Invalid;
  if (First<PreRegInboxMessage>()) return MessageType::PreReg;
  return First<FacebookInboxMessage>() ? MessageType::Facebook : MessageType::Backend;
}

int InboxItem::GetMaxLives() const {
  int lives = 0;
  for (const auto* mail : All<InGameMailInboxMessage>())
    lives = std::max(lives, MailPayload::IntegerIn(mail->Payload, MailPayload::Lives).value_or(0));
  return lives;
}
