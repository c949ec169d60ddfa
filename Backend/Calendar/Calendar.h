#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Backend/Calendar/CalendarRow.h"

/// The one schedule of events, sales and seasons, `Data/Calendar.json`, as dated runs. Lists of
/// runs are in the order of their starts. A row that cannot be read is logged and left out.
class Calendar {
 public:
  /// What the game is told of: for each family the runs that are on, those that have ended but
  /// still matter, and the next.
  std::vector<CalendarRun> Listed(std::int64_t now);
  /// The runs that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to);
  /// However long ago it has ended.
  std::optional<CalendarRun> Find(const std::string& id);

  /// The start-up record's "events": the listed configurations by family.
  Value Events(std::int64_t now);
  /// By key, as texts.
  std::map<std::string, std::string> RemoteValues(std::int64_t now);

 private:
  const std::vector<CalendarRow>& Rows();

  std::vector<CalendarRow> _rows;
  std::optional<unsigned> _contentVersion;  // from which the rows were read
};
