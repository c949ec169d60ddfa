#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// A small popup of the season pass. It closes when its season ends.
class ISeasonPassAddonPopup : public PopupController {
  FIELDS(PopupController)
};
