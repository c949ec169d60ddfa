#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"

#include <algorithm>

#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/EventContextInfo.h"
#include "Scripts/Analytics/Leagues/SinglePlayerLeagueAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeaguePopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueQualificationPopupController.h"
#include "Scripts/LiveEvents/Framework/BonusObjectives.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"

namespace {

/// Stored in the event's progress once the player has been invited.
constexpr const char* Started = "started";

int PlayerTier() { return PlayerEventManager::Instance()->LeagueTier; }

}  // namespace

namespace {

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<SinglePlayerLeagueEventConfig, SinglePlayerLeagueEventUpdate>({
      .configKey = "collectionLeagueEventConfig",
      .feature = SINGLE_PLAYER_LEAGUE_EVENT,
      .placement = NoticePlacement::HUD,
      .hubKind = EventManagerEvent::BakeOffLeague,
      .notices = {{"SinglePlayerLeagueNotice",
                   NoticesController::EventType::SinglePlayerLeagueEventNotice}},
      .mode = MetaGameMode::SPL,
      .notifications =
          {.feature = SINGLE_PLAYER_LEAGUE_NOTIFICATIONS,
           .announcements =
               {{{StartingNow}, SinglePlayerLeagueEventStart, "LN_1P_League_Start_0"},
                {{EndingOneDay}, SinglePlayerLeagueEventEnding, "LN_1P_League_Ending_0"}},
           .variants = 1},
      .sceneKind = LiveOpsEventType::SinglePlayerLeague,
      .sequence = CommandQueue::EventSequenceType::Collection,
      .stake = PreFailManager::ObjectiveType::Collection,
  });
}

}  // namespace

SinglePlayerLeagueEventManager::SinglePlayerLeagueEventManager()
    : CommonLeaderboardEventManager(
          Description(),
          {.lastSeenLeaderboard = PlayerKeyValue::Key::SinglePlayerLeagueLastSeenLeaderboard,
           .qualifiedConfigId = PlayerKeyValue::Key::SinglePlayerLeagueQualifiedConfigId,
           .popup = Class::Of<SinglePlayerLeaguePopupController>,
           .qualificationPopup = Class::Of<SinglePlayerLeagueQualificationPopupController>,
           .qualificationTitle = "Msg_Single_Player_League_Qualification_Reward"}) {
  Events::AddListener(this, &SinglePlayerLeagueEventManager::OnLevelEvent);
  Events::AddListener(this, &SinglePlayerLeagueEventManager::OnCollectEvent);
}

std::string SinglePlayerLeagueEventManager::GetCollectionPiece() const {
  return SinglePlayerLeagueHelpers::GetCollectionPiece(CurrentEvent().get());
}

int SinglePlayerLeagueEventManager::GetQualificationRequired() const {
  return SinglePlayerLeagueHelpers::GetQualificationPiecesRequired(CurrentEvent().get());
}

bool SinglePlayerLeagueEventManager::IsQualifiedForEvent() const {
  const PlayerEventData* data = CurrentEventData();
  return data && data->maxEventLevel >= GetQualificationRequired();
}

NoticePlacement SinglePlayerLeagueEventManager::GetNoticePlacement() const {
  return BaseCurrentEvent() ? NoticePlacement::EventManager : NoticePlacement::HUD;
}

std::string SinglePlayerLeagueEventManager::AnalyticsContext() const {
  return "M" + EventContextInfo::Digit(CurrentEvent()->EventVariant) +
         EventContextInfo::Digit(PlayerEventManager::Instance()->LeagueTier);
}

std::string SinglePlayerLeagueEventManager::GetRewardBundleId() const {
  std::vector<std::string> rewards = GetCurrentTierRankedRewards();
  int rank = IsFeatureDisabled() ? 0 : GetLocalPlayerRank();
  return rank >= 1 && rank <= std::ssize(rewards) ? rewards[rank - 1] : "";
}

// Collecting.

bool SinglePlayerLeagueEventManager::IsCounting() const {
  return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::SPL) && IsEventActive() &&
         !IsFeatureDisabled();
}

void SinglePlayerLeagueEventManager::OnLevelEvent(const LevelEvent& event) {
  using enum LevelEvent::EventType;
  if (!IsCounting()) return;
  if (event.Type == Start || event.Type == Fail || event.Type == Quit) _collectedPieces = 0;
  bool isBonus = event.Type == BonusPlaced && !event.BonusTypes.empty();
  if (!isBonus) return;
  std::string objective = BonusObjectives::NameOf(event.BonusTypes[0]);
  if (!objective.empty() && objective == GetCollectionPiece()) ++_collectedPieces;
}

void SinglePlayerLeagueEventManager::OnCollectEvent(const CollectEvent& event) {
  if (IsCounting() && !BonusObjectives::IsBonus(event.Name) && event.Name == GetCollectionPiece())
    ++_collectedPieces;
}

RewardMap SinglePlayerLeagueEventManager::GetItemsLost() const {
  if (!CurrentEventData() || _collectedPieces == 0) return EventFamily::GetItemsLost();
  return {{GetCollectionPiece(), _collectedPieces}};
}

