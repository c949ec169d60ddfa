/*
 * Gives scene tests two recorders, one for the hooks of components and one for the texts of the
 * log. A test acts on the scene, then takes the lines gathered so far and compares them.
 */
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "Engine/Core/Log.h"
#include "Engine/Scene/World.h"
#include "Tests/Engine/TestEngine.h"

/// Notes each hook that is called ("lamp OnCreated"), then calls `then`.
class Probe : public Component {
  FIELDS(Component)

 public:
  using Lines = std::vector<std::string>;
  // Shared by all probes, so the lines show the order of hooks across objects.
  static inline Lines heard;
  static inline std::function<void(Probe& probe, const std::string& hook)> then;

  // Empties the list as well, so each check sees only what came since the last one.
  static Lines Heard() { return std::exchange(heard, {}); }

 private:
  void Hear(const std::string& hook) {
    // Noted before `then` runs, so the line stays even if `then` throws, and `then` may clear it.
    heard.push_back(Object()->Name() + " " + hook);
    if (then) then(*this, hook);
  }
  void OnCreated() override { Hear("OnCreated"); }
  void OnActivated() override { Hear("OnActivated"); }
  void OnDeactivated() override { Hear("OnDeactivated"); }
  void OnStarted() override { Hear("OnStarted"); }
  void FixedTick() override { Hear("FixedTick"); }
  void Tick() override { Hear("Tick"); }
  void LateTick() override { Hear("LateTick"); }
  void OnDestroyed() override { Hear("OnDestroyed"); }
  void OnAppPause(bool paused) override { Hear(paused ? "OnAppPause" : "OnAppResume"); }
  void OnAppQuit() override { Hear("OnAppQuit"); }
};

// Listens to the log for as long as it lives. The listener holds `this`, so the object must stay
// where it was made.
class LogLines {
 public:
  LogLines() : _listener(Log::Listen([this](const Log::Entry& e) { _lines.push_back(e.text); })) {}
  ~LogLines() { Log::StopListening(_listener); }
  Probe::Lines Take() { return std::exchange(_lines, {}); }

 private:
  // Declared before the listener, so it is ready when entries can first arrive.
  Probe::Lines _lines;
  int _listener;
};
