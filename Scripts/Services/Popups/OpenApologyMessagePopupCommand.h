#pragma once

#include "Scripts/Services/Popups/RewardMailCommand.h"

/// The inbox has shown the reward of an apology.
struct ApologyMessagePopupCommandCompletedEvent : GameEvent {};

class OpenApologyMessagePopupCommand
    : public RewardMailCommandUntil<ApologyMessagePopupCommandCompletedEvent> {
 public:
  OpenApologyMessagePopupCommand(std::string msgKey, std::string titleKey, RewardMap rewardMap,
                                 Action onExecute, Action onClaim);
};
