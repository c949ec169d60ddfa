/*
 * Keeps its own copies of the items and the presentation until the popup is open, then pauses and
 * fills it.
 */
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"

// The lambda captures `this`, so the command must still exist when the popup opens.
OpenProgressionBonusPopupCommand::OpenProgressionBonusPopupCommand(CommandType type,
                                                                   RewardMap bonusItems,
                                                                   RewardPresentation presentation)
    : OpenPopupCommand({"OpenProgressionBonusPopupCommand", type},
                       Class::Of<ProgressionBonusPopup>(),
                       [this](PopupController& popup) { Present(popup); }),
      _bonusItems(std::move(bonusItems)),
      _presentation(std::move(presentation)) {}

void OpenProgressionBonusPopupCommand::Present(PopupController& popup) {
  Pause();  // the player may look as long as they like
  // The cast relies on the class that the constructor names to the base.
  static_cast<ProgressionBonusPopup&>(popup).Init(_bonusItems, _presentation);
}
