#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/App/Device.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Tests/Engine/Sound/SilentClip.h"
#include "Tests/Engine/TestEngine.h"
#include "Tools/look/TestNumbers.h"

/// All events of one class since this object was made.
template <class T>
class Heard {
 public:
  Heard() { Events::AddListener(this, &Heard::Note); }
  ~Heard() { Events::RemoveListener(this, &Heard::Note); }

  std::size_t Count() const { return events.size(); }
  std::vector<T> events;

 private:
  void Note(const T& event) { events.push_back(event); }
};

/// The whole game on silent devices, with its back end in memory, and the prices, prizes and remote
/// values of `Numbers.json`. It has no tutorials unless `TeachPlayer` is called before the start.
class TestGame : public TestEngine {
 public:
  TestGame() {
    CountWithNumbersOfTests();
    ContentFiles::Add("no tutorials", {{"GameData/ftue.json", R"({ "Ftues": {} })"}});
    SilentClip("map", 60);
    DrawEach(10);  // six times a second, which is enough to find what cannot be drawn
  }
  void TeachPlayer() { ContentFiles::Remove("no tutorials"); }
  /// Removes live events and sales; with `StartAs` also offers and advertisements.
  void KeepCalm() {
    ContentFiles::Add("no events", {{"Data/Calendar.json", "{}"}});
    _isCalm = true;
  }
  bool IsCalm() const { return _isCalm; }

  bool StepUntil(const std::function<bool()>& condition, int frames = 600) {
    for (int i = 0; i < frames && !condition(); ++i) Step();
    return condition();
  }
  template <class T>
  bool StepUntilHeard() {
    Heard<T> heard;
    return StepUntil([&] { return heard.Count() > 0; });
  }

  /// Starts only what outlives all scenes.
  void StartRoot() {
    Scenes::Load("GameManagerScene");
    Step(2);
  }
  /// From the first scene to the title's play button.
  bool StartToTitle() {
    Scenes::Load("FirstScene");
    return StepUntilHeard<ShowPlayButtonEvent>();
  }
  bool PressPlay() {
    Events::Raise(PressPlayEvent());
    return StepUntil([] { return GameManager::Instance()->IsStartUpCompleted(); });
  }
  bool StartToMap() { return StartToTitle() && PressPlay(); }

  void Hide() {
    Report({.kind = WindowEvent::Kind::Hidden});
    Step();
  }
  void ShowAfter(double seconds) {
    RunFrame(seconds);
    Report({.kind = WindowEvent::Kind::Shown});
    Step();
  }

 private:
  bool _isCalm = false;
};
