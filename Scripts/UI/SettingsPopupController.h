#pragma once

#include "Scripts/UI/PopupController.h"

/// The player's settings.
class SettingsPopupController : public PopupController {
  FIELDS(PopupController)
};
