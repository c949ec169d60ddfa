#include "Scripts/LiveEvents/Hub/EventCountdown.h"

#include "Scripts/LiveEvents/Framework/EventFamily.h"

void ShowTimeLeft(const Ref<CustomTimer>& timer, const Ref<EventFamily>& family,
                  CustomTimer::FormatTimeType form, std::function<void()> onEnded) {
  auto event = [family] { return family ? family->BaseCurrentEvent() : nullptr; };
  timer->Init({.timerType = form,
               .isExpiredCheck = [event] { return !event() || event()->IsExpired(); },
               .timeRemainingAction = [event] { return event()->EndTimeUtc; },
               .onExpired = std::move(onEnded),
               .expiredTextKey = "Ended"});
  timer->StartTimer();
}
