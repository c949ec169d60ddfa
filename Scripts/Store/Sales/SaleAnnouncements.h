#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Tells that a sale has opened for the player.
class IAPSaleUnlockedPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  /// The callback comes when it has closed.
  void Init(std::function<void()> callback);
  void OnCancel() override;

 private:
  std::function<void()> _closeCallback;
};

/// Says, on the map, what the player sees there of a sale's decoration.
class IAPPreviewPopupController : public PopupController {
  FIELDS(PopupController)
};
