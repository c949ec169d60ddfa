#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Offers a reward for a text message to the game's makers.
class TextCrmPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnContinueClick)

 public:
  void Init() override;
  void OnContinueClick();
};
