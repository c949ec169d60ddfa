#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

#include "Engine/Data/Register.h"

REGISTER(FamilyNotice)

void FamilyNotice::OnActivated() {
  TimerNotice::OnActivated();
  StartTimer();
}

void FamilyNotice::SetTimerText(const std::string& text) { _timeLeft->SetText(text); }

TimeSpan FamilyNotice::GetTimeRemaining() const {
  EventConfig event = Family() ? Family()->BaseCurrentEvent() : nullptr;
  return event ? PlayerClockManager::TimeLeftUntil(event->EndTimeUtc) : TimeSpan();
}
