#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Engine/Data/Value.h"

/// What a row of the calendar brings round, without its dates.
struct RunTemplate {
  /// Where the game finds a family's configurations: among the start-up record's events, as a
  /// remote value, or nowhere, when they are for a domain of the back end.
  enum class Outlet { Events, Remote, Backend };

  /// Of a file's key, or of a description that may extend one. Throws std::runtime_error with what
  /// is wrong.
  explicit RunTemplate(const Value& written);
  /// As it is now, but with the prizes of a run that has begun with the other.
  RunTemplate WithPrizesOf(const RunTemplate& begun) const;

  std::string name, family;
  Outlet outlet = Outlet::Events;
  Value config, remote;
  std::int64_t listedAfterEnd = 0;

  /// Texts of the same template: by the file that it extends, and without any file.
  std::string turn, whole;
};

/// One event, sale or season, from its start up to, not including, its end.
struct CalendarRun {
  /// The template's name and the first day: "HotStreak_2027-03-01".
  std::string Id() const;
  const std::string& Family() const { return source->family; }
  bool IsRunning(std::int64_t now) const { return start <= now && now < end; }
  bool IsListed(std::int64_t now) const { return now < end + source->listedAfterEnd; }
  /// The template's, with the run's id and dates in their places.
  Value Config() const { return Dated(source->config); }
  Value RemoteValues() const { return Dated(source->remote); }

  std::shared_ptr<const RunTemplate> source;
  std::int64_t start = 0, end = 0;

 private:
  Value Dated(Value value) const;
  Value DatedText(std::string text) const;
};

/// The milliseconds of "4w", "1d12h" or "30m". Throws std::runtime_error for any other text.
std::int64_t ParseLength(std::string_view text);
