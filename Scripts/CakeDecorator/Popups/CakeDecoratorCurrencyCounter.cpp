#include "Scripts/CakeDecorator/Popups/CakeDecoratorCurrencyCounter.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Core/DebugLog.h"

REGISTER(CakeDecoratorCurrencyCounter)

void CakeDecoratorCurrencyCounter::SetCurrency(int currency) {
  _currentCurrency = currency;
  if (_currentTween.IsRunning()) return DebugLog::LogError("unable to set currency");
  Show(currency);
}

void CakeDecoratorCurrencyCounter::TweenCurrency(int currency, float time,
                                                 std::function<void()> onComplete) {
  _currentTween =
      Motions::Number(Object(), static_cast<float>(_currentCurrency), static_cast<float>(currency),
                      time, [this](float now) { Show(static_cast<int>(now)); })
          .OnEnd([this, currency, onComplete] {
            Show(currency);
            if (onComplete) onComplete();
          });
}

void CakeDecoratorCurrencyCounter::Show(int currency) {
  _currencyCounterLabel->SetText(ToText(currency));
}
