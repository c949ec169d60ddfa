#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The player's rewards for flags that the team has passed in its derby.
class GuildMilestoneRewardPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnClaim)

 public:
  void Init(RewardMap rewardMap);
  /// Shows the rewards, which the player already has.
  void OnClaim();

 protected:
  void HandleBackSoftButton() override {
    if (IsInteractable()) OnClaim();
  }

 private:
  RewardMap _rewardMap;
};
