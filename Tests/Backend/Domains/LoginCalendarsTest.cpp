#include <numeric>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;

class LoginCalendarsTest : public ServerTest {
 protected:
  LoginCalendarsTest() { Reach(12); }

  void Reach(int level) { SyncAs("ann", ValueMap{{"maxLevelId", level}}); }
  /// 0 if the reply has no status.
  int DayTold(const char* calendar, const char* user = "ann") {
    ValueMap known{{"economyHash", "known"}, {"eventHash", "known"}};
    if (calendar) known["calendarType"] = calendar;
    FunctionReply reply = CallAs(user, "turboStart", known);
    const Value status = reply.Data["dailyLogin"];
    EXPECT_TRUE(status.IsNone() || status["dailyRewards"].Entries().Size() >= 7);
    return status["appliedRewardDays"].ToInt();
  }
  static void Pass(double days) { Clock::Pass(TimeSpan::Days(days).TotalSeconds()); }
};

TEST_F(LoginCalendarsTest, MoveOnByOneDayWithTheFirstStartOfADate) {
  std::vector<int> days;
  for (int date = 0; date < 9; ++date) {
    days.push_back(DayTold("SEVENDAY"));
    EXPECT_EQ(DayTold("SEVENDAY"), days.back()) << "the answer may have been lost";
    Pass(date == 3 ? 5 : 1);  // missed days cost nothing
  }
  EXPECT_THAT(days, ElementsAre(1, 2, 3, 4, 5, 6, 7, 1, 2));
}

TEST_F(LoginCalendarsTest, AreFinishedBeforeAnotherOneBegins) {
  std::vector<int> days;
  for (int date = 0; date < 38; ++date, Pass(1)) {
    bool isLongWanted = date >= 5 && date < 20;
    days.push_back(DayTold(isLongWanted ? "THIRTYDAY" : "SEVENDAY"));
  }
  std::vector<int> expected(38);
  std::iota(expected.begin(), expected.begin() + 7, 1);
  std::iota(expected.begin() + 7, expected.begin() + 37, 1);
  expected.back() = 1;
  EXPECT_EQ(days, expected);
}

TEST_F(LoginCalendarsTest, AreBothFinishedByWhoHasBegunBoth) {
  backend->Tables().Run(
      "INSERT INTO login_calendars (user, calendar, day, date) "
      "VALUES ('ann', 'SEVENDAY', 6, 100), ('ann', 'THIRTYDAY', 28, 101)");
  std::vector<int> days;
  for (int date = 0; date < 4; ++date, Pass(1)) days.push_back(DayTold("SEVENDAY"));
  EXPECT_THAT(days, ElementsAre(7, 29, 30, 1));
}

TEST_F(LoginCalendarsTest, AreForThoseWhoAskAndHaveComeFarEnough) {
  EXPECT_EQ(DayTold(nullptr), 0);
  EXPECT_EQ(DayTold("FORTNIGHT"), 0);
  EXPECT_EQ(DayTold("SEVENDAY", "bo"), 0);
  Reach(11);
  EXPECT_EQ(DayTold("SEVENDAY"), 0);
  Reach(12);
  EXPECT_EQ(DayTold("SEVENDAY"), 1);
}

}  // namespace
