#include "Tools/look/CalendarCut.h"

#include <sstream>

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

void ChangeInCalendar(const std::string& row, const std::string& change) {
  Value calendar = *Assets::Get<Value>("Calendar");
  const Value members = ParseJson(change);
  if (members.IsNone()) calendar.Entries().Remove(row);
  for (const auto& [name, value] : members.Entries()) calendar[row][name] = value;
  ContentFiles::Add("calendar", {{"Data/Calendar.json", WriteJson(calendar)}});
}
