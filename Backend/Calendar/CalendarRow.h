#pragma once

#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Backend/Calendar/CalendarRun.h"

/// A run that has been met since its start.
struct BegunRun : CalendarRun {
  std::int64_t rowLength = 0;  ///< by which it ends
  bool isOver = false;         ///< it has been met since its end, too
};

/// Runs that repeat for ever from a first start on, and take turns among their templates. Those
/// that have begun stay what they are when the row becomes another.
class CalendarRow {
 public:
  /// One that is not in the calendar any more: what has begun goes on.
  explicit CalendarRow(std::string name) : _name(std::move(name)) {}
  /// Throws std::runtime_error with what is wrong.
  CalendarRow(std::string name, const Value& written);

  const std::string& Name() const { return _name; }

  /// Only its end still follows the row's length, until it is over.
  void Keep(BegunRun run);

  /// Those that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to) const;
  /// Those that have begun, and have not ended longer ago than their template keeps them listed.
  std::vector<CalendarRun> Current(std::int64_t now) const;
  /// The next of each turn.
  std::vector<CalendarRun> Coming(std::int64_t now) const;
  /// What there is to keep: those that have begun, ended or got another end since `Keep`.
  std::vector<BegunRun> News(std::int64_t now) const;

 private:
  /// They are numbered from 0. None where one that has begun has taken its place: whoever moves a
  /// row does not bring it round twice.
  std::optional<CalendarRun> Run(std::int64_t number) const;
  std::int64_t StartOf(std::int64_t number) const;
  std::int64_t CountStartedBy(std::int64_t time) const;

  std::string _name;
  std::int64_t _first = 0, _length = 0;
  std::optional<std::int64_t> _period;  // none for a calendar year
  std::vector<std::shared_ptr<const RunTemplate>> _turns;
  std::vector<BegunRun> _begun;
};
