#include "Scripts/LiveEvents/Hub/FamilyNotice.h"

#include "Engine/Data/Register.h"

REGISTER(FamilyNotice)

TimeSpan FamilyNotice::GetTimeRemaining() const {
  EventConfig event = Family() ? Family()->BaseCurrentEvent() : nullptr;
  return event ? PlayerClockManager::TimeLeftUntil(event->EndTimeUtc) : TimeSpan();
}
