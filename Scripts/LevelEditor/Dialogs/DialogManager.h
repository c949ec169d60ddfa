#pragma once

#include <array>
#include <string>
#include <vector>

#include "Scripts/App/Core/Singletons.h"

ENUM(DialogOption, QuitEditor, GenericSetting, CollectionSetting, ClearBehindboardSetting,
     LevelBoostersSetting, WarningMessage, PrelevelBoosterSetting, LossPreventionSetting,
     InvasionSetting, ErrorMessage)

/// Shows the editor's settings panels, one at a time, in a frame over the desk.
class DialogManager : public SceneSingleton<DialogManager> {
  FIELDS(SceneSingleton<DialogManager>, _frame, _panels)
  METHODS(OnClosePopup, OnQuitEditor)

 public:
  using Messages = std::vector<std::string>;

  /// `messages` are shown by a message panel. If they are set, even to an empty list, the panel of
  /// pre-level boosters starts a test play.
  void Init(DialogOption option, const std::optional<Messages>& messages = {});
  void OnClosePopup();
  void OnQuitEditor();

 private:
  Ref<SceneObject> _frame;
  std::vector<Ref<SceneObject>> _panels;  // by option
  std::vector<Ref<SceneObject>> _shown;
};