void SinglePlayerLeagueEventManager::OnEventLevelComplete(int, int) {
  if (MetaGameModeUtils::IsLadderEventOnScene()) _collectedPieces = 0;
  PlayerEventData* data = CurrentEventData();
  if (!data) return;
  if (auto score = data->progress.find(GetCollectionPiece()); score != data->progress.end()) {
    score->second += _collectedPieces;
  } else {
    int required = GetQualificationRequired();
    data->maxEventLevel = std::min(std::max(0, data->maxEventLevel + _collectedPieces), required);
    if (data->maxEventLevel >= required) data->hasQualified = true;
    RaiseEventUpdate();
  }
  Events::AddListener(this, &SinglePlayerLeagueEventManager::OnLevelSynced);
}

void SinglePlayerLeagueEventManager::OnLevelSynced(const LevelSuccessDataSyncCompleteEvent& event) {
  Events::RemoveListener(this, &SinglePlayerLeagueEventManager::OnLevelSynced);
  FinishedLoadingData(event.Success);
}

void SinglePlayerLeagueEventManager::SyncLocalPlayerDataIfNeeded() {
  const PlayerEventData* data = CurrentEventData();
  const CommonLeagueLeaderboardEntry* own = LocalUserData();
  if (!data || !own) return;
  auto score = data->progress.find(GetCollectionPiece());
  if (score != data->progress.end() && score->second != own->Score) ThePlayer().DataSync();
}

// Entering the league.

void SinglePlayerLeagueEventManager::FinishedLoadingData(bool) {
  const PlayerEventData* data = CurrentEventData();
  if (!data) return;
  bool isQualifying = !data->progress.contains(GetCollectionPiece());
  if (isQualifying && IsQualifiedForEvent() && !HasPartitionId() && !IsOffline())
    EnterPartition([this](const std::string& partitionId) { Enter(partitionId); });
  else if (HasPartitionId() && HasClaimedQualificationReward())
    GetLeaderboard();
}

/// The pieces that qualified the player are their first score.
void SinglePlayerLeagueEventManager::Enter(const std::string& partitionId) {
  PlayerEventData& data = *CurrentEventData();
  ShowQualificationPopupWithCommand(true, CommandQueue::ExclusivityType::KeepNewOnly);
  data.progress[GetCollectionPiece()] = data.maxEventLevel;
  data.partitionId = partitionId;
  Events::Raise(SinglePlayerLeagueQualificationEvent());
  AnalyticsManager::RecordSinglePlayerLeagueEvent({
      .Type = SinglePlayerLeagueEvent::EventType::enter_league,
      .LeagueId = BaseCurrentEvent()->Id,
      .PartitionId = partitionId,
      .PlayerTier = PlayerTier(),
  });
}

void SinglePlayerLeagueEventManager::OnEventActive() {
  CommonLeaderboardEventManager::OnEventActive();
  PlayerEventData* data = CurrentEventData();
  if (!data) return;
  if (IsQualifiedForEvent() && !HasPartitionId()) SendScore();
  if (HasPartitionId() && !HasClaimedQualificationReward() &&
      EventGreetings::IsDue(BaseCurrentEvent()->Id))
    ShowQualificationPopupWithCommand(true, CommandQueue::ExclusivityType::KeepNewOnly);
  if (data->progress.contains(Started)) return;
  RemoveCachedLeaderboard();
  Invite();
}

void SinglePlayerLeagueEventManager::OnInvited() {
  PlayerEventData* data = CurrentEventData();
  if (!data || !data->progress.try_emplace(Started, 0).second) return;
  AnalyticsManager::RecordSinglePlayerLeagueEvent({
      .LeagueId = BaseCurrentEvent()->Id,
      .PlayerTier = PlayerTier(),
      .CollectionPiece = GetCollectionPiece(),
      .QualificationPiecesRequired = GetQualificationRequired(),
  });
}

// The end.

void SinglePlayerLeagueEventManager::OnEventComplete() {
  SinglePlayerLeagueEvent record{
      .Type = SinglePlayerLeagueEvent::EventType::complete_league,
      .LeagueId = BaseCurrentEvent()->Id,
      .PartitionId = HasPartitionId() ? *CurrentEventData()->partitionId : "",
      .PlayerRank = GetLocalPlayerRank(),
      .PlayerTier = PlayerTier(),
  };
  CommonLeaderboardEventManager::OnEventComplete();
  _collectedPieces = 0;
  AnalyticsManager::RecordSinglePlayerLeagueEvent(record);
}

Owner<AbstractCommand> SinglePlayerLeagueEventManager::MakeRewardCommand(const RewardMap& rewards,
                                                                         const LeagueResult&) {
  return Make<OpenProgressionBonusPopupCommand>(
      CommandQueue::CommandType::USER_DRIVEN_HIGH_PRIORITY, rewards,
      RewardPresentation{
          .occasion = {RewardType::Custom, 0, Localize("Msg_Single_Player_League_Reward")},
          .skipTweens = true});
}

void SinglePlayerLeagueEventManager::OnResultKnown(const LeagueResult& result) {
  AnalyticsManager::RecordSinglePlayerLeagueEvent({
      .Type = SinglePlayerLeagueEvent::EventType::reward_claimed,
      .LeagueId = result.eventId,
      .PartitionId = result.partitionId,
      .PlayerRank = result.rank,
      .PlayerTier = result.newTier,
  });
}
