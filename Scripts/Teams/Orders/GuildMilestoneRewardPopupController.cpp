#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"

REGISTER(GuildMilestoneRewardPopupController)

void GuildMilestoneRewardPopupController::Init(RewardMap rewardMap) {
  _rewardMap = std::move(rewardMap);
  PopupController::Init();
}

void GuildMilestoneRewardPopupController::OnClaim() {
  ShowReward(_rewardMap,
             {.occasion = {.type = RewardType::Custom,
                           .custom = Localize("Reward_Event_Food_Truck_Team_Event_Milestone")}},
             {.forceVisibleScrim = true});
  ClosePopup();
}
