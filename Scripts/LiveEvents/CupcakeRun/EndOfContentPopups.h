#pragma once

#include "Engine/Interface/Text.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Tells a player who has won every level that more will come.
class EndOfContentPopupController : public PopupController {
  FIELDS(PopupController)
  METHODS(OnConfirm)

 public:
  void OnConfirm() { ClosePopup(); }
};

/// Also shows the number of levels, the time until the Cupcake Run ends or begins, and a button to
/// its rules.
class EndOfContentPopupControllerV2 : public EndOfContentPopupController {
  FIELDS(EndOfContentPopupController, _levelsCompleted, _countdownTitle, _countdown, _infoButton)
  METHODS(OnInfoPressed)

 public:
  void Init() override;
  void OnInfoPressed();

 protected:
  void OnAppPause(bool) override { ShowTimeLeft(); }

 private:
  void ShowTimeLeft();

  Ref<Text> _levelsCompleted, _countdownTitle, _countdown;
  Ref<SceneObject> _infoButton;
};

/// Explains the Cupcake Run.
class EndOfContentRulesPopupController : public PopupController {
  FIELDS(PopupController, _earnMoreStarsInDaysText)

 public:
  /// Calls back when the popup has closed.
  void Init(std::function<void()> closeCallback = {});
  void OnCancel() override { ClosePopup(std::exchange(_closeCallback, nullptr)); }

 protected:
  void OnAppPause(bool) override { ShowTimeLeft(); }

 private:
  void ShowTimeLeft();

  Ref<Text> _earnMoreStarsInDaysText;
  std::function<void()> _closeCallback;
};
