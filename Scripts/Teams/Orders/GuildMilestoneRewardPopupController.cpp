#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"

#include "Engine/Data/Register.h"

REGISTER(GuildMilestoneRewardPopupController)

void GuildMilestoneRewardPopupController::Init(RewardMap rewardMap) {
  _rewardMap = std::move(rewardMap);
  PopupController::Init();
}
