#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"

#include "Engine/Content/ContentCheck.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/Framework/EventGreetings.h"
#include "Scripts/LiveEvents/Framework/EventTraits.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeaguePopupController.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueQualificationPopupController.h"

namespace {

const ContentNeeds needs("infiniteStreakLeagueEventConfig",
                         {"PartitionSize", "Tiers", "QualificationLevelWins", "Multipliers"});

using enum InfiniteStreakLeagueAnalyticsEvent::EventType;

/// Set while a level is played. If it is set at a start, the game was closed during a level.
constexpr auto LevelRuns = PlayerKeyValue::Key::InfiniteStreakLeagueResetBeansOnRestart;

EventFamilyTraits Description() {
  using enum FeatureGates::FeatureType;
  using enum NotificationEvent::EventType;
  using enum LocalNotifType;
  return EventTraitsOf<InfiniteStreakLeagueEventConfig, InfiniteStreakLeagueEventUpdate>({
      .configKey = "infiniteStreakLeagueEventConfig",
      .feature = INFINITE_STREAK_LEAGUE_EVENT,
      .placement = NoticePlacement::HUD,
      .hubKind = EventManagerEvent::InfiniteStreakLeague,
      .notices = {{"InfiniteStreakLeagueNotice",
                   NoticesController::EventType::InfiniteStreakLeagueNotice}},
      .mode = MetaGameMode::ISL,
      .notifications =
          {.feature = INFINITE_STREAK_LEAGUE_NOTIFICATIONS,
           .announcements =
               {{{StartingNow}, InfiniteStreakLeagueEventStart, "LN_IS_League_Start_0"},
                {{EndingOneDay}, InfiniteStreakLeagueEventEnding, "LN_IS_League_Ending_0"}},
           .variants = 1},
      .sequence = CommandQueue::EventSequenceType::InfiniteStreakLeague,
      .stake = PreFailManager::ObjectiveType::InfiniteStreakLeague,
  });
}

void ForgetRunningLevel() {
  PlayerKeyValue::DeleteValue(LevelRuns);
  PlayerKeyValue::Save();
}

}  // namespace

InfiniteStreakLeagueEventManager::InfiniteStreakLeagueEventManager()
    : CommonLeaderboardEventManager(
          Description(),
          {.lastSeenLeaderboard = PlayerKeyValue::Key::InfiniteStreakLeagueLastSeenLeaderboard,
           .qualifiedConfigId = PlayerKeyValue::Key::InfiniteStreakLeagueQualifiedConfigId,
           .popup = Class::Of<InfiniteStreakLeaguePopupController>,
           .qualificationPopup = Class::Of<InfiniteStreakLeagueQualificationPopupController>,
           .qualificationTitle = "Msg_Infinite_Streak_League_Qualification_Reward"}) {
  Events::AddListener(this, &InfiniteStreakLeagueEventManager::OnLevelEvent);
  Events::AddListener(this, &InfiniteStreakLeagueEventManager::OnExitBoardSceneEvent);
  Events::AddListener(this, &InfiniteStreakLeagueEventManager::OnRecordTakenOver);
}

bool InfiniteStreakLeagueEventManager::IsProperMetaGameMode() {
  return HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::ISL);
}

bool InfiniteStreakLeagueEventManager::IsQualifiedForEvent() const {
  const PlayerEventData* data = CurrentEventData();
  return data && data->hasQualified;
}

int InfiniteStreakLeagueEventManager::GetQualificationRequired() const {
  return CurrentEvent() ? CurrentEvent()->QualificationLevelWins : 0;
}

// The streak.

int InfiniteStreakLeagueEventManager::WinsInStreak() const {
  return IsQualifiedForEvent() ? CurrentEventData()->maxEventLevel - GetQualificationRequired() : 0;
}

int InfiniteStreakLeagueEventManager::MachineIndexForLevel(int level) const {
  return std::max(0, level - GetQualificationRequired() - 1);
}

