#pragma once

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"

/// Shows items that are already paid in the reward popup, when the map is free.
class OpenProgressionBonusPopupCommand : public OpenPopupCommand {
 public:
  OpenProgressionBonusPopupCommand(CommandType type, RewardMap bonusItems,
                                   RewardPresentation presentation = {});

 private:
  void Present(PopupController& popup);

  RewardMap _bonusItems;
  RewardPresentation _presentation;
};
