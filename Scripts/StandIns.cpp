// What is built beside the application root, in its simplest form, so that the game can start
// meanwhile. Whoever builds one of these classes takes its part out of here.

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/AppEvents.h"
#include "Scripts/UI/ComponentController.h"
#include "Scripts/UI/GameCanvas.h"
#include "Scripts/UI/PopupController.h"
#include "Scripts/UI/ScreenFader.h"
#include "Scripts/UI/TransitionScreen.h"
#include "Scripts/UI/UIManager.h"

// LifeRefillPopupController

#include "Scripts/UI/LifeRefillPopupController.h"

REGISTER(LifeRefillPopupController)

// StartupScreenController

#include "Engine/Scene/Scenes.h"
#include "Scripts/App/StartupEvents.h"

class StartupScreenController : public Component {
  FIELDS(Component, _playButton)
  METHODS(OnPlayButton)

 public:
  void OnPlayButton() {
    waitForButtonPress = false;
    UIManager::Instance()->UnBlockMapControlInput();
    Events::Raise(PressPlayEvent());
  }

 protected:
  void OnStarted() override {
    Events::AddListener(this, &StartupScreenController::OnShowPlayButton);
    Events::AddListener(this, &StartupScreenController::OnStartupComplete);
  }

 private:
  void OnShowPlayButton(const ShowPlayButtonEvent&) {
    if (!waitForButtonPress) return OnPlayButton();
    _playButton->SetActive(true);
    Events::Raise(TitleAnimationCompleteEvent());
  }
  void OnStartupComplete(const StartupCompleteEvent&) { Scenes::Unload("Startup"); }

  static inline bool waitForButtonPress = true;
  static inline const Reset reset{[] { waitForButtonPress = true; }};
  Ref<SceneObject> _playButton;
};
REGISTER(StartupScreenController)
