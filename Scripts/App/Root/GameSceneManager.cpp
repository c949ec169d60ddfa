#include "Scripts/App/Root/GameSceneManager.h"

#include "Engine/Content/Bundle.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardSceneLoader.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GameSceneManager)

void GameSceneManager::LoadStartupContent() {
  for (const char* collection : {"SharedElements", "FTUEElements", "SaleElements"})
    ContentManager::Instance()->LoadFromResourcesAsync(collection, {}, false);
}

bool GameSceneManager::IsSceneLoaded(SceneType scene) { return Scenes::IsLoaded(ToText(scene)); }

void GameSceneManager::SetActiveScene(SceneType scene) {
  if (Scene* loaded = World::FindScene(ToText(scene))) World::SetActiveScene(*loaded);
}

void GameSceneManager::LoadScene(SceneType scene, bool asyncLoadRegions) {
  if (scene == SceneType::Startup) DropWhatIsUnderWay();
  _isLoadingScene = true;
  StartRoutine(&GameSceneManager::Switch, scene, asyncLoadRegions);
}

/// Keeps a level, a second map or the old map's bundles out of the new start-up.
void GameSceneManager::DropWhatIsUnderWay() {
  StopRoutines();
  StopAwaitingTitle();
  _bundleQueue.clear();
}

Task<> GameSceneManager::Switch(SceneType scene, bool asyncLoadRegions) {
  if (scene == SceneType::MapScene && asyncLoadRegions) {
    AwaitTitle();
    LoadHighestAvailableMapScene();
  } else if (scene == SceneType::MapScene) {
    StartRoutine(&GameSceneManager::ReturnToMap);
  } else if (scene == SceneType::BoardScene) {
    TaskOutcome outcome = co_await Outcome(LoadBoardScene());
    if (outcome.error) GiveUpBoardScene(outcome.What());
  } else {
    Scenes::Load(ToText(scene));
    _currentSceneType = scene;
  }
  _isLoadingScene = false;
  AnalyticsManager::RecordScreenChange(ToText(scene));
  Events::Raise(SceneEvent{.Scene = _currentSceneType});
}

// The map.

/// Also shows regions that could not be loaded before.
Task<> GameSceneManager::ReturnToMap() {
  std::size_t loaded = _loadedRegionAssetBundles.size();
  co_await Outcome(LoadLandForArrival());
  if (_loadedRegionAssetBundles.size() > loaded && MapController::Exists())
    MapController::Instance()->ForceMapSectorsFullReload();
  LoadHighestAvailableMapScene();
}

void GameSceneManager::LoadHighestAvailableMapScene() {
  Ref<UIManager> interface = UIManager::Instance();
  if (MapController::Exists()) {
    MapController::Instance()->EnableMaps(true, false);
    MapController::Instance()->MarkSessionStart();
  } else {
    _mapLoad = StartRoutine(&GameSceneManager::LoadMap);
    interface->OpenMapHUD(true, true, false);
  }
  if (BoardSceneLoader::Exists())
    interface->CloseBoardHUD();
  else
    interface->OpenBoardHUD(false);
  _currentSceneType = SceneType::MapScene;
}

Task<> GameSceneManager::LoadMap() {
  _loadedRegionAssetBundles.clear();  // a new map has to be given all of them
  co_await Scenes::LoadInBackground(ToText(SceneType::MapScene), Scenes::Mode::Beside);
  co_await LoadStartupBundles();
}

// The level.

Task<> GameSceneManager::LoadBoardScene() {
  if (MapController::Exists()) MapController::Instance()->MarkSessionEnd();
  CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();

  auto isCovered = std::make_shared<bool>(false);
  GameCanvas::Instance()->TransitionScreen()->ShowTransitionScreen(
      [isCovered] { *isCovered = true; });
  co_await Until([isCovered] { return *isCovered; });

  co_await BoardPoolingManager::Instance()->AllocateNextBoard();
  StartRoutine(&GameSceneManager::ShowBoard);
}

Task<> GameSceneManager::ShowBoard() {
  TaskOutcome outcome = co_await Outcome(PrepareBoard());
  // No error if a restart has stopped the task: there is no map to return to then.
  if (outcome.error) GiveUpBoardScene(outcome.What());
}

/// Takes at least a frame, so that `SceneEvent` still finds the map current.
Task<> GameSceneManager::PrepareBoard() {
  if (!BoardSceneLoader::Exists())
    co_await Scenes::LoadInBackground(ToText(SceneType::BoardScene), Scenes::Mode::Beside);
  else if (BoardManager::Exists() && BoardManager::Instance()->CurrentSession())
    co_await BoardManager::Instance()->RefreshBoard();
  co_await NextFrame();
  OnBoardSceneLoaded();
}

void GameSceneManager::OnBoardSceneLoaded() {
  if (MapController::Exists()) MapController::Instance()->EnableMaps(false, false);
  UIManager::Instance()->OpenBoardHUD();
  UIManager::Instance()->CloseMapHUD();
  BoardSceneLoader::Instance()->LoadBoard();
  _currentSceneType = SceneType::BoardScene;
  Events::Raise(BoardSceneLoadedEvent());
}

/// Returns to the map, which removes the cover.
void GameSceneManager::GiveUpBoardScene(const char* problem) {
  DebugLog::LogError(Format("The level cannot be shown: {0}", problem));
  LoadHighestAvailableMapScene();
}
