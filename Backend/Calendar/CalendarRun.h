#pragma once

#include <cstdint>
#include <memory>
#include <string>

#include "Engine/Data/Value.h"

/// A turn of a calendar row: what it brings, without its dates.
struct RunTemplate {
  /// Where the game finds a family's configurations: among the start-up record's events, as a
  /// remote value, or nowhere if they are for a domain of the back end.
  enum class Outlet { Events, Remote, Backend };

  /// Reads a file's key, or a description that may extend a file. Throws std::runtime_error with
  /// what is wrong.
  explicit RunTemplate(const Value& written);
  /// A copy with the prizes of `begun`, with which a run has begun.
  RunTemplate WithPrizesOf(const RunTemplate& begun) const;

  std::string name, family;
  Outlet outlet = Outlet::Events;
  Value config, remote;
  std::int64_t listedAfterEnd = 0;

  /// The template as JSON: `turn` may extend a file, `whole` contains everything.
  std::string turn, whole;
};

/// One event, sale or season, from its start up to, not including, its end.
struct CalendarRun {
  /// The template's name and the first day: "HotStreak_2027-03-01".
  std::string Id() const;
  const std::string& Family() const { return source->family; }
  bool IsRunning(std::int64_t now) const { return start <= now && now < end; }
  bool IsListed(std::int64_t now) const { return now < end + source->listedAfterEnd; }
  /// The template's, with the run's id and dates filled in.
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
