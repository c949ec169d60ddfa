#include "Engine/Data/Register.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/Map/Regions/MapEvents.h"

namespace {

/// The last step of start-up: brings the map up behind the title, and ends when the player presses
/// play.
class LoadMapScene : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Events::AddListener(this, &LoadMapScene::OnMapSceneLoaded);
    GameSceneManager::Instance()->LoadScene(SceneType::MapScene, true);
  }

  void OnExit() override {
    StartupAction::OnExit();
    Events::RemoveListener(this, &LoadMapScene::OnMapSceneLoaded);
    Events::RemoveListener(this, &LoadMapScene::OnPressPlay);
    if (_isPlayPressed) Events::Raise(StartupCompleteEvent());  // or the game starts over
  }

 private:
  void OnMapSceneLoaded(const MapSceneLoadedEvent&) {
    GameSceneManager::Instance()->SetActiveScene(SceneType::MapScene);
    RecordAnalytics();
    RecordAnalytics("total_startup_time");
    Events::AddListener(this, &LoadMapScene::OnPressPlay);
    Events::Raise(ShowPlayButtonEvent());
  }

  void OnPressPlay(const PressPlayEvent&) {
    Events::RemoveListener(this, &LoadMapScene::OnPressPlay);
    _isPlayPressed = true;
    RecordAnalytics("HitPlayButton");
    Finish(false);
  }

  bool _isPlayPressed = false;
};
REGISTER(LoadMapScene)

}  // namespace
