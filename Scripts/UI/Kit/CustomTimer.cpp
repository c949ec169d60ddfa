/*
 * Rewrites a text until an end condition holds. Init must come first, as StartTimer does nothing
 * without settings. Both StartTimer and the routine finish in Expire.
 */
#include "Scripts/UI/Kit/CustomTimer.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(CustomTimer)

void CustomTimer::Init(Settings settings) {
  if (!settings.timeFormattingFunc) {
    // The type is copied into the function, because the settings are moved away below.
    settings.timeFormattingFunc = [type = settings.timerType](TimeSpan left) {
      return PlayerClockManager::FormatTimeRemaining(type, left);
    };
  }
  // Without the icon the text moves into the freed room.
  if (!settings.showIcon && _icon) {
    _icon->SetEnabled(false);
    constexpr float MarginWithoutIcon = 20;
    Ref<Rectangle> text = _timeLeft->Get<Rectangle>();
    Insets margins = text->Margins();
    margins.left = MarginWithoutIcon;
    text->SetMargins(margins);
  }
  _settings = std::move(settings);
}

void CustomTimer::StartTimer() {
  if (!_settings) return;
  if (_settings->isExpiredCheck()) return Expire();
  // A second start leaves the running countdown alone.
  if (!_timerUpdateRoutine.IsRunning())
    _timerUpdateRoutine = StartRoutine(&CustomTimer::UpdateTimer);
}

Task<> CustomTimer::UpdateTimer() {
  while (!_settings->isExpiredCheck()) {
    TimeSpan left = PlayerClockManager::TimeLeftUntil(_settings->timeRemainingAction());
    SetTimerText(_settings->timeFormattingFunc(left));
    // Sleeps until the text would differ, then checks for expiry again.
    co_await PlayerClockManager::UntilTextChanges(_settings->timerType, left);
  }
  Expire();
}

void CustomTimer::Expire() {
  SetTimerText(LanguageManager::GetLocalizedText(_settings->expiredTextKey));
  // Calls a copy, so the callback may replace the settings through Init.
  if (auto onExpired = _settings->onExpired) onExpired();
}
