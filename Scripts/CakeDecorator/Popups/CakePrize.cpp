#include "Scripts/CakeDecorator/Popups/CakePrize.h"

#include "Scripts/App/Root/GameManager.h"
#include "Scripts/LevelFlow/Rewards/ShowReward.h"

void ShowCakePrize(const RewardMap& prize, const std::string& title,
                   std::function<void()> onClosed) {
  ShowReward(prize, {.occasion = {.type = RewardType::Custom, .custom = title},
                     .rewardBox = RewardBoxType::CakeDecorator,
                     .callback = [onClosed] {
                       // The popup also goes with the game.
                       if (onClosed && GameManager::Exists()) onClosed();
                     }});
}
