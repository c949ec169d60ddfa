#include "Scripts/LiveEvents/Hub/EventCountdown.h"

#include "Scripts/LiveEvents/Framework/EventFamily.h"

void ShowTimeLeft(const Ref<CustomTimer>& timer, const Ref<EventFamily>& family,
                  CustomTimer::FormatTimeType form, std::function<void()> onEnded,
                  std::function<std::int64_t()> end) {
  auto event = [family] { return family ? family->BaseCurrentEvent() : nullptr; };
  if (!end) end = [event] { return event()->EndTimeUtc; };
  timer->Init({.timerType = form,
               .isExpiredCheck = [event] { return !event() || event()->IsExpired(); },
               .timeRemainingAction = std::move(end),
               .onExpired = std::move(onEnded),
               .expiredTextKey = "Ended"});
  timer->StartTimer();
}
