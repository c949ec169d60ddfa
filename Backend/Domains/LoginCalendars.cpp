#include "Backend/Domains/LoginCalendars.h"

#include <limits>

#include "Backend/Domains/Players.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace LoginCalendars {
namespace {

constexpr int FirstLevel = 12;

const ContentNames calendars("login calendar", [] {
  std::set<std::string> names;
  const Value all = Shipped::Read("Data", "LoginCalendars");
  for (const auto& [name, days] : all.Entries()) names.insert(name);
  return names;
});
const ContentReferences chosenCalendar("remote/enabled_calendar_type", {{"", "login calendar"}});
const ContentUse calendarRuns("loginCalendar", [](const Value&) {});  // they only name one

const ContentRule presents("Login calendars", [](ContentCheck& check) {
  const Value all = Shipped::Read("Data", "LoginCalendars");
  for (const auto& [name, days] : all.Entries()) {
    int number = 0;
    for (const auto& [day, present] : days.Entries()) {
      if (day != ToText(++number)) {
        check.Complain(present, Format("day {0} is missing", number));
        number = Value(day).ToInt(number);
      }
      check.Read("prize", present);
    }
  }
});

std::int64_t DateOf(const Request& request) { return request.now / TimeSpan::Days(1).milliseconds; }

/// The day to tell again today, in case the reply was lost; 0 if there is nothing to tell. None on
/// a new date.
Value ToldToday(const Request& request, const std::string& calendar) {
  return request.tables.First(
      "SELECT iif(calendar = ? AND is_told_again, day, 0) FROM login_calendars "
      "WHERE user = ? AND date = ?",
      {calendar, request.userId, DateOf(request)});
}

/// Moves on by one day. A missed day costs nothing, and the first day follows the last.
int MoveOn(const Request& request, const std::string& calendar, int days) {
  int last = request.tables
                 .First("SELECT day FROM login_calendars WHERE user = ? AND calendar = ?",
                        {request.userId, calendar})
                 .ToInt();
  int today = last % days + 1;
  request.tables.Run("INSERT OR REPLACE INTO login_calendars VALUES (?, ?, ?, ?, 1)",
                     {request.userId, calendar, today, DateOf(request)});
  return today;
}

int DaysOf(const std::string& calendar) {
  return static_cast<int>(Shipped::Read("Data", "LoginCalendars")[calendar].Entries().Size());
}

/// Players finish a begun calendar before the requested one begins. Old records can have begun two;
/// then the one that ends sooner comes first.
std::string CalendarOf(const Request& request) {
  std::string calendar = request.data["calendarType"].ToText();
  int fewest = std::numeric_limits<int>::max();
  for (const auto& begun : request.tables.Run(
           "SELECT calendar, day, date FROM login_calendars WHERE user = ?", {request.userId})) {
    if (begun[2].ToLong() == DateOf(request)) return begun[0].ToText();
    int left = DaysOf(begun[0].ToText()) - begun[1].ToInt();
    if (left <= 0 || left >= fewest) continue;
    fewest = left;
    calendar = begun[0].ToText();
  }
  return calendar;
}

void AddStatus(const Request& request, Value& record) {
  if (request.data["calendarType"].ToText().empty()) return;
  std::string calendar = CalendarOf(request);
  const Value days = Shipped::Read("Data", "LoginCalendars")[calendar];
  if (days.Entries().IsEmpty() ||
      Players::RecordOf(request, request.userId)["maxLevelId"].ToInt() < FirstLevel)
    return;
  const Value told = ToldToday(request, calendar);
  int today = told.IsNone() ? MoveOn(request, calendar, DaysOf(calendar)) : told.ToInt();
  if (today == 0) return;
  record["dailyLogin"] = ValueMap{
      {"id", ToText(DateOf(request))}, {"appliedRewardDays", today}, {"dailyRewards", days}};
}

/// A player who is made up today has had today's present.
void SetUp(const Request& request) {
  request.tables.Run("INSERT INTO login_calendars VALUES (?, '', 0, ?, 0)",
                     {request.userId, DateOf(request)});
}

void Forget(const Request& request) {
  request.tables.Run("DELETE FROM login_calendars WHERE user = ?", {request.userId});
}

}  // namespace

Domain Describe() {
  return {
      .name = "loginCalendars",
      .tables = {R"(CREATE TABLE login_calendars (
                      user TEXT, calendar TEXT, day INTEGER, date INTEGER,
                      PRIMARY KEY (user, calendar)))",
                 // Before this step, presents had no ids by which the game knows what it has paid.
                 "ALTER TABLE login_calendars ADD COLUMN is_told_again INTEGER NOT NULL DEFAULT 0"},
      .addToStartupRecord = AddStatus,
      .setUp = SetUp,
      .forget = Forget,
  };
}

}  // namespace LoginCalendars
