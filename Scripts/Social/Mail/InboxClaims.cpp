// What happens when the player takes something out of his inbox.

#include <algorithm>

#include "Scripts/Analytics/SocialAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/QuestGraph/TaskManagerEvents.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/AcceptedIds.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Social/SocialManager.h"
#include "Scripts/UI/Kit/ListAddon.h"

namespace {

PlayerPersistenceManager& Player() { return *PlayerPersistenceManager::Instance(); }

/// How many more lives the player can take; negative when he has more than he can hold.
int FreeLifeSlots() { return Player().FullLives() - Player().CurrentLives(); }

std::vector<std::string> FirstIds(const InboxItem& item, int count) {
  std::vector<std::string> ids;
  for (const auto& message : item.Messages) {
    if (std::ssize(ids) < count) ids.push_back(message->Id);
  }
  return ids;
}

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
  if (Player().HasInfiniteLives()) return nullptr;
  auto found = std::ranges::find_if(
      Mail, [this](const SharedInboxItem& item) { return CanClaimLivesFromInboxItem(*item); });
  return found == Mail.end() ? nullptr : *found;
}

// Claiming.

void MailManager::ConsumeItem(const SharedInboxItem& item, OnResult onResult) {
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

void MailManager::ConsumeBackendMail(const SharedInboxItem& item, OnResult onResult) {
  int lives = item->GetMaxLives(), free = FreeLifeSlots();
  if (lives > 0 && (free < lives || Player().HasInfiniteLives())) return onResult(false);
  std::vector<std::string> mailIds =
      FirstIds(*item, lives > 0 ? free : static_cast<int>(item->Messages.size()));
  PlayerTransactionManager::ClaimMessages(
      mailIds, [self = Ref(this), user = AuthManager::Instance().UserId(), item, mailIds,
                onResult](const TransactionResult& result) {
        if (!self || user != AuthManager::Instance().UserId()) return;
        if (!result.Success) {
          DebugLog::LogError(Format("Failed to claim messages: {0}", mailIds.size()));
          return onResult(false);
        }
        self->OnClaimMessagesResponse(*item, AcceptedIds(result, mailIds));
        self->OnBackendMailReceived(result.DataObject, onResult);
      });
}

void MailManager::OnClaimMessagesResponse(const InboxItem& item,
                                          const std::vector<std::string>& claimedIds) {
  for (const auto* mail : item.All<InGameMailInboxMessage>()) {
    if (!ListExtensions::Contains(claimedIds, mail->Id)) continue;
    try {
      TryApplyBackendMailPayload(mail->Payload, ToText(mail->Type));
    } catch (const std::exception& error) {
      DebugLog::LogError(std::string("Exception when applying mail rewards: ") + error.what());
    }
    if (mail->Type == InGameMessageType::SendLife)
      SocialManager::Instance()->SendInGameMailLifeRequest(mail->From,
                                                           InGameMessageType::ReplySendLife);
  }
  if (Player().HasMaxLives()) Player().ClearCurrentLifeRefillClock();
  AnalyticsManager::RecordSocialEvent("gs_mail_claimed",
                                      {.inGameMailCount = static_cast<int>(claimedIds.size())});
}

void MailManager::ConsumeFacebookItem(const SharedInboxItem& item, OnResult onResult) {
  if (FreeLifeSlots() < 1 || Player().HasInfiniteLives()) return onResult(false);
  std::vector<std::string> ids = FirstIds(*item, FreeLifeSlots());
  SocialManager::Instance()->ClaimFacebookRequests(
      ids, [onResult, count = ids.size()](const TransactionResult& result) {
        if (!result.Success) DebugLog::LogError(Format("Failed to claim requests: {0}", count));
        onResult(result.Success);
      });
}

// The gift.

void MailManager::ConsumePreRegItem(OnResult onResult) {
  std::string quest = ExperimentManager::Instance().PreRegQuestUnlockId();
  if (!quest.empty() && !ListExtensions::Contains(Player().PlayerData().completedQuests, quest)) {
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
  CloseTaskManagerPopupEvent request;
  request.callback = [onResult] {
    bool isMapReady = GameManager::Instance()->IsStartUpCompleted() && MapController::Exists() &&
                      MapController::Instance()->MapIsReady();
    GameManager::Instance()->Commands().AddCommand(
        Make<CommonSequenceCommand>(
            ContentManager::Instance()->GetAsset(Sequence),
            [] { Player().RequestCompleteFTUE(Sequence, true); }, CommandQueue::CommandType::FTUE),
        isMapReady);
    onResult(true);
  };
  Events::Raise(request);
}
