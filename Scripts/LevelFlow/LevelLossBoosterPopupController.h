#pragma once

#include "Scripts/Board/Pieces/BoosterType.h"
#include "Scripts/UI/PopupController.h"

/// After several losses in a row, suggests a booster that the player owns.
class LevelLossBoosterPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  /// `onClose` hears whether the player wants to use it.
  void Init(BoosterType booster, std::function<void(bool)> onClose);
};
