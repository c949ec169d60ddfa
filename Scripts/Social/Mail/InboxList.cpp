// The items of the inbox, and their order.

#include <algorithm>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"

namespace {

using Kind = InboxItem::MessageType;
using enum InGameMessageType;

/// Whether the inbox shows the mail. Other mail is processed without the player, or waits until it
/// can be.
bool IsDisplayed(const InGameMessage& mail) {
  constexpr InGameMessageType Displayed[] = {Generic,   SendLife, ReplySendLife,     EventReward,
                                             VipReward, TeamLife, SubscriptionReward};
  return std::ranges::count(Displayed, mail.Type) > 0;
}

bool IsLife(InGameMessageType type) {
  return type == SendLife || type == ReplySendLife || type == TeamLife;
}

constexpr std::size_t LivesInARow = 4;

/// Puts messages into items: neighbours that `belongTogether` share one, but no more than four.
template <class Message>
void Group(const std::vector<Message>& messages, std::vector<SharedInboxItem>& items,
           const std::function<bool(const Message&, const Message&)>& belongTogether) {
  std::shared_ptr<InboxItem> item;
  const Message* last = nullptr;
  for (const Message& message : messages) {
    bool hasRoom = item && item->Messages.size() < LivesInARow;
    if (!hasRoom || !belongTogether(*last, message))
      items.push_back(item = std::make_shared<InboxItem>());
    item->Messages.push_back(std::make_shared<Message>(message));
    last = &message;
  }
}

}  // namespace

void MailManager::CreateInboxItems(Messages messages) {
  RemoveItems(Kind::Backend);
  _isCatalogueAwaited = std::erase_if(messages, ExceedsCatalogue) > 0;
  std::erase_if(messages, [](const InGameMessage& mail) { return !IsDisplayed(mail); });
  std::ranges::stable_sort(messages, {}, &InGameMessage::Type);
  Group<InGameMailInboxMessage>({messages.begin(), messages.end()}, Mail,
                                [](const auto& one, const auto& other) {
                                  return one.Type == other.Type && IsLife(one.Type);
                                });
  SortMailByType();
}

void MailManager::OnRequestsLoaded(const SocialEvent& event) {
  if (event.EventType == SocialEvent::Type::Requests) UpdateFacebookMail();
}

void MailManager::UpdateFacebookMail() {
  RemoveItems(Kind::Facebook);
  std::vector<FacebookInboxMessage> lives;
  for (const auto& [id, request] : SocialManager::Instance()->Requests) {
    FacebookInboxMessage message(request);
    if (message.Type != FacebookAppRequestType::Invite) lives.push_back(std::move(message));
  }
  std::ranges::stable_sort(lives, {}, &FacebookInboxMessage::Type);
  Group<FacebookInboxMessage>(
      lives, Mail, [](const auto& one, const auto& other) { return one.Type == other.Type; });
  SortMailByType();
  Events::Raise(MailUpdatedEvent());
  UpdateHudIcon();
}

void MailManager::TryCreatePreRegMail() {
  if (!PlayerPersistenceManager::IsPlayerLoaded()) return;
  bool isThere = std::ranges::count(Mail, Kind::PreReg, &InboxItem::messageType) > 0;
  if (isThere || !PlayerRecord().inventory.contains(Constants::PreRegToken) ||
      ThePlayer().HighestCompletedLevelId() < ExperimentManager::Instance().PreRegLevelUnlockId()) {
    return;
  }
  auto gift = std::make_shared<InboxItem>();
  gift->Messages.push_back(std::make_shared<PreRegInboxMessage>());
  Mail.push_back(gift);
}

void MailManager::RemoveItems(InboxItem::MessageType type) {
  std::erase_if(Mail, [type](const SharedInboxItem& item) { return item->messageType() == type; });
}

void MailManager::SortMailByType() {
  std::ranges::stable_sort(Mail, {}, [](const SharedInboxItem& item) {
    const auto* mail = item->First<InGameMailInboxMessage>();
    return std::pair(item->messageType(), mail ? mail->Type : Generic);
  });
}

void MailManager::UpdateHudIcon() const { Events::Raise(NewMailHUDEvent{.Enable = !Mail.empty()}); }
