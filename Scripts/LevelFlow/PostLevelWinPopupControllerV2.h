#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class BoardHUD;
class Text;

/// Celebrates a win: the moves left become coins, the board is cleared, the reward is shown. From
/// there the player goes on to the next level, or back to the map.
class PostLevelWinPopupControllerV2 : public PopupController {
  FIELDS(PopupController, _fanfare, _reward, _header, _coinsText)
  METHODS(TapSkipCurrentModule, OnPlayButtonPressed)

 public:
  /// After `PostLevelWinManager::InitializePostLevelWin`.
  void Init() override;
  /// The board has handled the win; for it to call in any case, also after a skip.
  void FinishedLevelSuccess();
  void TapSkipCurrentModule();
  void OnPlayButtonPressed();
  void OnCancel() override;

 protected:
  void HandleBackSoftButton() override;

 private:
  Task<> PlayFanfare();
  void ExplodeBoard();
  Task<> CloseAfterPreLevelPopup();

  Ref<SceneObject> _fanfare, _reward;
  Ref<Text> _header, _coinsText;
  Ref<BoardHUD> _display;
  Task<> _fanfareRoutine;
  bool _explosionStarted = false, _isRewardShown = false;
};
