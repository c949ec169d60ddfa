#pragma once

#include "Scripts/UI/Popups/NotEnoughStarsPopupController.h"

/// Opens when a layer costs more sugar than the player has. Offers the next level, which pays some.
class CakeDecoratorNotEnoughAlternativeCurrencyPopupController
    : public NotEnoughStarsPopupController {
  FIELDS(NotEnoughStarsPopupController, _currencyCounter)
  METHODS(OnCloseClick)

 public:
  void Init() override;
  /// Closing the popup then leads back to the map.
  void SetIsFtue() { _isFtue = true; }
  void OnCloseClick();

 private:
  Ref<Text> _currencyCounter;
  bool _isFtue = false;
};
