#pragma once

#include "Scripts/CakeDecorator/DessertReference.h"
#include "Scripts/UI/Kit/CommonAddonController.h"

/// The bubble over a pattern: its name and, on a finished cake, what it costs.
class CakeDecoratorToolTipPatternAddon : public CommonAddonController {
  FIELDS(CommonAddonController, _text, _costText, _purchasedText)

 public:
  /// `cakeIndex` is a `DessertReference::IndexForAssets`.
  void Init(int cakeIndex, int layerIndex, int choiceIndex);
  /// A price of -1 is the usual one.
  void DisplayBottomRow(bool patternIsOwned, int patternPrice);

 private:
  Ref<Text> _text, _costText, _purchasedText;
};
