#pragma once

#include <string>

#include "Scripts/UI/Framework/PopupController.h"

/// Connects the player's accounts.
class SocialHubPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(const std::string& context) { PopupController::Init(); }
};
