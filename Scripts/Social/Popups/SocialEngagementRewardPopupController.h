#pragma once

#include "Scripts/UI/Items/RewardPopupController.h"

/// Thanks the player for taking part, with a present.
class SocialEngagementRewardPopupController : public RewardPopupController {
  FIELDS(RewardPopupController)
};
