#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "Backend/Calendar/CalendarRow.h"
#include "Engine/Content/ContentSources.h"

class Database;

/// The one schedule of events, sales and seasons, `Data/Calendar.json`, as dated runs. Lists of
/// runs are in the order of their starts. A row that cannot be read is logged and left out.
class Calendar {
 public:
  explicit Calendar(Database& tables);

  /// Stores which runs have begun, ended or got another end, so that edits of the calendar take
  /// none from the players. Calls `tell` for each in the same transaction.
  void KeepUp(std::int64_t now, const std::function<void(const CalendarRun&)>& tell = {});

  /// Returns what the game is sent: for each family the runs that are on, those that have ended but
  /// still matter, and the next, or several that begin together.
  std::vector<CalendarRun> Listed(std::int64_t now);
  /// The runs that are on at some moment from `from` up to and including `to`.
  std::vector<CalendarRun> Between(std::int64_t from, std::int64_t to);
  /// Finds a run, however long ago it ended.
  std::optional<CalendarRun> Find(const std::string& id);

  /// The start-up record's "events": the listed configurations by family.
  Value Events(std::int64_t now);
  /// Texts by key; other values are written as JSON.
  std::map<std::string, std::string> RemoteValues(std::int64_t now);

 private:
  /// The rows of the calendar's file, with the runs that have begun.
  const std::vector<CalendarRow>& Rows();
  void KeepBegunRuns();
  CalendarRow& RowOf(const std::string& name, const std::string& turn);

  Database& _tables;
  std::vector<CalendarRow> _rows;
  ContentSources _sources;                 // of the rows
  std::optional<std::int64_t> _version;    // `VersionOfOthers` when the rows were read
  std::int64_t _noted = 0, _nextNews = 0;  // between these times nothing begins or ends
};
