#include "Scripts/App/Modes/InMode.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {
namespace {

template <class Family>
bool IsActive() {
  Ref<Family> family = PlayerEventManager::Get<Family>();
  return family && family->IsEventActive();
}

}  // namespace

MetaGameMode CurrentMode() {
  return GameManager::Exists() ? GameManager::Instance()->CurrentMetaGameMode() : DEFAULT;
}

bool ShouldCakeDecoratorEventBeActive() {
  const CakeDecoratorEventManager& cakes = GameManager::Instance()->CakeDecoratorEventManager();
  return CakeDecoratorEventManager::SceneIsLoaded() ||
         (cakes.IsEventActive() && cakes.IsCurrentEventUnlocked() && !cakes.EventCompleted());
}

namespace {

/// None when no event is active that gives lives without end.
MetaGameMode UnlimitedLivesMode() {
  if (!IsActive<UnlimitedEventManager>()) return {};
  Ref<UnlimitedEventManager> family = PlayerEventManager::Get<UnlimitedEventManager>();
  bool isForAds =
      family->CurrentEvent()->IsAdReward && !family->GetAdsCurrentlyDisabledForSpender();
  return isForAds ? UA : UC;
}

MetaGameMode ModeBesideLevels() {
  Ref<ProgressEventManager> progress = PlayerEventManager::Get<ProgressEventManager>();
  const std::pair<MetaGameMode, bool> flags[] = {
      {PROGRESS, IsActive<ProgressEventManager>() && !progress->HasPlayerCompletedEvent()},
      {HOT_STREAK, IsActive<HotStreakEventManager>()},
      {TE, IsActive<TeamEventManager>()},
      {SPL, IsActive<SinglePlayerLeagueEventManager>()},
      {BP, IsActive<SeasonPassEventManager>()},
      {GTE, IsActive<TeamGlobalLeaderboardEventManager>()},
      {FTT, IsActive<FirstTryTreasuresEventManager>()},
      {ISL, IsActive<InfiniteStreakLeagueEventManager>()},
      {CD, ShouldCakeDecoratorEventBeActive()},
  };
  bool isInLeague = IsActive<LeagueEventManager>() && AreAllLevelsCompleted();
  MetaGameMode mode = (isInLeague ? LEAGUE : DEFAULT) | UnlimitedLivesMode();
  for (const auto& [flag, isSet] : flags) {
    if (isSet) mode |= flag;
  }
  return mode;
}

/// The scene of a ladder stands for itself.
MetaGameMode ModeNow() {
  if (RegionSectorManager::Exists() && RegionSectorManager::Instance()->IsEventSceneLoaded()) {
    const std::string& scene = RegionSectorManager::Instance()->EventSceneName();
    for (const Ref<ILadderEventManager>& ladder : ILadderEventManager::All()) {
      if (ladder->SceneName() == scene) return ladder->Mode();
    }
  }
  return ModeBesideLevels();
}

}  // namespace

void RefreshMetaGameMode() {
  if (GameManager::Exists())
    GameManager::Instance()->SetCurrentMetaGameMode(ModeNow());
  else
    DebugLog::LogError("Refreshing meta mode before GameManager instance is loaded");
}

}  // namespace MetaGameModeUtils
