#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Explains that levels earn stars, and stars buy quests.
class CoreLoopPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init(std::function<void()> callback) {
    _closeCallback = std::move(callback);
    PopupController::Init();
  }
  void OnCancel() override { ClosePopup(std::move(_closeCallback)); }

 private:
  std::function<void()> _closeCallback;
};
