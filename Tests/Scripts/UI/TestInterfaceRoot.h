#pragma once

#include "Engine/Content/Template.h"
#include "Engine/Drawing/Camera.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Engine/TestEngine.h"

/// The game's interface without the game.
class TestInterfaceRoot : public TestEngine {
 public:
  explicit TestInterfaceRoot(int width = 1080, int height = 1920) : TestEngine(width, height) {
    canvas = Templates::Make<GameCanvas>("GameCanvas");
    canvas->Canvas()->SetCamera(SceneObject::Make("Camera")->Add<Camera>());
    manager = Templates::Make<UIManager>("UIManager");
    Step();
  }

  /// None if it cannot be opened.
  template <class T>
  Ref<T> Open(PopupOptions options = {}) {
    Ref<T> opened;
    bool answered = false;
    manager->OpenPopup<T>([&](Ref<T> popup) { opened = popup, answered = true; }, options);
    for (int i = 0; i < 60 && !answered; ++i) Step();
    return opened;
  }
  /// Opens a popup whose `Init` takes nothing, and waits until it is still.
  template <class T>
  Ref<T> Show(PopupOptions options = {}) {
    Ref<T> popup = Open<T>(options);
    static_cast<PopupController&>(*popup).Init();
    StepSeconds(0.5);
    return popup;
  }
  void PressBack() {
    Events::Raise(AndroidBackButtonEvent());
    StepSeconds(0.5);
  }

  Ref<GameCanvas> canvas;
  Ref<UIManager> manager;
};
