#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// What a tutorial says.
class FTUEDialoguePopup : public PopupController {
  FIELDS(PopupController)
};
