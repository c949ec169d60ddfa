#include "Scripts/Board/Session/LevelStart.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Analytics/Level/TuningAnalytics.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"

namespace {

/// Empty if the level does not count for an event of this family.
template <class Family>
std::string EventIdIn(MetaGameMode flag) {
  Ref<Family> family = PlayerEventManager::Get<Family>();
  bool counts = HasAny(MetaGameModeUtils::CurrentMode(), flag) && family && family->CurrentEvent();
  return counts ? family->CurrentEvent()->Id : "";
}

LevelEvent StartEventOf(const SingleLevelProfile& level) {
  int difficulty = LevelManager::Instance().AllLevelInfos()->OverallDifficulty;
  return {.Type = LevelEvent::EventType::Start,
          .LevelID = level.LevelID,
          .MovesRemaining = level.Moves,
          .MetaGameMode = MetaGameModeUtils::CurrentMode(),
          .LeagueId = EventIdIn<LeagueEventManager>(MetaGameMode::LEAGUE),
          .ProgressEventId = EventIdIn<ProgressEventManager>(MetaGameMode::PROGRESS),
          .LadderEventId = EventIdIn<LadderEventManager>(MetaGameMode::LADDER),
          .TenLayerLadderEventId = EventIdIn<TenLayerLadderEventManager>(MetaGameMode::TLL),
          .LeagueLevelDisplayId = ThePlayer().NextLeagueLevelDisplayId(),
          .LevelDifficulty = ToText(static_cast<DifficultyVariations>(difficulty)),
          .LevelGameMode = ToText(level.GameType),
          .AppliedMoveDelta = level.AppliedMoveDelta,
          .Variant = ToText(level.Variant)};
}

}  // namespace

void LevelStart::Announce(const SingleLevelProfile& level,
                          const std::vector<LevelEvent>& eventsAfterStart) {
  Events::Raise(StartEventOf(level));
  for (const LevelEvent& event : eventsAfterStart) Events::Raise(event);

  std::string attempt = CurrentLevelAttemptId();
  AnalyticsManager::RecordLevelStartColorWeights(attempt, level.FirstBoard().ColorWeights);
  if (!GameManager::Instance()->IsStartUpCompleted()) {
    AnalyticsManager::RecordEvent(AnalyticsEventType::title_screen_prelevel_start,
                                  {{"level_attempt_id", attempt}});
  }
  if (AudioManager::Exists())
    AudioManager::Instance()->GlobalMusicPlayer()->PlayModeSpecificMusic();
}
