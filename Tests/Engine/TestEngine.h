#pragma once

#include "Engine/App/Engine.h"
#include "Engine/App/SilentWindow.h"
#include "Engine/Core/Entropy.h"
#include "Engine/Scene/World.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Tests/Engine/TemporaryFolder.h"

/// An engine for tests: silent devices, an empty player's folder, a clock that only the test moves,
/// and workers that finish at once.
class TestEngine : TemporaryFolder, public Engine {
 public:
  explicit TestEngine(int width = 1080, int height = 1920)
      : Engine({std::make_unique<SilentWindow>(width, height), MakeSilentSoundDevice()}) {
    Clock::UseTurnedTime(1'700'000'000'000);
    Entropy::UseSeed(1);
    Workers::SetInline(true);
  }

  void Step(int frames = 1) {
    for (int i = 0; i < frames; ++i) RunFrame(1.0 / 60);
  }
  void StepSeconds(double seconds) {
    for (double end = Clock::Unscaled() + seconds; Clock::Unscaled() < end - 1e-6;)
      RunFrame(1.0 / 60);
  }
};
