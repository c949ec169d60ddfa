#include "Backend/Domains/LoginCalendars.h"

#include "Backend/Domains/Players.h"
#include "Backend/Server/Shipped.h"
#include "Scripts/App/Core/TimeSpan.h"

namespace LoginCalendars {
namespace {

constexpr int FirstLevel = 12;

std::int64_t DateOf(const Request& request) { return request.now / TimeSpan::Days(1).milliseconds; }

bool HasHadTodays(const Request& request) {
  return !request.tables
              .First("SELECT day FROM login_calendars WHERE user = ? AND date = ?",
                     {request.userId, DateOf(request)})
              .IsNone();
}

/// A missed day costs nothing, and after the last comes the first.
int MoveOn(const Request& request, const std::string& calendar, int days) {
  int last = request.tables
                 .First("SELECT day FROM login_calendars WHERE user = ? AND calendar = ?",
                        {request.userId, calendar})
                 .ToInt();
  int today = last % days + 1;
  request.tables.Run("INSERT OR REPLACE INTO login_calendars VALUES (?, ?, ?, ?)",
                     {request.userId, calendar, today, DateOf(request)});
  return today;
}

void AddStatus(const Request& request, Value& record) {
  std::string calendar = request.data["calendarType"].ToText();
  const Value days = Shipped::Read("Data", "LoginCalendars")[calendar];
  if (days.Entries().IsEmpty() || HasHadTodays(request) ||
      Players::RecordOf(request, request.userId)["maxLevelId"].ToInt() < FirstLevel)
    return;
  int today = MoveOn(request, calendar, static_cast<int>(days.Entries().Size()));
  record["dailyLogin"] = ValueMap{{"appliedRewardDays", today}, {"dailyRewards", days}};
}

/// Who was made up today has had today's present.
void SetUp(const Request& request) {
  request.tables.Run("INSERT INTO login_calendars VALUES (?, '', 0, ?)",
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
                      PRIMARY KEY (user, calendar)))"},
      .addToStartupRecord = AddStatus,
      .setUp = SetUp,
      .forget = Forget,
  };
}

}  // namespace LoginCalendars
