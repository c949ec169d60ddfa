// How won levels earn badges, and badges unlock the season's levels.

#include "Scripts/Analytics/LiveEvents/SeasonPassAnalytics.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/SeasonPass/SeasonPassCommands.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"

namespace {

void QueueMainPopup(int newTier) {
  SeasonPassCommands::Queue(SeasonPassCommands::OpenSeasonPassMainPopupController(newTier, false),
                            CommandQueue::ExclusivityType::KeepNewOnly);
}

void BeginAt(int& start, int value) {
  if (start == -1) start = value;
}

}  // namespace

// The level being played.

int SeasonPassEventManager::BadgesFor(int levelId, bool isFirstAttempt) const {
  int badges = CurrentEvent()->LevelBadges.For(LevelManager::IsHardLevel(levelId), isFirstAttempt);
  auto time = CurrentDoubleBadgeEvent();
  return time ? badges * time->BadgeMultiplier : badges;
}

int SeasonPassEventManager::GetCurrentLevelEarnedBadges() const {
  if (_earnedBadges) return *_earnedBadges;  // the win may have been the season's last
  if (!IsEventActive()) return -1;
  auto level = LevelManager::Instance().CurrentLevelInfo();
  return level ? BadgesFor(level->LevelID, PlayerRecord().CurrentLevelAttempts == 1) : -1;
}

RewardMap SeasonPassEventManager::GetItemsLost() const {
  bool isAtStake = CurrentEventData() && !CurrentEvent()->IsExpired() &&
                   PlayerRecord().CurrentLevelAttempts == 1;
  return isAtStake ? RewardMap{{EXTRA_BADGE_ITEMS_ON_FIRST_ATTEMPT, 1}}
                   : BaseEventManager::GetItemsLost();
}

/// Must be called before those who count the attempts in the player's record.
void SeasonPassEventManager::OnLevelEvent(const LevelEvent& event) {
  if (MetaGameModeUtils::IsLadderEventOnScene() || !PlayerPersistenceManager::IsPlayerLoaded())
    return;
  switch (event.Type) {
    case LevelEvent::EventType::Start:
      if (PlayerRecord().CurrentLevelAttempts == 0) _currentLevelAttempts = 1;
      _currentLevelDifficulty = event.LevelDifficulty;
      _earnedBadges.reset();
      break;
    case LevelEvent::EventType::Success:
      LevelComplete(event.LevelID);
      _currentLevelAttempts = 0;
      break;
    case LevelEvent::EventType::Fail:
    case LevelEvent::EventType::Quit:
      _currentLevelAttempts = PlayerRecord().CurrentLevelAttempts + 1;
      break;
    default:
      break;
  }
}

void SeasonPassEventManager::LevelComplete(int levelId) {
  PlayerEventData* data = MutableCurrentEventData();
  if (!data || CurrentEvent()->IsExpired() || IsFeatureDisabled()) return;
  ++PlayerRecord().LevelsCompletedForSeasonPassLevel;
  auto time = CurrentDoubleBadgeEvent();
  int earned = BadgesFor(levelId, _currentLevelAttempts == 1);
  BeginAt(Session().BadgeAnimationStartValue, data->badges);
  data->badges += earned;
  AnalyticsManager::RecordSeasonPassBadgesEarned(earned, _currentLevelDifficulty,
                                                 time ? time->BadgeMultiplier : 0);
  if (data->currentLevelIndex == CurrentEvent()->LevelCount() - 1)
    data->badges = std::min(data->badges, CurrentEvent()->MegaPrize.RequiredBadges);
  Session().BadgeAnimationEndValue = data->badges;
  Session().UpdateCache();
  _undisplayedBadges = earned;
  _earnedBadges = earned;
  CheckPlayerEarnedNextLevel();
  CacheCurrentSeason();
}

// The season's levels.

int SeasonPassEventManager::GetRequiredBadgesToRankUp() const {
  return CurrentEventData()
             ? CurrentEvent()->GetRequiredBadges(CurrentEventData()->currentLevelIndex + 1)
             : 0;
}

void SeasonPassEventManager::CheckPlayerEarnedNextLevel() {
  PlayerEventData* data = MutableCurrentEventData();
  if (!data || CurrentEvent()->IsExpired()) return DebugLog::LogError("Current Event is over.");
  const SeasonPassEventConfig& season = *CurrentEvent();
  int newTier = -1;
  while (data->currentLevelIndex + 1 < season.LevelCount() &&
         data->badges >= GetRequiredBadgesToRankUp()) {
    int tierCompleted = ReachNextLevel(*data);
    if (tierCompleted != -1) newTier = tierCompleted + 1;
  }
  int toMegaPrize = season.MegaPrize.RequiredBadges;
  if (SeasonPassExtensions::IsCurrentLevelFinalLevel(*this) && season.LevelCount() > 0 &&
      data->badges >= toMegaPrize && !data->megaPrizeAvailable) {
    data->megaPrizeAvailable = true;
    QueueMainPopup(-1);
    AnalyticsManager::RecordSeasonPassMegaPrizeUnlock(toMegaPrize);
  }
  if (newTier != -1) QueueMainPopup(newTier);
}

int SeasonPassEventManager::ReachNextLevel(PlayerEventData& data) {
  const SeasonPassEventConfig& season = *CurrentEvent();
  int required = GetRequiredBadgesToRankUp();
  BeginAt(Session().LevelAnimationStartValue, data.currentLevelIndex);
  BeginAt(Session().LevelToPromoteFrom, data.currentLevelIndex);
  data.badges -= required;
  int level = Session().LevelAnimationEndValue = ++data.currentLevelIndex;
  Session().UpdateCache();
  if (level == season.LevelCount() - 1)
    AnalyticsManager::RecordSeasonPassCompleteFinalLevel(season.LevelCount());
  QueueMainPopup(-1);

  int tier = season.GetTierIndex(level);
  bool endsTier =
      tier != season.GetTierIndex(level + 1) ||
      (!season.MaxLevelNumbersPerTiers.empty() && level >= season.MaxLevelNumbersPerTiers.back());
  int tierCompleted = endsTier ? tier : -1;
  AnalyticsManager::RecordSeasonPassLevelStatus(
      {.requiredBadges = required,
       .levelCompleted = level,
       .levelStarted = level + 1,
       .unclaimedPaid = GetUnclaimedPrizeCount(CurrentEvent(), true),
       .unclaimedFree = GetUnclaimedPrizeCount(CurrentEvent(), false),
       .wins = std::exchange(PlayerRecord().LevelsCompletedForSeasonPassLevel, 0),
       .tierCompleted = tierCompleted});
  return tierCompleted;
}
