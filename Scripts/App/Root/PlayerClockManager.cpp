#include "Scripts/App/Root/PlayerClockManager.h"

#include <cmath>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/AppEvents.h"

REGISTER(PlayerClockManager)

namespace {

constexpr double WatchPeriod = 0.1;

std::int64_t timeOffset = 0;  // the device's clock minus the server's, as last measured
const Reset resetPlayerClockManager([] { timeOffset = 0; });

std::string Filled(std::string_view key, std::string_view token, int number) {
  std::string text = Terms::Get(key);
  if (std::size_t at = text.find(token); at != std::string::npos)
    text.replace(at, token.size(), ToText(number));
  return text;
}

std::string WithUnit(int number, std::string_view unitKey) {
  return ToText(number) + Terms::Get(unitKey);
}

TimeSpan NotNegative(TimeSpan span) { return std::max(span, TimeSpan()); }

double Fraction(double value) { return value - std::floor(value); }

}  // namespace

// Time.

void PlayerClockManager::UpdateTimestamp(std::int64_t millisFromEpoch) {
  timeOffset = Clock::Utc() - std::max<std::int64_t>(millisFromEpoch, 0);
}
std::int64_t PlayerClockManager::CurrentEpoch() { return Clock::Utc() - timeOffset; }
TimeSpan PlayerClockManager::TimeLeftUntil(std::int64_t millisFromEpoch) {
  return {std::max<std::int64_t>(millisFromEpoch, 0) - CurrentEpoch()};
}

// Texts.

std::string PlayerClockManager::FormatTimeRemaining(FormatTimeType type, TimeSpan remaining) {
  bool isSale = type == FormatTimeType::SALEHUD || type == FormatTimeType::SALEPOPUP;
  int hours = remaining.HoursPart(), minutes = remaining.MinutesPart(),
      seconds = remaining.SecondsPart();
  auto wholeHours = static_cast<int>(remaining.TotalHours());
  auto wholeMinutes = static_cast<int>(remaining.TotalMinutes());

  if (remaining.TotalDays() > 2) {
    std::string days =
        Filled("TimeFormat_Days_Lower", Constants::TIME_NUM_DAYS_TOKEN, remaining.DaysPart());
    return type == FormatTimeType::EVENTPOPUP && hours >= 1
               ? days + " " + WithUnit(hours, "Hour_hr")
               : days;
  }
  if (remaining.TotalHours() > 1.5) {
    if (isSale) return Format("{0}:{1:00}:{2:00}", wholeHours, minutes, seconds);
    if (type == FormatTimeType::EVENTHUD) {
      return Filled("TimeFormat_Hours_Lower", Constants::TIME_NUM_HOURS_TOKEN,
                    std::max(wholeHours, 2));
    }
    std::string text = WithUnit(wholeHours, "Hour_hr");
    return minutes >= 1 ? text + " " + WithUnit(minutes, "Minute_min") : text;
  }
  if (remaining.TotalMinutes() > 1) {
    if (type == FormatTimeType::SALEHUD) return Format("{0:00}:{1:00}", wholeMinutes, seconds);
    std::string text = WithUnit(wholeMinutes, "Minute_min");
    return type == FormatTimeType::EVENTHUD ? text : text + " " + WithUnit(seconds, "Second_sec");
  }
  return remaining > TimeSpan() ? WithUnit(seconds, "Second_sec") : Terms::Get("Ended");
}

double PlayerClockManager::GetNextUpdatePeriod(FormatTimeType type, TimeSpan remaining) {
  if (remaining.TotalDays() > 2) {
    bool showsHours = type == FormatTimeType::EVENTPOPUP && remaining.HoursPart() >= 1;
    return showsHours ? 3600 : Fraction(remaining.TotalDays()) * 86400;
  }
  if (type == FormatTimeType::EVENTHUD && remaining.TotalHours() > 2)
    return Fraction(remaining.TotalHours()) * 3600;
  if (type == FormatTimeType::EVENTHUD && remaining.TotalHours() > 1.5)
    return remaining.TotalSeconds() - 90 * 60;
  return 0.5;
}

