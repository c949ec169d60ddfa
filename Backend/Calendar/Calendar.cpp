#include "Backend/Calendar/Calendar.h"

#include <algorithm>
#include <functional>
#include <limits>
#include <memory>

#include "Backend/Server/Database.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/ContentSources.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace {

std::vector<CalendarRow> ReadRows() {
  std::vector<CalendarRow> rows;
  const Value calendar = Shipped::Read("Data", "Calendar");
  for (const auto& [name, row] : calendar.Entries()) {
    try {
      rows.emplace_back(name, row);
    } catch (const std::runtime_error& error) {
      ContentFiles::Report("Content/Data/Calendar.json", Format("{0}: {1}", name, error.what()));
    }
  }
  return rows;
}

/// The rows of the calendar's file, without the runs that have begun.
const std::vector<CalendarRow>& WrittenRows() {
  static std::vector<CalendarRow> rows;
  static ContentSources sources;
  if (sources.HaveChanged()) sources = ContentSources::Of([] { rows = ReadRows(); });
  return rows;
}

/// Collects the runs that `runsOf` returns for each row, in the order of their starts.
std::vector<CalendarRun> Gather(
    const std::vector<CalendarRow>& rows,
    const std::function<std::vector<CalendarRun>(const CalendarRow&)>& runsOf) {
  std::vector<CalendarRun> runs;
  for (const CalendarRow& row : rows) std::ranges::move(runsOf(row), std::back_inserter(runs));
  std::ranges::stable_sort(runs, {}, &CalendarRun::start);
  return runs;
}

Value ConfigsByFamily(const std::vector<CalendarRun>& runs, RunTemplate::Outlet outlet) {
  Value families = ValueMap();
  for (const CalendarRun& run : runs) {
    if (run.source->outlet == outlet) families[run.Family()].Items().push_back(run.Config());
  }
  return families;
}

/// Remembers its results, because many runs share a template.
std::shared_ptr<const RunTemplate> ReadTemplate(const std::string& text) {
  struct Known {
    std::shared_ptr<const RunTemplate> read;
    ContentSources sources;
  };
  static std::map<std::string, Known> known;
  auto& [read, sources] = known[text];
  if (sources.HaveChanged())
    sources = ContentSources::Of([&] { read = std::make_shared<RunTemplate>(ParseJson(text)); });
  return read;
}

/// A changed template file changes a run that is on, except for the prizes that it has shown. A run
/// that is over, or whose file cannot be read, stays as it was.
std::shared_ptr<const RunTemplate> TemplateOf(const std::string& turn, const std::string& whole,
                                              bool isOver) {
  std::shared_ptr<const RunTemplate> begun = ReadTemplate(whole);
  try {
    if (!isOver) return std::make_shared<RunTemplate>(ReadTemplate(turn)->WithPrizesOf(*begun));
  } catch (const std::runtime_error&) {
  }
  return begun;
}

void Write(Database& tables, const std::string& row, const BegunRun& run) {
  tables.Run(
      "INSERT INTO begun_runs VALUES (?, ?, ?, ?, ?, ?, ?, ?) ON CONFLICT DO UPDATE SET "
      "calendar_row = excluded.calendar_row, end = excluded.end, "
      "row_length = excluded.row_length, is_over = excluded.is_over, "
      "template = excluded.template WHERE NOT is_over",
      {run.Id(), row, run.start, run.end, run.rowLength, run.isOver ? 1 : 0, run.source->turn,
       run.source->whole});
}

}  // namespace

