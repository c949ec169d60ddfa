#pragma once

#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Text.h"

/// The bar over the editor's desk: opens, saves, checks and tries out the edited level.
class EditorBar : public Component {
  FIELDS(Component, _notice, _timeScaleInput, _totalRunsInput)
  METHODS(Open, Save, Validate, Play, ShowLossPrevention, AskToQuit, OnInputTimeScale,
          OnInputTotalRuns)

 public:
  void Open();
  void Save();
  void Validate();
  /// Opens the panel in which boosters are chosen and the test play is started.
  void Play();
  void ShowLossPrevention();
  void AskToQuit();

  void OnInputTimeScale();
  void OnInputTotalRuns();

 protected:
  void OnStarted() override;

 private:
  void OnBrowserClosed();
  void ShowInputs();

  Ref<Text> _notice;  // what the last button did
  Ref<TextField> _timeScaleInput, _totalRunsInput;
};
