#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/App/Device.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/GameManager.h"
#include "Scripts/App/GameSceneManager.h"
#include "Scripts/App/StartupEvents.h"
#include "Tests/Engine/TestEngine.h"

/// The whole game on silent devices.
class TestGame : public TestEngine {
 public:
  TestGame() { Device::SetNetwork(true); }

  bool StepUntil(const std::function<bool()>& condition, int frames = 600) {
    for (int i = 0; i < frames && !condition(); ++i) Step();
    return condition();
  }
  /// From the first scene to the title's play button.
  bool StartToTitle() {
    Scenes::Load("FirstScene");
    bool isShown = false;
    static bool* shown;
    shown = &isShown;
    auto note = +[](const ShowPlayButtonEvent&) { *shown = true; };
    Events::AddListener(note);
    bool result = StepUntil([&] { return isShown; });
    Events::RemoveListener(note);
    return result;
  }
  /// On to the map, which is then ready.
  bool StartToMap() {
    if (!StartToTitle()) return false;
    Events::Raise(PressPlayEvent());
    return StepUntil([] { return GameManager::Instance()->IsStartUpCompleted(); });
  }
};
