#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class PiggyRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  /// Calls back when the popup has closed.
  void Init(std::function<void()> closeCallback);
  void OnCancel() override { ClosePopup(std::exchange(_closeCallback, nullptr)); }

 private:
  std::function<void()> _closeCallback;
};
