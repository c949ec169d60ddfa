#include "Scripts/Teams/Orders/GuildMilestoneRewardPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(GuildMilestoneRewardPopupController)

void GuildMilestoneRewardPopupController::Init(RewardMap rewardMap) {
  _rewardMap = std::move(rewardMap);
  PopupController::Init();
}

void GuildMilestoneRewardPopupController::OnClaim() {
  UIManager::Instance()->OpenPopup<ProgressionBonusPopup>(
      [rewards = _rewardMap](const Ref<ProgressionBonusPopup>& popup) {
        if (popup)
          popup->Init(
              rewards,
              {.occasion = {.type = RewardType::Custom,
                            .custom = Localize("Reward_Event_Food_Truck_Team_Event_Milestone")}});
      },
      {.forceVisibleScrim = true});
  ClosePopup();
}
