#pragma once

#include "Scripts/UI/PopupController.h"

/// Offers a reward for a text message to the game's makers.
class TextCrmPopupController : public PopupController {
  FIELDS(PopupController)
};
