#pragma once

#include <functional>

#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/PlayerClockManager.h"

/// A text that counts down to a moment, and says so when that has passed.
class CustomTimer : public Component {
  FIELDS(Component, _timeLeft, _icon)

 public:
  using FormatTimeType = PlayerClockManager::FormatTimeType;

  struct Settings {
    FormatTimeType timerType = FormatTimeType::EVENTPOPUP;
    std::function<bool()> isExpiredCheck;
    /// The end, in milliseconds since 1970-01-01.
    std::function<std::int64_t()> timeRemainingAction;
    std::function<void()> onExpired;
    std::string expiredTextKey;
    bool showIcon = true;
    /// Replaces the usual format of `timerType`.
    std::function<std::string(TimeSpan)> timeFormattingFunc;
  };
  void Init(Settings settings);
  /// Runs until it has expired, is stopped or is hidden.
  void StartTimer();
  void StopTimer() { _timerUpdateRoutine.Stop(); }
  void SetTimerText(const std::string& text) { _timeLeft->SetText(text); }
  void DisableText(bool disable) { _timeLeft->Object()->SetActive(!disable); }

 private:
  Task<> UpdateTimer();
  void Expire();

  Ref<Text> _timeLeft;
  Ref<Image> _icon;
  std::optional<Settings> _settings;
  Task<> _timerUpdateRoutine;
};