int InfiniteStreakLeagueEventManager::MachineIndex(int levelOffset) const {
  return IsQualifiedForEvent()
             ? MachineIndexForLevel(CurrentEventData()->maxEventLevel + levelOffset)
             : 0;
}

int InfiniteStreakLeagueEventManager::GetMultiplier(int levelOffset) const {
  auto event = CurrentEvent();
  if (!event) return -1;
  if (event->Multipliers.empty()) return 0;  // such a league gives no beans
  auto last = static_cast<int>(event->Multipliers.size()) - 1;
  return event->Multipliers[static_cast<std::size_t>(std::min(last, MachineIndex(levelOffset)))];
}

// The beans.

int InfiniteStreakLeagueEventManager::GetPendingScore() const {
  const PlayerEventData* data = CurrentEventData();
  return data ? data->badges : -1;
}

int InfiniteStreakLeagueEventManager::GetSubmittedScore() const {
  const PlayerEventData* data = CurrentEventData();
  if (!data) return -1;
  auto score = data->progress.find(PROGRESS_KEY);
  return score == data->progress.end() ? 0 : score->second;
}

int InfiniteStreakLeagueEventManager::ConvertMovesToScore(int moves) const {
  return IsQualifiedForEvent() ? moves * GetMultiplier(0) : 0;
}

int InfiniteStreakLeagueEventManager::GetJustCollectedScore() const {
  auto& win = PostLevelWinManager::Instance().InfiniteStreakInfo;
  if (!HasClaimedQualificationReward() || !win) return 0;
  if (win->CachedScore == 0) win->CachedScore = ConvertMovesToScore(win->RemainingMovesAmount);
  return win->CachedScore;
}

int InfiniteStreakLeagueEventManager::TakeBeansToTally() {
  int beans = GetJustCollectedScore();
  PostLevelWinManager::Instance().InfiniteStreakInfo.reset();
  return beans;
}

void InfiniteStreakLeagueEventManager::IncrementScore(int count) {
  if (PlayerEventData* data = CurrentEventData()) data->badges += count;
}

void InfiniteStreakLeagueEventManager::SubmitScore() {
  PlayerEventData* data = CurrentEventData();
  if (!data || data->badges <= 0) return;
  data->progress[PROGRESS_KEY] += data->badges;
  Record(submit_score);
  TryResetProgress(true);
}

bool InfiniteStreakLeagueEventManager::IsLossDue() const {
  const PlayerEventData* data = CurrentEventData();
  return data && data->resetMedals;
}

void InfiniteStreakLeagueEventManager::TryResetProgress(bool force) {
  PlayerEventData* data = CurrentEventData();
  if (!data || !(force || IsLossDue() || PlayerKeyValue::GetBoolValue(LevelRuns))) return;
  ForgetRunningLevel();
  HasShownPostLevelLose = data->resetMedals = false;
  data->badges = 0;
  data->maxEventLevel = data->hasQualified ? GetQualificationRequired() : 0;
  ThePlayer().DataSync();
  RaiseEventUpdate();
}

RewardMap InfiniteStreakLeagueEventManager::GetItemsLost() const {
  bool isFirstAttempt = PlayerRecord().CurrentLevelAttempts == 1;
  bool isAtRisk = GetPendingScore() > 0 && isFirstAttempt && !BaseCurrentEvent()->IsExpired();
  if (!isAtRisk) return EventFamily::GetItemsLost();
  return {{INFINITE_STREAK_LEAGUE_JELLY_BEANS, GetPendingScore()}};
}

// Levels.

void InfiniteStreakLeagueEventManager::OnLevelEvent(const LevelEvent& event) {
  using enum LevelEvent::EventType;
  if (!IsProperMetaGameMode()) return;
  if (event.Type == Start) {
    PlayerKeyValue::SetBoolValue(LevelRuns, true);
    PlayerKeyValue::Save();
  } else if (event.Type == Success) {
    ForgetRunningLevel();
    TryResetProgress(false);
  } else if (event.Type == Fail || event.Type == Quit) {
    NoteLoss();
  }
}

