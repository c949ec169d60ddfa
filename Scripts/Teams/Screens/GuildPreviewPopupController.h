#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Explains what teams are, before they unlock.
class GuildPreviewPopupController : public PopupController {
  FIELDS(PopupController, _previewText)
  METHODS(OnPlayBtn)

 public:
  void Init() override;
  /// Plays on, towards the level that unlocks teams.
  void OnPlayBtn();

 private:
  Ref<Text> _previewText;
};