Task<> PlayerClockManager::UntilTextChanges(FormatTimeType type, TimeSpan remaining) {
  std::int64_t start = CurrentEpoch();
  std::int64_t change =
      start + TimeSpan::Seconds(GetNextUpdatePeriod(type, remaining)).milliseconds;
  co_await NextFrame();
  // The server may set the clock back.
  co_await Until([=] { return CurrentEpoch() >= change || CurrentEpoch() < start; });
}

std::string PlayerClockManager::GetFormattedTimeLeftForLives(std::int64_t endTimeMillisFromEpoch) {
  TimeSpan left = NotNegative(TimeLeftUntil(endTimeMillisFromEpoch));
  if (left.TotalHours() < 1) return Format("{0:00}:{1:00}", left.MinutesPart(), left.SecondsPart());
  return Format("{0:00}:{1:00}:{2:00}", static_cast<int>(left.TotalHours()), left.MinutesPart(),
                left.SecondsPart());
}

std::string PlayerClockManager::GetFormattedTimeLeftForBoosters(
    std::int64_t endTimeMillisFromEpoch) {
  return GetFormattedTimeLeftForLives(endTimeMillisFromEpoch);
}

std::string PlayerClockManager::GetDaysRemainingInEvent(std::int64_t endTimeUtc) {
  return ToText(NotNegative(TimeLeftUntil(endTimeUtc)).DaysPart());
}

std::string PlayerClockManager::GetUnlimitedLivesRewardTime(std::int64_t unlimitedLivesMillis,
                                                            bool shortMin) {
  TimeSpan time{unlimitedLivesMillis};
  auto rounded = [](double value) { return ToText(std::round(value * 100) / 100); };
  if (time.TotalMinutes() <= Constants::MaxMinutesForUnlimitedLivesDisplay) {
    return rounded(time.TotalMinutes()) + Terms::Get(shortMin ? "Minute_m" : "Minute_min");
  }
  return rounded(time.TotalHours()) + Terms::Get("Hour_hr");
}

std::string PlayerClockManager::GetUnlimitedLivesRewardHours(std::int64_t unlimitedLivesMillis) {
  return ToText(TimeSpan{unlimitedLivesMillis}.TotalHours()) + Terms::Get("Hour_hr");
}

std::string PlayerClockManager::GetFormattedTimeLapsedMessage(std::int64_t timeMillsFromEpoch) {
  TimeSpan elapsed = NotNegative(TimeSpan() - TimeLeftUntil(timeMillsFromEpoch));
  int days = elapsed.DaysPart(), hours = elapsed.HoursPart(), minutes = elapsed.MinutesPart();
  if (days > 0)
    return Filled(days >= 2 ? "TimeFormat_DaysAgo" : "TimeFormat_DayAgo",
                  Constants::TIME_NUM_DAYS_TOKEN, days);
  if (hours > 0) {
    return Filled(hours >= 2 ? "TimeFormat_HoursAgo" : "TimeFormat_HourAgo",
                  Constants::TIME_NUM_HOURS_TOKEN, hours);
  }
  if (minutes > 0) {
    return Filled(minutes >= 2 ? "TimeFormat_MinutesAgo" : "TimeFormat_MinuteAgo",
                  Constants::TIME_NUM_MINUTES_TOKEN, minutes);
  }
  return Terms::Get("TimeFormat_JustNow");
}

// The next Tuesday noon on the west coast of the United States.

