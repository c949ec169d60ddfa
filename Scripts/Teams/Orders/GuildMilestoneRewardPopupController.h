#pragma once

#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Framework/PopupController.h"

/// The team has passed flags of its derby, and each member is paid for them.
class GuildMilestoneRewardPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnClaim)

 public:
  void Init(RewardMap rewardMap);
  /// Unpacks what has been paid already.
  void OnClaim();

 protected:
  void HandleBackSoftButton() override {
    if (IsInteractable()) OnClaim();
  }

 private:
  RewardMap _rewardMap;
};
