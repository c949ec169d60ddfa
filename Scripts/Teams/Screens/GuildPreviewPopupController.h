#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Tells what a team is before the player may join one.
class GuildPreviewPopupController : public PopupController {
  FIELDS(PopupController, _previewText)
  METHODS(OnPlayBtn)

 public:
  void Init() override;
  /// On to the level at which he may.
  void OnPlayBtn();

 private:
  Ref<Text> _previewText;
};