namespace {

constexpr std::int64_t Hour = 3'600'000, Day = 24 * Hour;

std::int64_t DaysFromCivil(int year, int month, int day) {
  year -= month <= 2;
  std::int64_t era = year / 400, yearOfEra = year - era * 400;
  std::int64_t dayOfYear = (153 * (month + (month > 2 ? -3 : 9)) + 2) / 5 + day - 1;
  return era * 146097 + yearOfEra * 365 + yearOfEra / 4 - yearOfEra / 100 + dayOfYear - 719468;
}

/// 0 for Sunday.
int WeekdayOf(std::int64_t day) { return static_cast<int>((day % 7 + 11) % 7); }

int YearOf(std::int64_t day) {
  auto year = static_cast<int>(1970 + day / 365.2425);
  while (DaysFromCivil(year + 1, 1, 1) <= day) ++year;
  while (DaysFromCivil(year, 1, 1) > day) --year;
  return year;
}

/// The n-th Sunday of a month, 02:00 wall time, as milliseconds without a zone.
std::int64_t SundayAtTwo(int year, int month, int n) {
  std::int64_t first = DaysFromCivil(year, month, 1);
  return (first + (7 - WeekdayOf(first)) % 7 + 7 * (n - 1)) * Day + 2 * Hour;
}

/// Daylight time runs from the second Sunday of March to the first one of November.
std::int64_t PacificOffset(std::int64_t standardWallTime) {
  int year = YearOf(standardWallTime / Day);
  bool isDaylight = standardWallTime >= SundayAtTwo(year, 3, 2) &&
                    standardWallTime < SundayAtTwo(year, 11, 1) - Hour;
  return (isDaylight ? -7 : -8) * Hour;
}

}  // namespace

std::string PlayerClockManager::GetTimeRemainingUntil12NoonPSTNextTuesday() {
  std::int64_t now = CurrentEpoch();
  std::int64_t today = (now + PacificOffset(now - 8 * Hour)) / Day;
  int days = (9 - WeekdayOf(today)) % 7;
  std::int64_t noon = (today + (days == 0 ? 7 : days)) * Day + 12 * Hour;
  return FormatTimeRemaining(FormatTimeType::EVENTPOPUP, {noon - PacificOffset(noon) - now});
}

// Clocks.

std::shared_ptr<PlayerClock> PlayerClockManager::CreateClock(TimeSpan duration,
                                                             std::function<void()> onClockEnds) {
  auto clock = std::make_shared<PlayerClock>(std::move(onClockEnds), duration, CurrentEpoch());
  _playerClocks[clock];  // added before its first check, which may end it
  Task<> watch = StartRoutine(&PlayerClockManager::Watch, clock);
  if (auto running = _playerClocks.find(clock); running != _playerClocks.end())
    running->second = watch;
  return clock;
}

Task<> PlayerClockManager::Watch(std::shared_ptr<PlayerClock> clock) {
  while (!clock->IsEnded(CurrentEpoch())) co_await Seconds(WatchPeriod);
  _playerClocks.erase(clock);
  clock->Ends();
}

void PlayerClockManager::TerminateClock(const std::shared_ptr<PlayerClock>& clock) {
  auto running = _playerClocks.find(clock);
  if (running == _playerClocks.end()) return;
  running->second.Stop();
  _playerClocks.erase(running);
}

void PlayerClockManager::TerminateAllClocks() {
  StopRoutines();
  _playerClocks.clear();
}

void PlayerClockManager::OnStarted() {
  Events::AddListener(this, &PlayerClockManager::OnAppEvent);
  Events::AddListener(this, &PlayerClockManager::OnApplicationRestart);
}

void PlayerClockManager::OnDestroyed() {
  Events::RemoveListener(this, &PlayerClockManager::OnAppEvent);
  Events::RemoveListener(this, &PlayerClockManager::OnApplicationRestart);
  SceneSingleton::OnDestroyed();
}

void PlayerClockManager::OnAppEvent(const AppEvent& event) {
  if (event.EventType == AppEvent::Type::Close || event.EventType == AppEvent::Type::Terminated)
    TerminateAllClocks();
}

void PlayerClockManager::OnApplicationRestart(const ApplicationRestartEvent&) {
  TerminateAllClocks();
}
