#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Announces that a sale has opened for the player.
class IAPSaleUnlockedPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  /// Calls back when the popup has closed.
  void Init(std::function<void()> callback);
  void OnCancel() override;

 private:
  std::function<void()> _closeCallback;
};

/// Explains the preview of a sale's decoration on the map.
class IAPPreviewPopupController : public PopupController {
  FIELDS(PopupController)
};
