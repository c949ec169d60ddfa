#pragma once

#include "Engine/Scene/Component.h"

class TextField;

/// How fast a test play runs, and how often the automated player repeats it; then starts it.
class TestPlaySettings : public Component {
  FIELDS(Component, _timeScaleInput, _totalRunsInput)
  METHODS(OnInputTimeScale, OnInputTotalRuns, OnPlay)

 public:
  void OnInputTimeScale();
  void OnInputTotalRuns();
  void OnPlay();

 protected:
  void OnActivated() override { Draw(); }

 private:
  void Draw();

  Ref<TextField> _timeScaleInput, _totalRunsInput;
};
