#include "Scripts/Services/Notifications/NotificationTiming.h"

#include <algorithm>
#include <limits>
#include <numeric>

#include "Scripts/App/Core/TimeSpan.h"

namespace NotificationEvents::NotificationEventHelpers {
namespace {

constexpr int FirstMinuteRoundedUp = 51;
constexpr int SecondsThatCountAsTogether = 10;

int OutOfTheNight(std::int64_t delay, std::int64_t now, const OptionalConfig& config) {
  std::int64_t seconds = (GetValidTimePeriod(now + delay * 1000, config) - now) / 1000;
  return static_cast<int>(std::min<std::int64_t>(seconds, std::numeric_limits<int>::max()));
}

}  // namespace

std::int64_t GetValidTimePeriod(std::int64_t time, const OptionalConfig& config) {
  if (!config) return time;
  TimeSpan moment{time};
  if (int minute = moment.MinutesPart(); minute >= FirstMinuteRoundedUp)
    moment = moment + TimeSpan::Minutes(60 - minute);
  int hour = moment.HoursPart(), morning = config->NoSendTimeFrameEndHour;
  if (hour < morning) return (moment + TimeSpan::Hours(morning - hour)).milliseconds;
  if (hour <= config->NoSendTimeFrameStartHour) return moment.milliseconds;
  return (moment + TimeSpan::Hours(24 - hour + morning)).milliseconds;
}

std::vector<int> Stagger(std::vector<int> delays, const GoesBefore& goesBefore, std::int64_t now,
                         const OptionalConfig& config) {
  for (int& delay : delays) delay = OutOfTheNight(delay, now, config);
  if (delays.size() < 2) return delays;

  std::vector<std::size_t> byTime(delays.size());
  std::iota(byTime.begin(), byTime.end(), 0);
  std::ranges::stable_sort(byTime, {}, [&](std::size_t each) { return delays[each]; });
  std::int64_t spacing = config ? config->StaggerNotificationTimeMs / 1000 : 0;
  for (auto leader = byTime.begin(); leader != byTime.end(); ++leader) {
    std::int64_t next = delays[*leader];
    auto isApart = [&](std::size_t each) {
      return std::abs(delays[each] - next) > SecondsThatCountAsTogether;
    };
    std::vector<std::size_t> group(leader, std::find_if(leader, byTime.end(), isApart));
    std::ranges::stable_sort(group, goesBefore);
    for (std::size_t member : group) {
      delays[member] = OutOfTheNight(next, now, config);
      next = delays[member] + spacing;
    }
  }
  return delays;
}

}  // namespace NotificationEvents::NotificationEventHelpers
