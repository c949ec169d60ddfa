#include "Scripts/UI/Notices/TimerNotice.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(TimerNotice)

/// Restarts a running timer, because the end may have moved.
void TimerNotice::StartTimer() {
  StopTimer();
  if (Object()->IsActive()) _timerUpdateRoutine = StartRoutine(&TimerNotice::UpdateEventPanel);
}

Task<> TimerNotice::UpdateEventPanel() {
  constexpr auto Form = PlayerClockManager::FormatTimeType::EVENTHUD;
  while (IsNoticeValid()) {
    TimeSpan remaining = GetTimeRemaining();
    SetTimerText(PlayerClockManager::FormatTimeRemaining(Form, remaining));
    co_await PlayerClockManager::UntilTextChanges(Form, remaining);
  }
  SetTimerText(LanguageManager::GetLocalizedText("Ended"));
}
