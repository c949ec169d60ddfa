#include "Scripts/Social/MailManager.h"

#include "Scripts/Analytics/SocialAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"

MailManager::MailManager() {
  Events::AddListener(this, &MailManager::CompletePendingClaims);
  Events::AddListener(this, &MailManager::OnAuthEvent);
}

// From the back end.

void MailManager::FetchMail(const OnFetched& callback) {
  if (!GameManager::IsGameOffline()) return FetchBackendMail(callback);
  if (callback) callback(false);
}

void MailManager::FetchBackendMail(const OnFetched& callback) {
  PlayerTransactionManager::GetMessages([self = Ref<MailManager>(this), callback,
                                         user = AuthManager::Instance().UserId()](
                                            const TransactionResult& result) {
    if (!self || user != AuthManager::Instance().UserId()) return;
    if (result.Success) {
      const Value reply = result.DataObject;
      self->OnBackendMailReceived(DataConverter::ToObject<Messages>(reply["messages"]), callback);
    } else {
      DebugLog::LogError("[MailManager] GetMessages error: " + result.DataString);
      if (callback) callback(false);
    }
  });
}

void MailManager::OnBackendMailReceived(Messages messages, const OnFetched& callback) {
  // Listed again because its claim is still on its way.
  std::erase_if(messages, [](const auto& mail) { return PendingMailClaims::Contains(mail.Id); });
  constexpr MetaGameMode Ladders = MetaGameMode::LADDER | MetaGameMode::TLL;
  if (!HasAny(GameManager::Instance()->CurrentMetaGameMode(), Ladders) &&
      PlayerPersistenceManager::Instance()->HasPlayerData()) {
    TryConsumeCupcakeLeagueMessage(messages);
    TryConsumeSinglePlayerLeagueEventReward(messages);
    TryConsumeInfiniteStreakLeagueEventReward(messages);
  }
  if (callback) callback(true);
  Events::Raise(MailUpdatedEvent());
  AnalyticsManager::RecordSocialEvent("gs_mail_received",
                                      {.inGameMailCount = static_cast<int>(messages.size())});
  if (!PendingMailClaims::All().empty()) PlayerPersistenceManager::Instance()->DataSync();
}

/// The back end must have the record with the reward before the mail goes.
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

void MailManager::OnAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange) FetchBackendMail({});
}

// The inbox.

std::optional<InboxItem> MailManager::GetAvailableMailWithLives() const {
  Ref<PlayerPersistenceManager> player = PlayerPersistenceManager::Instance();
  bool fits = _mail && !player->HasInfiniteLives() &&
              player->CurrentLives() + _mail->Lives <= player->FullLives();
  return fits ? _mail : std::nullopt;
}

void MailManager::ConsumeItem(const InboxItem& item, const std::function<void(bool)>& onResult) {
  bool isThere = std::exchange(_mail, std::nullopt).has_value();
  if (isThere) PlayerPersistenceManager::Instance()->IncreaseLife(item.Lives);
  Events::Raise(MailUpdatedEvent());
  if (onResult) onResult(isThere);
}

void MailManager::Deliver(InboxItem item) {
  _mail = item;
  Events::Raise(MailUpdatedEvent());
}
