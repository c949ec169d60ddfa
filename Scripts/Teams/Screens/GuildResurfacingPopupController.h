#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Reminds a player without a team that there are some, and pays when one takes him.
class GuildResurfacingPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init() override { PopupController::Init(); }
};
