#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Celebrates a finished cake, which stays visible behind the popup.
class CakeDecoratorCakeFinishedPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  void Init(std::function<void()> closeCallback);
  void OnCancel() override;

 private:
  std::function<void()> _closeCallback;
};
