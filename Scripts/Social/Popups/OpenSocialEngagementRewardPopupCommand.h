#pragma once

#include "Scripts/Services/Popups/RewardMailCommand.h"

/// The reward for taking part has been shown.
struct SocialEngagementPopupCommandCompletedEvent : GameEvent {};

/// Thanks the player for taking part, once for all mails that say so.
class OpenSocialEngagementRewardPopupCommand
    : public RewardMailCommandUntil<SocialEngagementPopupCommandCompletedEvent> {
 public:
  OpenSocialEngagementRewardPopupCommand(RewardMap rewardMap, Action onExecute, Action onClaim);
};
