#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// The player's settings.
class SettingsPopupController : public PopupController {
  FIELDS(PopupController)
};
