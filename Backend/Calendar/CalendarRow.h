#pragma once

#include <cstdint>
#include <limits>
#include <memory>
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

/// Runs that repeat for ever from a first start on, and take turns among their templates; or one
/// that comes once, and again when it has got another date. Those that have begun stay what they
/// are when the row becomes another.
class CalendarRow {
 public:
  /// One that is not in the calendar any more: what has begun goes on.
  explicit CalendarRow(std::string name) : _name(std::move(name)) {}
  /// Throws std::runtime_error with what is wrong.
  CalendarRow(std::string name, const Value& written);

  const std::string& Name() const { return _name; }
  bool Brings(const std::string& turn) const;

  /// In the order of their starts. Only a run's end still follows the row's length, until it is
  /// over.
  void Keep(BegunRun run);

  /// Those that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to) const;
  /// Those that have begun, and have not ended longer ago than their template keeps them listed.
  std::vector<CalendarRun> Current(std::int64_t now) const;
  /// The next of each turn.
  std::vector<CalendarRun> Coming(std::int64_t now) const;
  /// What there is to keep: those that have begun, ended or got another end since `Keep`. Until
  /// `seen`, players have found on what was on, so nothing is ended before.
  std::vector<BegunRun> News(std::int64_t now, std::int64_t seen) const;

 private:
  void ReadDates(const Value& written);
  bool ComesOnce() const { return Period() == Never; }
  /// They are numbered from 0. None where one that has begun has taken its place, for whoever moves
  /// a row does not bring it round twice, or holds it back beyond half the way to the next.
  std::optional<CalendarRun> Run(std::int64_t number) const;
  const std::shared_ptr<const RunTemplate>& TurnOf(std::int64_t number) const;
  void FollowTurn(const BegunRun& run);
  bool HasNewLength(const BegunRun& run) const;
  std::int64_t Period() const;
  /// Whose place it takes; -1 before the first.
  std::int64_t NumberOf(const BegunRun& run) const;
  std::int64_t StartOf(std::int64_t number) const;
  std::int64_t CountStartedBy(std::int64_t time) const;
  std::int64_t LatestBy(std::int64_t time) const;  ///< or else the first

  /// The period of what comes once.
  static constexpr std::int64_t Never = std::numeric_limits<std::int64_t>::max() / 4;

  std::string _name;
  std::int64_t _first = 0, _length = 0;
  std::optional<std::int64_t> _period;  // none for a calendar year
  std::vector<std::shared_ptr<const RunTemplate>> _turns;
  std::int64_t _nextNumber = 0, _nextTurn = 0;  // of the run after those that have begun
  std::vector<BegunRun> _begun;
};
