#pragma once

#include <string>

#include "Scripts/UI/PopupController.h"

/// Asks the player to accept the terms of the game.
class TOSPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const std::string& playerCountryCode) { PopupController::Init(); }
};
