#include "Scripts/CakeDecorator/Popups/CakePrize.h"

#include "Scripts/LevelFlow/Rewards/ShowReward.h"

void ShowCakePrize(const RewardMap& prize, const std::string& title,
                   std::function<void()> onClosed) {
  ShowReward(prize, {.occasion = {.type = RewardType::Custom, .custom = title},
                     .rewardBox = RewardBoxType::CakeDecorator,
                     .callback = std::move(onClosed)});
}
