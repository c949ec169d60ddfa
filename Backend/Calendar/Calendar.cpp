#include "Backend/Calendar/Calendar.h"

#include <algorithm>
#include <functional>
#include <set>

#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentFiles.h"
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
      rows.emplace_back(row);
    } catch (const std::runtime_error& error) {
      ContentFiles::Report("Content/Data/Calendar.json", Format("{0}: {1}", name, error.what()));
    }
  }
  return rows;
}

/// What each row answers, in the order of the starts.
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

}  // namespace

const std::vector<CalendarRow>& Calendar::Rows() {
  if (_contentVersion != ContentFiles::Version()) {
    _contentVersion = ContentFiles::Version();
    _rows = ReadRows();
  }
  return _rows;
}

std::vector<CalendarRun> Calendar::Listed(std::int64_t now) {
  auto listed = Gather(Rows(), [&](const CalendarRow& row) { return row.Current(now); });
  auto coming = Gather(Rows(), [&](const CalendarRow& row) { return row.Coming(now); });
  std::set<std::string> families;
  for (const CalendarRun& run : coming) {
    if (families.insert(run.Family()).second) listed.push_back(run);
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
