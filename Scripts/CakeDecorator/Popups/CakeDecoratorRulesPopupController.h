#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// How sugar becomes cakes. Who has closed it once knows the event.
class CakeDecoratorRulesPopupController : public PopupController {
  FIELDS(PopupController)

 public:
  void Init() override { Init({}); }
  void Init(std::function<void()> onClose);
  void OnCancel() override;

  static void Open(std::function<void()> onClose = {});

 private:
  std::function<void()> _onClose;
};
