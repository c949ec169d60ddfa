#pragma once

#include <optional>
#include <vector>

#include "Backend/Calendar/CalendarRun.h"

/// Runs that repeat for ever from a first start on, and take turns among their templates.
class CalendarRow {
 public:
  /// Throws std::runtime_error with what is wrong.
  explicit CalendarRow(const Value& written);

  /// Those that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to) const;
  /// Those that have begun, and have not ended longer ago than their template keeps them listed.
  std::vector<CalendarRun> Current(std::int64_t now) const;
  /// The next of each turn.
  std::vector<CalendarRun> Coming(std::int64_t now) const;

 private:
  /// They are numbered from 0.
  CalendarRun Run(std::int64_t number) const;
  std::int64_t StartOf(std::int64_t number) const;
  std::int64_t CountStartedBy(std::int64_t time) const;

  std::int64_t _first = 0, _length = 0;
  std::optional<std::int64_t> _period;  // none for a calendar year
  std::vector<std::shared_ptr<const RunTemplate>> _turns;
};
