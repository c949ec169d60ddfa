#pragma once

#include "Scripts/UI/Framework/PopupController.h"

class CakeDecoratorCurrencyCounter;
class ItemDisplayAddon;
class Text;

/// There are no more cakes: trades the sugar that is left for a prize.
class CakeDecoratorEventEndPopupController : public PopupController {
  FIELDS(PopupController, _message, _counter, _itemsDisplayAddon)
  METHODS(OnContinue, OnInfoClick)

 public:
  static constexpr const char* MESSAGE_KEY = "CakeDecorator_EndPrompt_Copy2";

  void Init() override;
  void OnCancel() override { BeginConversion(); }
  void OnContinue() { BeginConversion(); }
  void OnInfoClick();

 private:
  void BeginConversion();
  void Convert();

  Ref<Text> _message;
  Ref<CakeDecoratorCurrencyCounter> _counter;
  Ref<ItemDisplayAddon> _itemsDisplayAddon;
  bool _isConverting = false;
};
