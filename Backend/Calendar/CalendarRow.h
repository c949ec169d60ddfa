#pragma once

#include <cstdint>
#include <limits>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "Backend/Calendar/CalendarRun.h"

/// A run that has begun, as the back end has stored it.
struct BegunRun : CalendarRun {
  std::int64_t rowLength = 0;  ///< the row's length, from which `end` follows
  bool isOver = false;         ///< the end has been stored too
};

/// A row of the calendar. Its runs repeat forever, and its templates take turns; or it has one run,
/// which comes again if it gets another date. Once a run has begun, edits only change its length.
class CalendarRow {
 public:
  /// For runs that have begun before their row left the calendar.
  explicit CalendarRow(std::string name) : _name(std::move(name)) {}
  /// Throws std::runtime_error with what is wrong.
  CalendarRow(std::string name, const Value& written);

  const std::string& Name() const { return _name; }
  bool Brings(const std::string& turn) const;

  /// Adds a run that has begun, in the order of their starts. Its end follows the row's length
  /// until it is over.
  void Keep(BegunRun run);

  /// The runs that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to) const;
  /// The runs that have begun and are still listed.
  std::vector<CalendarRun> Current(std::int64_t now) const;
  /// The next run of each turn.
  std::vector<CalendarRun> Coming(std::int64_t now) const;
  /// The runs to store, because they have begun, ended or got another end since `Keep`. A new
  /// length ends no run before `seen`, when a player last visited.
  std::vector<BegunRun> News(std::int64_t now, std::int64_t seen) const;

 private:
  void ReadDates(const Value& written);
  bool ComesOnce() const { return Period() == Never; }
  /// Runs count from 0. None if a begun run has taken this one's place, because a moved row must
  /// not bring a run twice, or delays it by more than half the time to the next.
  std::optional<CalendarRun> Run(std::int64_t number) const;
  const std::shared_ptr<const RunTemplate>& TurnOf(std::int64_t number) const;
  void FollowTurn(const BegunRun& run);
  bool HasNewLength(const BegunRun& run) const;
  std::int64_t Period() const;
  /// The number whose place a begun run takes; -1 before the first.
  std::int64_t NumberOf(const BegunRun& run) const;
  std::int64_t StartOf(std::int64_t number) const;
  std::int64_t CountStartedBy(std::int64_t time) const;
  std::int64_t LatestBy(std::int64_t time) const;  ///< 0 if none has started

  /// The period of a row that comes once.
  static constexpr std::int64_t Never = std::numeric_limits<std::int64_t>::max() / 4;

  std::string _name;
  std::int64_t _first = 0, _length = 0;
  std::optional<std::int64_t> _period;  // none for a calendar year
  std::vector<std::shared_ptr<const RunTemplate>> _turns;
  std::int64_t _nextNumber = 0, _nextTurn = 0;  // of the run after those that have begun
  std::vector<BegunRun> _begun;
};
