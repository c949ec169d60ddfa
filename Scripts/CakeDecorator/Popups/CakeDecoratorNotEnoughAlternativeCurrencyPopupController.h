#pragma once

#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"

/// A layer costs more sugar than the player has: offers the next level, which brings some.
class CakeDecoratorNotEnoughAlternativeCurrencyPopupController
    : public NotEnoughStarsPopupController {
  FIELDS(NotEnoughStarsPopupController, _currencyCounter)
  METHODS(OnCloseClick)

 public:
  void Init() override;
  /// From now on it leads back to the map when it is closed.
  void SetIsFtue() { _isFtue = true; }
  void OnCloseClick();

 private:
  Ref<Text> _currencyCounter;
  bool _isFtue = false;
};
