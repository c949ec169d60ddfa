#pragma once

#include "Scripts/UI/Framework/PopupController.h"

/// Explains how sugar becomes cakes. Closing it marks the event as known.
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
