#pragma once

#include "Scripts/UI/Items/RewardPopupController.h"

/// Presents an apology of the makers, with what they give to make up for it.
class ApologyPopupController : public RewardPopupController {
  FIELDS(RewardPopupController)
};