/// A level closed on this device must not cost the new record its beans.
void InfiniteStreakLeagueEventManager::OnRecordTakenOver(const RecordTakenOverEvent&) {
  ForgetRunningLevel();
}

void InfiniteStreakLeagueEventManager::NoteLoss() {
  if (auto& win = PostLevelWinManager::Instance().InfiniteStreakInfo) win->Cleanup();
  if (!HasClaimedQualificationReward() || WinsInStreak() < 1 || GetPendingScore() <= 0) return;
  CurrentEventData()->resetMedals = true;
  Record(lose_progress);
}

void InfiniteStreakLeagueEventManager::OnEventLevelComplete(int, int) {
  PlayerEventData* data = CurrentEventData();
  if (!data || !IsProperMetaGameMode()) return;
  ++data->maxEventLevel;
  if (data->hasQualified)
    IncrementScore(GetJustCollectedScore());
  else
    CountTowardsQualification();
  Events::AddListener(this, &InfiniteStreakLeagueEventManager::OnLevelSynced);
}

void InfiniteStreakLeagueEventManager::CountTowardsQualification() {
  PlayerEventData& data = *CurrentEventData();
  if (data.maxEventLevel >= GetQualificationRequired()) {
    data.hasQualified = true;
    ShowQualification();
  }
  RaiseEventUpdate();
}

void InfiniteStreakLeagueEventManager::ShowQualification() {
  if (!IsQualifiedForEvent()) return Invite();
  ShowQualificationPopupWithCommand(true, CommandQueue::ExclusivityType::KeepNewOnly);
}

void InfiniteStreakLeagueEventManager::OnLevelSynced(
    const LevelSuccessDataSyncCompleteEvent& event) {
  Events::RemoveListener(this, &InfiniteStreakLeagueEventManager::OnLevelSynced);
  FinishedLoadingData(event.Success);
}

// Entering the league.

void InfiniteStreakLeagueEventManager::OnEventActive() {
  if (!CurrentEventData()) Record(event_start);
  CommonLeaderboardEventManager::OnEventActive();
  if (!CurrentEventData()) return;
  // New configurations may come while the player is in a level, which is not lost.
  if (GameSceneManager::Instance()->CurrentSceneType() != SceneType::BoardScene)
    TryResetProgress(false);
  if (!HasClaimedQualificationReward()) {
    RemoveCachedLeaderboard();
    if (EventGreetings::IsDue(BaseCurrentEvent()->Id)) ShowQualification();
  }
  if (IsQualifiedForEvent() && !HasPartitionId()) SendScore();
}

void InfiniteStreakLeagueEventManager::FinishedLoadingData(bool success) {
  if (!CurrentEventData())
    return DebugLog::LogWarning(
        "[ISL] Unable to finish loading leaderboard because there is no current event data.");
  if (!success)
    return DebugLog::LogWarning(
        "[ISL] Level Success Data Sync Failed: Unable to finish loading leaderboard data.");
  if (!HasPartitionId() && !IsOffline())
    EnterPartition([this](const std::string& partitionId) { Enter(partitionId); });
  else if (HasPartitionId() && HasClaimedQualificationReward())
    GetLeaderboard();
}

void InfiniteStreakLeagueEventManager::Enter(const std::string& partitionId) {
  PlayerEventData& data = *CurrentEventData();
  if (!data.qualificationRewardClaimed) ShowQualification();
  data.progress.try_emplace(PROGRESS_KEY, 0);
  data.partitionId = partitionId;
  Events::Raise(InfiniteStreakLeagueQualificationEvent());
  Record(enter_league);
}

void InfiniteStreakLeagueEventManager::SyncLocalPlayerDataIfNeeded() {
  const CommonLeagueLeaderboardEntry* own = LocalUserData();
  if (CurrentEventData() && own && own->Score != GetSubmittedScore()) ThePlayer().DataSync();
}
