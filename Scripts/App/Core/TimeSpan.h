#pragma once

#include <compare>
#include <cstdint>

/// A length of time in whole milliseconds. Its parts are cut toward zero: 25 h 3 min has 1 day, 1
/// hour and 3 minutes.
struct TimeSpan {
  std::int64_t milliseconds = 0;

  static constexpr TimeSpan Days(double n) { return Hours(n * 24); }
  static constexpr TimeSpan Hours(double n) { return Minutes(n * 60); }
  static constexpr TimeSpan Minutes(double n) { return Seconds(n * 60); }
  static constexpr TimeSpan Seconds(double n) { return {static_cast<std::int64_t>(n * 1000)}; }

  constexpr double TotalDays() const { return TotalHours() / 24; }
  constexpr double TotalHours() const { return TotalMinutes() / 60; }
  constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
  constexpr double TotalSeconds() const { return static_cast<double>(milliseconds) / 1000; }

  constexpr int DaysPart() const { return static_cast<int>(milliseconds / 86'400'000); }
  constexpr int HoursPart() const { return static_cast<int>(milliseconds / 3'600'000 % 24); }
  constexpr int MinutesPart() const { return static_cast<int>(milliseconds / 60'000 % 60); }
  constexpr int SecondsPart() const { return static_cast<int>(milliseconds / 1000 % 60); }

  friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;
  friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) {
    return {a.milliseconds + b.milliseconds};
  }
  friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) {
    return {a.milliseconds - b.milliseconds};
  }
};
