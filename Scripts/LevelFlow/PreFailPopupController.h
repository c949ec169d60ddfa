#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class Text;

/// The moves have run out: the player buys some more, or gives up.
class PreFailPopupController : public PopupController {
  FIELDS(PopupController, _goals, _movesText, _currencyAmountText, _currencyBalanceText)
  METHODS(OnPressPlayOn, OnPressGiveUp)

 public:
  /// `didQuit`: the player was about to leave, and `onFinishQuitting` takes the place of the loss.
  void Init(std::function<void()> onFinishQuitting, bool didQuit);
  void OnPressPlayOn();
  void OnPressGiveUp();
  /// Gives up at once.
  void OnCancel() override;

 private:
  void ShowPrice();
  void OnMovesPurchased();
  void Close(std::function<void()> callback);

  Ref<SceneObject> _goals;
  Ref<Text> _movesText, _currencyAmountText, _currencyBalanceText;
  std::string _bundleId;  // empty when the player holds a free continue
  std::function<void()> _finishedQuittingAction;
  bool _quitFromPauseShowing = false;
  float _timeScale = 1;
};
