#include "Scripts/Social/MailManager.h"

#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Commands/CommandQueueHelpers.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/ConsumedMail.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"
#include "Scripts/Social/SocialManager.h"

MailManager& MailManager::Instance() { return GameManager::Instance()->MailManager(); }

MailManager::MailManager() {
  Events::AddListener(this, &MailManager::OnRequestsLoaded);
  Events::AddListener(this, &MailManager::OnGameRestarted);
  Events::AddListener(this, &MailManager::OnCatalogueLoaded);
  Events::AddListener(this, &MailManager::OnAuthEvent);
  Events::AddListener(this, &MailManager::OnAppEvent);
  Events::AddListener(this, &MailManager::OnNetworkStatusChanged);
  Events::AddListener(this, &MailManager::CompletePendingClaims);
  Events::AddListener(this, &MailManager::OnRecordTakenOver);
}

void MailManager::FetchMail(OnResult callback) {
  if (GameManager::IsGameOffline()) return callback(false);
  SocialManager::Instance()->FetchFriends();  // first: mail shows its senders
  FetchBackendMail(callback);
  SocialManager::Instance()->GetFacebookData(false);
  TryCreatePreRegMail();
}

void MailManager::OnGameRestarted(const ApplicationRestartEvent&) {
  Mail.clear();
  _isCatalogueAwaited = false;
}

void MailManager::OnCatalogueLoaded(const EconomyDataLoadedEvent&) {
  if (_isCatalogueAwaited) FetchBackendMail({});
}

void MailManager::OnAuthEvent(const AuthEvent& event) {
  using enum AuthEvent::Type;
  if (event.EventType == BackendAuthComplete) Mail.clear();  // it was the old account's
  if (event.EventType != BackendIdentityChange) return;
  ForgetQueuedPresents();  // queued commands are gone with the old account
  FetchBackendMail({});
  TryCreatePreRegMail();
}

void MailManager::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Open) FetchMissedMail();
}

void MailManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline) FetchMissedMail();
}

void MailManager::FetchMissedMail() {
  bool isOnMap = GameManager::Instance()->IsStartUpCompleted() && MapController::Exists() &&
                 MapController::Instance()->MapIsReady();
  if (isOnMap) FetchMail();
}

void MailManager::FetchBackendMail(OnResult callback) {
  PlayerTransactionManager::GetMessages(
      [self = Ref(this), callback, request = _lists.Ask(),
       user = AuthManager::Instance().UserId()](const TransactionResult& result) {
        if (!self || user != AuthManager::Instance().UserId()) return;
        if (!result.Success) {
          DebugLog::LogError("[MailManager] GetMessages error: " + result.DataString);
          return callback(false);
        }
        // Asks again, because what has overtaken the list can be a claim that brought none.
        if (!self->_lists.Accept(request)) return self->FetchBackendMail(callback);
        int left = self->OnBackendMailReceived(result.DataObject, callback);
        self->UpdateHudIcon();
        AnalyticsManager::RecordSocialEvent("gs_mail_received", {.inGameMailCount = left});
      });
}

MailManager::Messages MailManager::MessagesIn(const ValueMap& reply) {
  Messages messages;
  const Value* listed = reply.Find("messages");
  for (const Value& entry : listed ? listed->Items() : Value::List()) {
    try {
      auto mail = DataConverter::ToObject<InGameMessage>(entry);
      // Mail of an unknown kind waits for a newer version of the game.
      bool isKnown =
          !mail.Id.empty() && !NamesOf(mail.Type).NameOf(static_cast<int>(mail.Type)).empty();
      if (isKnown) messages.push_back(std::move(mail));
    } catch (const std::exception& error) {
      DebugLog::LogError(std::string("[MailManager] A mail cannot be read: ") + error.what());
    }
  }
  return messages;
}

std::vector<std::string> MailManager::IdsOf(const Messages& messages) {
  std::vector<std::string> ids;
  for (const InGameMessage& mail : messages) ids.push_back(mail.Id);
  return ids;
}

int MailManager::OnBackendMailReceived(const ValueMap& reply, OnResult callback) {
  Messages messages = MessagesIn(reply);
  if (PlayerPersistenceManager::IsPlayerLoaded()) {
    if (reply.Find("messages")) ClaimUnanswered(messages);
    ConsumedMail::TakeOutPaid(messages);
    TakeConsumedMail(messages);
  }
  int left = static_cast<int>(messages.size());
  CreateInboxItems(std::move(messages));
  callback(true);
  Events::Raise(MailUpdatedEvent());
  if (!PendingMailClaims::All().empty()) ThePlayer().DataSync();
  return left;
}

void MailManager::ClaimUnanswered(const Messages& listed) {
  Messages gone = _claimsUnderWay.Unanswered(IdsOf(listed));
  std::erase_if(gone, ExceedsCatalogue);
  // Each reply brings a list: what cannot be saved would be claimed again without end.
  if (!gone.empty() && ThePlayer().SavePlayerData()) Claim(gone, {});
}

void MailManager::TakeConsumedMail(Messages& messages) {
  constexpr MetaGameMode Ladders = MetaGameMode::LADDER | MetaGameMode::TLL;
  const GameManager& game = *GameManager::Instance();
  if (HasAny(game.CurrentMetaGameMode(), Ladders)) return;  // it can wait
  // After a long absence the game restarts, and drops what waits to be shown.
  if (game.IsRestarting() && game.IsStartUpCompleted()) return;
  ConsumedMail::TakeEventRewards(messages);
  Messages presents = messages;
  std::erase_if(presents, ExceedsCatalogue);
  ConsumedMail::QueuePresents(presents, _processedMessagesForCommandPurposes);
  CommandQueueHelpers::RunIfIdle();
}

void ConsumedMail::Pay(const std::vector<std::string>& mailIds, const std::function<void()>& pay) {
  if (ThePlayer().PayOnce(MailManager::Paid, mailIds, pay)) PendingMailClaims::Add(mailIds);
}

void ConsumedMail::TakeOutPaid(Messages& messages) {
  std::vector<std::string> paid;
  std::erase_if(messages, [&](const InGameMessage& mail) {
    if (PendingMailClaims::Contains(mail.Id)) return true;
    bool isPaid = ThePlayer().WasPaid(MailManager::Paid, mail.Id);
    if (isPaid) paid.push_back(mail.Id);
    return isPaid;
  });
  if (!paid.empty()) Pay(paid, {});
}

/// Claims mail after a sync, so that the back end first has the record with the reward.
void MailManager::CompletePendingClaims(const DataSyncCompleteEvent& event) {
  std::vector<std::string> mailIds = PendingMailClaims::All();
  if (!event.Success || mailIds.empty()) return;
  PlayerTransactionManager::ClaimMessages(
      mailIds, [mailIds, user = AuthManager::Instance().UserId()](const TransactionResult& result) {
        if (result.Success && user == AuthManager::Instance().UserId())
          return PendingMailClaims::Remove(mailIds);
        std::string lines;
        for (const std::string& id : mailIds) lines += id + "\n";
        DebugLog::LogError(Format("ClaimMessages failed for the following {0} mailIds: \n{1}",
                                  mailIds.size(), lines));
      });
}

/// Leaves mail unclaimed that was only paid into the lost record, so that it is paid again.
void MailManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  std::vector<std::string> unpaid = PendingMailClaims::All();
  std::erase_if(unpaid, [](const std::string& id) { return ThePlayer().WasPaid(Paid, id); });
  PendingMailClaims::Remove(unpaid);
}
