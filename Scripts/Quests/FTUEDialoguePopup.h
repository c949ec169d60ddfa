#pragma once

#include "Scripts/UI/PopupController.h"

/// What a tutorial says.
class FTUEDialoguePopup : public PopupController {
  FIELDS(PopupController)
};
