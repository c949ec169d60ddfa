#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Explains the piggy bank.
class PiggyRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  /// The callback comes when it has closed.
  void Init(std::function<void()> closeCallback);
  void OnCancel() override { ClosePopup(std::exchange(_closeCallback, nullptr)); }

 private:
  std::function<void()> _closeCallback;
};
