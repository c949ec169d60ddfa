#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Ladders/ILadderEventManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"

using enum MetaGameMode;

namespace MetaGameModeUtils {

MetaGameMode CurrentMode() {
  return GameManager::Exists() ? GameManager::Instance()->CurrentMetaGameMode() : DEFAULT;
}

bool ShouldCakeDecoratorEventBeActive() {
  const CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
  return CakeDecoratorEventManager::SceneIsLoaded() ||
         (cakes.IsEventActive() && cakes.IsCurrentEventUnlocked() && !cakes.EventCompleted());
}

namespace {

MetaGameMode ModeBesideLevels() {
  MetaGameMode mode{};
  for (const Ref<EventFamily>& family : PlayerEventManager::All()) mode |= family->ActiveMode();
  if (ShouldCakeDecoratorEventBeActive()) mode |= CD;
  return HasAny(mode, LEAGUE) ? mode : mode | DEFAULT;
}

/// In a ladder's scene, only the ladder's mode counts.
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
