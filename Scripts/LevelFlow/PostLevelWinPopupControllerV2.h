#pragma once

#include "Scripts/UI/PopupController.h"

/// Celebrates a win: the moves left become coins, the board is cleared, the reward is shown.
class PostLevelWinPopupControllerV2 : public PopupController {
  FIELDS(PopupController)

 public:
  /// After `PostLevelWinManager::InitializePostLevelWin`.
  void Init() override;
  /// The board has handled the win; for it to call in any case, also after a skip.
  void FinishedLevelSuccess();
};
