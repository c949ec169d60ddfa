// What happens when the player takes something out of the inbox.

#include <algorithm>

#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/Analytics/Social/TeamAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/TaskManager/TaskManagerEvents.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/AcceptedIds.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Lists/ListAddon.h"

namespace {

void ApplyContents(const InGameMessage& mail) {
  try {
    MailManager::TryApplyBackendMailPayload(MailPayload::AllowedIn(mail), ToText(mail.Type));
  } catch (const std::exception& error) {
    DebugLog::LogError(std::string("Exception when applying mail rewards: ") + error.what());
  }
}

/// How many more lives the player can take. Negative if they have more than fit.
int FreeLifeSlots() { return ThePlayer().FullLives() - ThePlayer().CurrentLives(); }

}  // namespace

// Lives.

bool MailManager::CanClaimLivesFromInboxItem(const InboxItem& item) const {
  int lives = item.GetMaxLives();
  return lives >= 1 && FreeLifeSlots() >= lives;
}

int MailManager::GetInboxLivesCount() const {
  return static_cast<int>(std::ranges::count_if(
      Mail, [this](const SharedInboxItem& item) { return CanClaimLivesFromInboxItem(*item); }));
}

SharedInboxItem MailManager::GetAvailableMailWithLives() const {
  if (ThePlayer().HasInfiniteLives()) return nullptr;
  auto found = std::ranges::find_if(
      Mail, [this](const SharedInboxItem& item) { return CanClaimLivesFromInboxItem(*item); });
  return found == Mail.end() ? nullptr : *found;
}

// Claiming.

void MailManager::ConsumeItem(const SharedInboxItem& item, OnResult onAnswer) {
  ++_claims;
  OnResult onResult = [self = Ref(this), onAnswer](bool isTaken) {
    if (self) --self->_claims;
    onAnswer(isTaken);
  };
  switch (item ? item->messageType() : InboxItem::MessageType::Invalid) {
    case InboxItem::MessageType::Backend:
      return ConsumeBackendMail(item, onResult);
    case InboxItem::MessageType::Facebook:
      return ConsumeFacebookItem(item, onResult);
    case InboxItem::MessageType::PreReg:
      return ConsumePreRegItem(onResult);
    case InboxItem::MessageType::Invalid:
      DebugLog::LogError("InboxItem is null or empty");
      onResult(false);
  }
}

/// Leaves out lives that the player has no room for, counting those that are being claimed.
template <class Message>
MailManager::OnResult MailManager::LimitLives(std::vector<Message>& messages, OnResult onResult) {
  int lives = std::min(static_cast<int>(messages.size()), FreeLifeSlots() - _livesUnderWay);
  messages.resize(static_cast<std::size_t>(lives));
  _livesUnderWay += lives;
  return [self = Ref(this), lives, onResult](bool isTaken) {
    if (self) self->_livesUnderWay -= lives;
    onResult(isTaken);
  };
}

void MailManager::ConsumeBackendMail(const SharedInboxItem& item, OnResult onResult) {
  int lives = item->GetMaxLives();
  bool isRoom = FreeLifeSlots() - _livesUnderWay >= lives && !ThePlayer().HasInfiniteLives();
  if (lives > 0 && !isRoom) return onResult(false);
  Messages mails;
  for (const auto* mail : item->All<InGameMailInboxMessage>())
    mails.push_back(
        {.Id = mail->Id, .Type = mail->Type, .From = mail->From, .Payload = mail->Payload});
  if (std::ranges::any_of(mails, ExceedsCatalogue))  // the catalogue has changed since
    return FetchBackendMail([onResult](bool) { onResult(false); });
  if (lives > 0) onResult = LimitLives(mails, onResult);
  Claim(mails, onResult);
}

void MailManager::Claim(const Messages& mails, OnResult onResult) {
  _claimsUnderWay.Begin(mails);
  PlayerTransactionManager::ClaimMessages(
      IdsOf(mails), [self = Ref(this), user = AuthManager::Instance().UserId(), mails, onResult,
                     request = _lists.Ask()](const TransactionResult& result) {
        if (!self) return;
        // Even without a reply, the back end may have given the mail, which older lists still have.
        bool isNews = self->_lists.Accept(request);
        if (result.Success && user == AuthManager::Instance().UserId())
          return self->OnClaimMessagesResponse(result, isNews, mails, onResult);
        self->_claimsUnderWay.Lose(IdsOf(mails));
        DebugLog::LogError(Format("Failed to claim messages: {0}", mails.size()));
        onResult(false);
      });
}

