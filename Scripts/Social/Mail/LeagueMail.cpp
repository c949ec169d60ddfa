// What a league brings at its end. It is paid as soon as the mail comes, and the league shows it.

#include <algorithm>

#include "Engine/Data/Json.h"
#include "Scripts/Analytics/CupcakeRunAnalytics.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventData.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/Mail/PendingMailClaims.h"
#include "Scripts/Social/MailManager.h"

namespace {

/// Takes all of a type out of the list and answers the first: the back end lists the others again.
std::optional<InGameMessage> TakeFirst(std::vector<InGameMessage>& messages,
                                       InGameMessageType type) {
  auto first = std::ranges::find(messages, type, &InGameMessage::Type);
  if (first == messages.end()) return std::nullopt;
  InGameMessage taken = *first;
  std::erase_if(messages, [&](const InGameMessage& mail) { return mail.Type == type; });
  return taken;
}

PlayerEventData* SavedDataOf(const std::string& eventId) {
  bool hasData = !eventId.empty() && PlayerEventData::IsInitialized(eventId);
  return hasData ? &PlayerEventData::GetEventData(eventId) : nullptr;
}

/// The record goes first: a mail that is marked as paid must have been.
void MarkAsPaid(const InGameMessage& mail) {
  PlayerPersistenceManager::Instance()->SavePlayerData();
  PendingMailClaims::Add(mail.Id);
}

void ApplyCommonLeagueEventPayload(const InGameMessage& mail, CommonLeaderboard& league) {
  const Value& payload = mail.Payload;
  LeagueReward reward{.eventId = payload[MailPayload::EventId].ToText(),
                      .partitionId = payload[MailPayload::PartitionId].ToText(),
                      .collectionPiece = payload["CollectionPiece"].ToText(),
                      .newTier = payload[MailPayload::NewTier],
                      .previousTier = payload[MailPayload::PreviousTier],
                      .partitionSize = payload["PartitionSize"]};
  const PlayerEventData* data = SavedDataOf(reward.eventId);
  if (data && data->rewardClaimed) return;
  reward.rewards = MailPayload::RewardsOf(payload);
  MailManager::TryApplyBackendMailPayload(payload, ToText(mail.Type));
  league.PlayRewardSequence(reward);
}

/// Who has fallen far behind the new levels plays no Cupcake Run.
bool IsNearEndOfContent() {
  constexpr int LevelsBehind = 360;
  return PlayerPersistenceManager::Instance()->HighestCompletedLevelId() >=
         GameManager::Instance()->LevelDataManager().HighestAvailableLevelId() - LevelsBehind;
}

void ApplyCupcakeLeaguePayload(const InGameMessage& mail) {
  Value payload = mail.Payload;
  std::string eventId = payload[MailPayload::EventId].ToText();
  // It only names what the end of the league shows.
  std::string bundle = payload["BundleId"].ToText();
  payload.Entries().Remove("BundleId");
  PlayerEventData* data = SavedDataOf(eventId);
  if (!IsNearEndOfContent() || (data && data->rewardClaimed)) return;
  MailManager::TryApplyBackendMailPayload(payload, ToText(mail.Type));
  int progress = data ? data->maxEventLevel : -1;
  if (data) data->rewardClaimed = true;
  PlayerEventManager::Get<LeagueEventManager>()->PlayEndSequence(
      eventId, payload[MailPayload::PartitionId].ToText(), payload[MailPayload::Rank].ToInt(),
      progress, bundle);
  AnalyticsManager::RecordLeagueEvent("reward_claimed", eventId,
                                      {.leagueProgression = progress, .rewardWon = bundle});
}

/// A mail that cannot be applied is claimed all the same, or it would come for ever.
void Apply(const InGameMessage& mail, const char* operation, const std::function<void()>& apply) {
  try {
    apply();
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("{0} exception: {1}", operation, error.what()));
  }
  MarkAsPaid(mail);
}

template <class League>
void TryConsumeLeagueReward(std::vector<InGameMessage>& messages, InGameMessageType type) {
  Ref<League> league = PlayerEventManager::Get<League>();
  if (!league) return;
  if (auto mail = TakeFirst(messages, type)) {
    Apply(*mail, "ApplySinglePlayerLeagueEventPayload",
          [&] { ApplyCommonLeagueEventPayload(*mail, *league); });
  }
}

}  // namespace

void MailManager::TryConsumeCupcakeLeagueMessage(Messages& messages) {
  auto mail = TakeFirst(messages, InGameMessageType::CupcakeLeagueReward);
  if (!mail) return;
  if (mail->Payload.Entries().IsEmpty())
    return DebugLog::LogError("[MailManager] Missing payload for cupcake league reward");
  Apply(*mail, "ApplyCupcakeLeaguePayload", [&] { ApplyCupcakeLeaguePayload(*mail); });
}

void MailManager::TryConsumeSinglePlayerLeagueEventReward(Messages& messages) {
  TryConsumeLeagueReward<SinglePlayerLeagueEventManager>(
      messages, InGameMessageType::SinglePlayerLeagueEventReward);
}

void MailManager::TryConsumeInfiniteStreakLeagueEventReward(Messages& messages) {
  TryConsumeLeagueReward<InfiniteStreakLeagueEventManager>(
      messages, InGameMessageType::InfiniteStreakLeagueEventReward);
}
