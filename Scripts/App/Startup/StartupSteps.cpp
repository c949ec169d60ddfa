// The application's own steps of start-up.

#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupAction.h"
#include "Scripts/UI/Framework/UIManager.h"

namespace {

/// Loads the scene of `GameManager`, once.
class LoadGameManagerScene : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    if (GameManager::GameManagerLoaded())
      Finish(true);
    else
      Load();
  }

 private:
  Task<> Load() {
    co_await Scenes::LoadInBackground("GameManagerScene", Scenes::Mode::Beside);
    GameManager::SetGameManagerLoaded();
    Finish(true);
  }
};
REGISTER(LoadGameManagerScene)

/// Makes the interface's manager, once.
class LoadUi : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Ref<GameManager> root = GameManager::Instance();
    if (!root->IsUIManagerLoaded()) {
      Templates::Make<UIManager>("UIManager", root->Object())->Init();
      root->SetUIManagerLoaded();
    }
    Finish(true);
  }
};
REGISTER(LoadUi)

/// Waits until sound is loaded, or known to be missing.
class WaitForAudio : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnTick() override {
    if (GameManager::Instance()->IsAudioManagerLoaded()) Finish(false);
  }
};
REGISTER(WaitForAudio)

/// Restarts the game if what loads in the background is not ready.
class CheckAsyncLoadComplete : public StartupAction {
  FIELDS(StartupAction)

 public:
  void OnEnter(const Finisher& finish) override {
    StartupAction::OnEnter(finish);
    Ref<GameManager> root = GameManager::Instance();
    if (!root->IsUIManagerLoaded() || !root->IsAudioManagerLoaded())
      return root->RestartApplication();
    Events::Raise(TitleScreenButtonRefreshEvent());
    Finish(true);
  }
};
REGISTER(CheckAsyncLoadComplete)

}  // namespace
