#pragma once

#include "Engine/Animation/Motion.h"
#include "Engine/Scene/SceneObject.h"

class Text;

/// Counts sugar down when it is traded.
class CakeDecoratorCurrencyCounter : public Component {
  FIELDS(Component, _currencyCounterLabel)

 public:
  void Init(int currency) { SetCurrency(currency); }
  /// Logs an error if called while the counter runs.
  void SetCurrency(int currency);
  void TweenCurrency(int currency, float time, std::function<void()> onComplete);

 private:
  void Show(int currency);

  Ref<Text> _currencyCounterLabel;
  int _currentCurrency = 0;
  Motion _currentTween;
};
