#include "Tools/look/CalendarCut.h"

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"

void LeaveOfCalendar(const std::string& row) {
  ContentFiles::Remove("calendar");
  const Value calendar = *Assets::Get<Value>("Calendar");
  Value left = ValueMap();
  if (!calendar[row].IsNone())
    left[row] = calendar[row];
  else if (!row.empty())
    left["extends"] = row;
  ContentFiles::Add("calendar", {{"Data/Calendar.json", WriteJson(left)}});
  if (row != DailyPresents) ContentFiles::Add("presents", {{"Data/LoginCalendars.json", "{}"}});
}
