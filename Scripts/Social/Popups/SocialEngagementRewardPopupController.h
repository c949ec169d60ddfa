#pragma once

#include "Scripts/UI/Items/RewardPopupController.h"

/// Thanks the player for taking part, with what the makers give for it.
class SocialEngagementRewardPopupController : public RewardPopupController {
  FIELDS(RewardPopupController)
};
