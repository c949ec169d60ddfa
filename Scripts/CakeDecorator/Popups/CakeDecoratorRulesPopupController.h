#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// How sugar becomes cakes. Who has closed it once knows the event.
class CakeDecoratorRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  using PopupController::Init;
  void Init(std::function<void()> onClose);
  void OnCancel() override;

  /// From any button that explains the event.
  static void Open();

 private:
  std::function<void()> _onClose;
};