Calendar::Calendar(Database& tables) : _tables(tables) {
  _tables.Migrate("calendar", {R"(
    CREATE TABLE begun_runs (
      id TEXT PRIMARY KEY, calendar_row TEXT, start INTEGER, end INTEGER, row_length INTEGER,
      is_over INTEGER, turn TEXT, template TEXT))"});
}

const std::vector<CalendarRow>& Calendar::Rows() {
  const std::int64_t version = _tables.VersionOfOthers();
  if (_version == version && !_sources.HaveChanged()) return _rows;
  _version = version;
  _sources = ContentSources::Of([&] {
    _rows = WrittenRows();
    KeepBegunRuns();
  });
  _nextNews = 0;
  return _rows;
}

void Calendar::KeepBegunRuns() {
  for (const Database::Row& run : _tables.Run(
           "SELECT calendar_row, start, end, row_length, is_over, turn, template FROM begun_runs "
           "ORDER BY start")) {
    bool isOver = run[4].ToInt() != 0;
    auto source = TemplateOf(run[5].ToText(), run[6].ToText(), isOver);
    RowOf(run[0].ToText(), source->name)
        .Keep({{source, run[1].ToLong(), run[2].ToLong()}, run[3].ToLong(), isOver});
  }
}

/// The row with this turn, or else this name: rows can be renamed or split. Adds one if there is
/// none.
CalendarRow& Calendar::RowOf(const std::string& name, const std::string& turn) {
  auto claim = [&](const CalendarRow& row) { return 2 * row.Brings(turn) + (row.Name() == name); };
  auto row = std::ranges::max_element(_rows, {}, claim);
  if (row == _rows.end() || claim(*row) == 0) row = _rows.insert(_rows.end(), CalendarRow(name));
  return *row;
}

void Calendar::KeepUp(std::int64_t now, const std::function<void(const CalendarRun&)>& tell) {
  Rows();
  if (_noted <= now && now < _nextNews) return;
  std::int64_t seen = std::min(now, _tables.First("SELECT MAX(last_seen) FROM users").ToLong());
  std::vector<std::pair<std::string, BegunRun>> news;
  for (const CalendarRow& row : _rows) {
    for (const BegunRun& run : row.News(now, seen)) news.emplace_back(row.Name(), run);
  }
  if (!news.empty()) {
    Database::Transaction transaction(_tables);
    for (const auto& [row, run] : news) {
      Write(_tables, row, run);
      if (tell) tell(run);
    }
    transaction.Commit();
    _version.reset();
    Rows();
  }
  _noted = now;
  _nextNews = std::numeric_limits<std::int64_t>::max();
  for (const CalendarRow& row : _rows) {
    for (const CalendarRun& run : row.Between(now, now)) _nextNews = std::min(_nextNews, run.end);
    for (const CalendarRun& run : row.Coming(now)) _nextNews = std::min(_nextNews, run.start);
  }
}

std::vector<CalendarRun> Calendar::Listed(std::int64_t now) {
  auto listed = Gather(Rows(), [&](const CalendarRow& row) { return row.Current(now); });
  auto coming = Gather(Rows(), [&](const CalendarRow& row) { return row.Coming(now); });
  std::map<std::string, std::int64_t> starts;  // the next start, by family
  for (const CalendarRun& run : coming) {
    if (starts.emplace(run.Family(), run.start).first->second == run.start) listed.push_back(run);
  }
  return listed;
}

std::vector<CalendarRun> Calendar::Between(std::int64_t from, std::int64_t to) {
  return Gather(Rows(), [&](const CalendarRow& row) { return row.Between(from, to); });
}

std::optional<CalendarRun> Calendar::Find(const std::string& id) {
  std::optional<std::int64_t> day = Dates::Parse(id.substr(id.rfind('_') + 1));
  if (!day) return std::nullopt;
  for (const CalendarRun& run : Between(*day, *day + TimeSpan::Days(1).milliseconds)) {
    if (run.Id() == id) return run;
  }
  return std::nullopt;
}

Value Calendar::Events(std::int64_t now) {
  return ConfigsByFamily(Listed(now), RunTemplate::Outlet::Events);
}

std::map<std::string, std::string> Calendar::RemoteValues(std::int64_t now) {
  std::vector<CalendarRun> listed = Listed(now);
  Value values = ConfigsByFamily(listed, RunTemplate::Outlet::Remote);
  for (const CalendarRun& run : listed) {
    // A map gathers the entries of all listed runs; any other value holds while its run is on.
    for (const auto& [key, value] : run.RemoteValues().Entries()) {
      if (value.IsMap() || run.IsRunning(now)) Shipped::LayOver(values[key], value);
    }
  }
  std::map<std::string, std::string> texts;
  for (const auto& [key, value] : values.Entries())
    texts[key] = value.IsText() ? value.ToText() : WriteJson(value);
  return texts;
}
