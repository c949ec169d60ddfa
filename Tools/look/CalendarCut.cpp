#include "Tools/look/CalendarCut.h"

#include <functional>
#include <sstream>
#include <stdexcept>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"

void LeaveOfCalendar(const std::string& rows) {
  ContentFiles::Remove("calendar");
  const Value calendar = *Assets::Get<Value>("Calendar");
  Value left = ValueMap();
  std::istringstream names(rows);
  for (std::string row; std::getline(names, row, ',');) {
    if (!calendar[row].IsNone())
      left[row] = calendar[row];
    else
      left["extends"] = row;
  }
  ContentFiles::Add("calendar", {{"Data/Calendar.json", WriteJson(left)}});
  if (rows != DailyPresents) ContentFiles::Add("presents", {{"Data/LoginCalendars.json", "{}"}});
}

namespace {

void EditCalendar(const std::string& row, const std::function<void(ValueMap&, Value)>& edit) {
  Value calendar = *Assets::Get<Value>("Calendar");
  const Value written = calendar[row];
  if (written.IsNone()) throw std::runtime_error("The calendar has no row " + row);
  calendar.Entries().Remove(row);
  edit(calendar.Entries(), written);
  ContentFiles::Add("calendar", {{"Data/Calendar.json", WriteJson(calendar)}});
}

}  // namespace

void ChangeInCalendar(const std::string& row, const std::string& change) {
  const Value members = ParseJson(change);
  EditCalendar(row, [&](ValueMap& calendar, Value written) {
    for (const auto& [name, value] : members.Entries()) written[name] = value;
    if (!members.IsNone()) calendar[row] = std::move(written);
  });
}

void RenameInCalendar(const std::string& row, const std::string& name) {
  EditCalendar(row,
               [&](ValueMap& calendar, Value written) { calendar[name] = std::move(written); });
}
