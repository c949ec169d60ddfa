#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CakeDecoratorCurrencyCounter;
class ItemDisplayAddon;
class Text;

/// After the last cake, trades the sugar that is left for a prize.
class CakeDecoratorEventEndPopupController : public PopupController {
  FIELDS(PopupController, _message, _counter, _itemsDisplayAddon)
  METHODS(OnContinue, OnInfoClick)

 public:
  void Init() override;
  void OnContinue();
  void OnInfoClick();

 protected:
  void HandleBackSoftButton() override;

 private:
  void Convert();

  Ref<Text> _message;
  Ref<CakeDecoratorCurrencyCounter> _counter;
  Ref<ItemDisplayAddon> _itemsDisplayAddon;
};