void MailManager::OnClaimMessagesResponse(const TransactionResult& result, bool isNews,
                                          const Messages& mails, OnResult onResult) {
  std::vector<std::string> accepted = AcceptedIds(result, IdsOf(mails));
  Messages own;
  std::ranges::copy_if(mails, std::back_inserter(own), [&](const InGameMessage& mail) {
    return ListExtensions::Contains(accepted, mail.Id);
  });
  if (Pay(own))
    _claimsUnderWay.End(IdsOf(mails), accepted);
  else
    _claimsUnderWay.Lose(IdsOf(mails));
  if (isNews)
    OnBackendMailReceived(result.DataObject, onResult);
  else  // the newer list may be from before the claim
    FetchBackendMail([onResult](bool) { onResult(true); });
  int count = static_cast<int>(own.size());
  AnalyticsManager::RecordSocialEvent("gs_mail_claimed", {.inGameMailCount = count});
  if (count > 0 && mails[0].Type == InGameMessageType::TeamLife)
    AnalyticsManager::RecordTeamLivesEvent(
        {.Type = TeamLivesEvent::EventType::lives_claimed, .LivesTransactionCount = count});
}

bool MailManager::Pay(const Messages& mails) {
  if (mails.empty()) return true;
  if (std::ranges::any_of(mails, ExceedsCatalogue)) return false;
  bool isSaved = ThePlayer().PayOnce(Paid, IdsOf(mails), [&] {
    for (const InGameMessage& mail : mails) {
      if (!ThePlayer().WasPaid(Paid, mail.Id)) ApplyContents(mail);
    }
    if (ThePlayer().HasMaxLives()) ThePlayer().ClearCurrentLifeRefillClock();
  });
  // This may happen twice, but the back end lets each life be returned only once.
  for (const InGameMessage& mail : mails) {
    if (mail.Type == InGameMessageType::SendLife && !mail.From.empty())
      SocialManager::Instance()->SendInGameMailLifeRequest(mail.From,
                                                           InGameMessageType::ReplySendLife);
  }
  return isSaved;
}

void MailManager::ConsumeFacebookItem(const SharedInboxItem& item, OnResult onResult) {
  if (FreeLifeSlots() - _livesUnderWay < 1 || ThePlayer().HasInfiniteLives())
    return onResult(false);
  std::vector<std::string> ids;
  for (const auto* request : item->All<FacebookInboxMessage>()) ids.push_back(request->Id);
  onResult = LimitLives(ids, onResult);
  SocialManager::Instance()->ClaimFacebookRequests(
      ids, [onResult](const TransactionResult& result) { onResult(result.Success); });
}

// The gift for early players.

void MailManager::ConsumePreRegItem(OnResult onResult) {
  std::string quest = ExperimentManager::Instance().PreRegQuestUnlockId();
  if (!quest.empty() && !IsQuestCompleted(quest)) {
    Events::Raise(ListToolTipEvent{.TextKey = "Inbox_Pre_Register_Quest_Tooltip"});
    return onResult(false);
  }
  if (GameManager::IsGameOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    return onResult(false);
  }
  EconomyManager::Instance().PurchaseBundle(
      Constants::PreRegBundle,
      [self = Ref(this), onResult] {
        if (self) self->ShowPreRegGift(onResult);
      },
      [onResult] {
        DebugLog::LogError("Failed to apply pre-reg bundle");
        onResult(false);
      },
      true, true);
}

void MailManager::ShowPreRegGift(OnResult onResult) {
  constexpr const char* Sequence = "FTUE_PreReg";
  RemoveItems(InboxItem::MessageType::PreReg);
  Events::Raise(MailUpdatedEvent());
  auto show = [onResult] {
    bool isMapReady = GameManager::Instance()->IsStartUpCompleted() && MapController::Exists() &&
                      MapController::Instance()->MapIsReady();
    CommandQueue::Instance().AddCommand(Make<CommonSequenceCommand>(
                                            ContentManager::Instance()->GetAsset(Sequence),
                                            [] { ThePlayer().RequestCompleteFTUE(Sequence, true); },
                                            CommandQueue::CommandType::FTUE),
                                        isMapReady);
    onResult(true);
  };
  // The inbox popup waits for `onResult`, too, but has no task manager to close.
  if (!UIManager::Instance()->IsPopupActive<TaskManagerPopupController>()) return show();
  Events::Raise(CloseTaskManagerPopupEvent{.callback = show});
}
