#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Tells what a team is before the player may join one.
class GuildPreviewPopupController : public PopupController {
  FIELDS(PopupController)
};
