// Rewards at the end of live events, and free season passes. They are paid as soon as the mail
// comes, and shown by the event.

#include <algorithm>

#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Leagues/CupcakeRunAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/JoinedEvent.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Social/Mail/ConsumedMail.h"
#include "Scripts/Social/Mail/MailPayload.h"
#include "Scripts/Social/MailManager.h"
#include "Scripts/Teams/Events/ChampionshipCommands.h"

namespace {

/// Players who are far behind the newest levels do not play the Cupcake Run.
bool IsNearEndOfContent() {
  constexpr int LevelsBehind = 360;
  return ThePlayer().HighestCompletedLevelId() >=
         LevelDataManager::Instance().HighestAvailableLevelId() - LevelsBehind;
}

void ApplyCupcakeLeaguePayload(const InGameMessage& mail) {
  Value payload = mail.Payload;
  std::string eventId = payload[MailPayload::EventId].ToText();
  // The bundle is not paid: it only names what the end of the league shows.
  std::string bundle = payload[MailPayload::BundleId].ToText();
  payload.Entries().Remove(MailPayload::BundleId);
  PlayerEventData* data = DataOfJoined(eventId);
  if (!IsNearEndOfContent() || (data && data->rewardClaimed)) return;
  MailManager::TryApplyBackendMailPayload(payload, ToText(mail.Type));
  const StoreItem* prize =
      bundle.empty() ? nullptr : EconomyManager::Instance().GetBundleInfo(bundle);
  if (prize) UnseenPrizes::Note(prize->Reward, "Title_End_Of_Content_League");
  int progress = data ? data->maxEventLevel : -1;
  if (data) data->rewardClaimed = true;
  PlayerEventManager::Get<LeagueEventManager>()->PlayEndSequence(
      eventId, payload[MailPayload::PartitionId].ToText(), payload[MailPayload::Rank].ToInt(),
      progress, bundle);
  AnalyticsManager::RecordLeagueEvent("reward_claimed", eventId,
                                      {.leagueProgression = progress, .rewardWon = bundle});
}

template <class League>
void ApplyCommonLeagueEventPayload(const InGameMessage& mail, const char* title) {
  const Value& payload = mail.Payload;
  LeagueReward reward{.eventId = payload[MailPayload::EventId].ToText(),
                      .partitionId = payload[MailPayload::PartitionId].ToText(),
                      .collectionPiece = payload["CollectionPiece"].ToText(),
                      .newTier = payload[MailPayload::NewTier],
                      .previousTier = payload[MailPayload::PreviousTier],
                      .partitionSize = payload["PartitionSize"]};
  const PlayerEventData* data = DataOfJoined(reward.eventId);
  if (data && data->rewardClaimed) return;
  reward.rewards = MailPayload::RewardsOf(payload);
  MailManager::TryApplyBackendMailPayload(payload, ToText(mail.Type));
  UnseenPrizes::Note(reward.rewards, title);
  PlayerEventManager::Get<League>()->PlayRewardSequence(reward);
}

/// Gives the pass as if it had been bought.
void ApplyFreeSeasonPassPayload(const InGameMessage& mail) {
  auto season = PlayerEventManager::Get<SeasonPassEventManager>();
  if (!season->CurrentEvent() || !season->CurrentEvent()->IsRunning()) return;
  MailManager::TryApplyBackendMailPayload(mail.Payload, ToText(mail.Type));
  season->OnPurchaseSuccess(false);
  ConsumedMail::Queue(SeasonPassCommands::OpenSeasonPassMainPopupController(-1, false));
}

/// Shows the reward first, then how the championship has ended.
void ApplyGuildChampionshipRewardPayload(const InGameMessage& mail) {
  const Value& payload = mail.Payload;
  if (!payload[MailPayload::BundleId].IsText()) return;
  const StoreItem* bundle =
      EconomyManager::Instance().GetBundleInfo(payload[MailPayload::BundleId].ToText());
  if (!bundle) throw std::runtime_error("there is no such bundle");
  auto best =
      DataConverter::ToObject<std::vector<GlobalEventLeaderboardEntry>>(payload["TopEntries"]);
  GlobalEventLeaderboardEntry own;
  own.UserId = payload["TeamId"].ToText();
  own.Rank = payload[MailPayload::Rank].ToInt();
  own.Score = payload["Score"].ToInt();

  MailManager::ApplyRewardMap(bundle->Reward, ToText(mail.Type), false);
  UnseenPrizes::Note(bundle->Reward, "Title_Guild_Championship");
  RewardPresentation presentation{
      .occasion = {.type = RewardType::CustomNoSecondLine,
                   .custom = Localize("Guild_Championship_Prize_Tooltip")},
      .skipTweens = true,
      .callback = [best, own] {
        ConsumedMail::Queue(ChampionshipCommands::GlobalTeamEventEndPopupCommand(best, own));
      }};
  ConsumedMail::Queue(Make<OpenProgressionBonusPopupCommand>(
      CommandQueue::CommandType::SERVER_DRIVEN_ACTION, bundle->Reward, presentation));
}

template <class Manager>
bool Exists() {
  return static_cast<bool>(PlayerEventManager::Get<Manager>());
}

/// How one kind of mail is processed.
struct Consumer {
  InGameMessageType type;
  const char* operation;       ///< for the log
  const char* missingPayload;  ///< for the log; null if no payload is needed
  bool (*canApply)();          ///< if false, the mail waits
  void (*apply)(const InGameMessage&);
};

using enum InGameMessageType;
constexpr Consumer CupcakeLeague{CupcakeLeagueReward, "ApplyCupcakeLeaguePayload",
                                 "cupcake league reward", Exists<LeagueEventManager>,
                                 ApplyCupcakeLeaguePayload};
constexpr Consumer SinglePlayerLeague{
    SinglePlayerLeagueEventReward, "ApplySinglePlayerLeagueEventPayload", nullptr,
    Exists<SinglePlayerLeagueEventManager>, [](const InGameMessage& mail) {
      ApplyCommonLeagueEventPayload<SinglePlayerLeagueEventManager>(
          mail, "Msg_Single_Player_League_Reward");
    }};
constexpr Consumer StreakLeague{
    InfiniteStreakLeagueEventReward, "ApplySinglePlayerLeagueEventPayload", nullptr,
    Exists<InfiniteStreakLeagueEventManager>, [](const InGameMessage& mail) {
      ApplyCommonLeagueEventPayload<InfiniteStreakLeagueEventManager>(
          mail, "Msg_Infinite_Streak_League_Reward");
    }};
constexpr Consumer FreeSeason{FreeSeasonPass, "ApplyFreeSeasonPassPayload",
                              "free season pass reward", Exists<SeasonPassEventManager>,
                              ApplyFreeSeasonPassPayload};
constexpr Consumer Championship{GuildChampionshipReward, "ApplyGlobalLeaderboardReward",
                                "championship league reward", [] { return true; },
                                ApplyGuildChampionshipRewardPayload};

/// The mail counts as paid even after an error, or it would come for ever.
void Apply(const Consumer& consumer, const InGameMessage& mail) {
  if (consumer.missingPayload && mail.Payload.Entries().IsEmpty())
    return DebugLog::LogError(
        Format("[MailManager] Missing payload for {0}", consumer.missingPayload));
  try {
    consumer.apply(mail);
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("{0} exception: {1}", consumer.operation, error.what()));
  }
}

/// Takes only the first mail of a kind. The back end lists the others again.
void Consume(std::vector<InGameMessage>& messages, const Consumer& consumer) {
  auto first = std::ranges::find(messages, consumer.type, &InGameMessage::Type);
  if (first == messages.end() || !consumer.canApply()) return;
  const InGameMessage mail = *first;
  std::erase_if(messages, [&](const InGameMessage& each) { return each.Type == consumer.type; });
  ConsumedMail::Pay({mail.Id}, [&] { Apply(consumer, mail); });
}

}  // namespace

void ConsumedMail::TakeEventRewards(Messages& messages) {
  Consume(messages, CupcakeLeague);
  TakeTeamEventRewards(messages);
  Consume(messages, SinglePlayerLeague);
  Consume(messages, StreakLeague);
  Consume(messages, FreeSeason);
  Consume(messages, Championship);
}
