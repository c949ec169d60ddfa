// The login calendars in the whole game.

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/TimeSpan.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/DailyLogin/Calendar30DayPopupController.h"
#include "Scripts/LiveEvents/DailyLogin/CalendarPopupController.h"
#include "Scripts/LiveEvents/DailyLogin/DailyLoginManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using testing::ElementsAre;

template <class Popup>
bool IsOpen() {
  return UIManager::Instance()->IsPopupActive<Popup>();
}

/// Each day, the game starts, and is killed after the present is claimed.
TEST(DailyLogin, PaysEachDayOnce) {
  ScratchFolder device;
  std::vector<std::string> claimed;
  auto claim = [&](TestGame& game) {
    AnalyticsManager::SetRecorder([&](AnalyticsEventType type, const Value& told) {
      if (type == AnalyticsEventType::daily_calendar)
        claimed.push_back(told["login_reward_days"].ToText());
    });
    // The made-up player has had today's present. The calendar now counts five days.
    LocalBackend::Instance().Tables().Run(
        "INSERT OR IGNORE INTO login_calendars (user, calendar, day, date) "
        "SELECT user, 'SEVENDAY', 5, 0 FROM login_calendars");
    if (!game.StepUntil(IsOpen<CalendarPopupController>)) return;
    game.StepSeconds(2);
    Fingertip finger(game);
    finger.Tap("CalendarPopupController/Claim");
    finger.Tap("CalendarPopupController/Claim");
  };
  std::int64_t date = *Dates::Parse("2027-03-01T12:00");
  int coins = 0;
  for (int start = 0; start < 4; ++start) {
    coins = CoinsAfterStartOn(device, "EverythingOpen", "LoginCalendars",
                              Dates::DayOf(date).c_str(), true, claim);
    date += TimeSpan::Days(1).milliseconds;
  }
  EXPECT_THAT(claimed, ElementsAre("6", "7", "1"));
  EXPECT_EQ(coins, 8000 + 200 + 50);
}

class DailyLoginTest : public testing::Test {
 protected:
  static DailyLoginManager& Login() { return DailyLoginManager::Instance(); }
  static int Coins() { return ThePlayer().HardCurrencyBalance(); }

  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  }
  /// Each day pays ten times its number.
  static Value Status(int today, int days) {
    Value status{ValueMap{
        {"id", ToText(today)}, {"appliedRewardDays", today}, {"dailyRewards", ValueMap()}}};
    for (int day = 1; day <= days; ++day)
      status["dailyRewards"][std::to_string(day)] = ValueMap{{"HARD_CURRENCY", 10 * day}};
    return status;
  }

  TestGame game;
};

TEST_F(DailyLoginTest, ClaimsHoweverTheCalendarIsClosed) {
  int coins = Coins();
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  game.StepSeconds(1);
  UIManager::Instance()->GetActivePopup<CalendarPopupController>()->OnCancel();
  game.StepSeconds(1);
  EXPECT_EQ(Coins(), coins + 30);

  Login().OnDailyCalendarRewardReceived(Status(4, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));  // the queue goes on
  UIManager::Instance()->CloseAllPopups();
  game.Step(2);
  EXPECT_EQ(Coins(), coins + 70);

  Login().OnDailyCalendarRewardReceived(Status(5, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  Login().ResetDailyCalendarData();
  UIManager::Instance()->CloseAllPopups();
  game.Step(2);
  EXPECT_EQ(Coins(), coins + 70);

  for (const char* telling : {"first", "second"}) {
    Login().OnDailyCalendarRewardReceived(Status(6, 7));
    EXPECT_EQ(Coins(), coins + 70 + 50) << "yesterday's, which was left: " << telling;
  }
}

/// On a slow line, the game asks again before the back end has replied.
TEST_F(DailyLoginTest, OpensOnceHoweverOftenADayIsTold) {
  int coins = Coins();
  for (int telling = 0; telling < 2; ++telling) Login().OnDailyCalendarRewardReceived(Status(3, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  UIManager::Instance()->CloseAllPopups();
  game.Step(2);
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  constexpr double QueuesPause = 3;
  game.StepSeconds(QueuesPause + 1);
  EXPECT_FALSE(IsOpen<CalendarPopupController>());
  EXPECT_EQ(Coins(), coins + 30);
}

TEST_F(DailyLoginTest, PaysADayOnceThatTheBackEndDoesNotName) {
  int coins = Coins();
  Value status = Status(3, 7);
  status.Entries().Remove("id");
  for (int telling = 0; telling < 2; ++telling) Login().OnDailyCalendarRewardReceived(status);
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  UIManager::Instance()->CloseAllPopups();
  game.Step(2);
  EXPECT_EQ(Coins(), coins + 30);

  Clock::Pass(7 * 24 * 60 * 60);
  Login().OnDailyCalendarRewardReceived(status);
  game.Hide();
  EXPECT_EQ(Coins(), coins + 60) << "this is next week's";
}

TEST_F(DailyLoginTest, OpensOnceForTodayWhenYesterdaysStillWaitsForTheMap) {
  int coins = Coins();
  for (int day : {3, 4}) Login().OnDailyCalendarRewardReceived(Status(day, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(5);
  EXPECT_FALSE(IsOpen<CalendarPopupController>());
  EXPECT_EQ(Coins(), coins + 70);
}

TEST_F(DailyLoginTest, PaysOnceWhoLeavesBeforeTheCalendarHasOpened) {
  int coins = Coins();
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  game.Hide();
  EXPECT_EQ(Coins(), coins + 30);
  game.ShowAfter(1);
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  UIManager::Instance()->CloseAllPopups();
  game.Step(2);
  EXPECT_EQ(Coins(), coins + 30);

  Login().OnDailyCalendarRewardReceived(Status(4, 7));
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_EQ(Coins(), coins + 70);
}

TEST_F(DailyLoginTest, AnAdvertisementCanFollowTheClaim) {
  LocalAdvertisements::Instance().SetEmpty(false);
  int coins = Coins();
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  ASSERT_TRUE(game.StepUntil(IsOpen<CalendarPopupController>));
  game.StepSeconds(2);
  auto calendar = UIManager::Instance()->GetActivePopup<CalendarPopupController>();
  calendar->ScheduleAd();
  calendar->OnClaimButton();
  ASSERT_TRUE(game.StepUntil([] { return bool(World::FindAny<PhoneAdvertisement>()); }));
  Fingertip finger(game);
  TestAds::End(finger, true);
  game.StepSeconds(1);
  EXPECT_FALSE(IsOpen<CalendarPopupController>());
  EXPECT_EQ(Coins(), coins + 30 + 20);
}

TEST_F(DailyLoginTest, APresentOpensByItselfAndIsPaid) {
  int coins = Coins();
  Login().OnDailyCalendarRewardReceived(Status(18, 30));
  ASSERT_TRUE(game.StepUntil(IsOpen<ProgressionBonusPopup>));
  EXPECT_EQ(Coins(), coins + 180);
  game.StepSeconds(2);
  EXPECT_FALSE(IsOpen<Calendar30DayPopupController>());
  EXPECT_EQ(Coins(), coins + 180);
}

TEST_F(DailyLoginTest, TakesNoStatusThatItCannotPay) {
  struct Case {
    const char* status;
    bool isTaken;
  };
  const Case cases[] = {
      {R"({ "appliedRewardDays": 1, "dailyRewards": { "1": { "HARD_CURRENCY": 1 } } })", true},
      {R"({ "appliedRewardDays": 0, "dailyRewards": { "1": { "HARD_CURRENCY": 1 } } })", false},
      {R"({ "appliedRewardDays": 2, "dailyRewards": { "1": { "HARD_CURRENCY": 1 } } })", false},
      {R"({ "appliedRewardDays": 8, "dailyRewards": { "8": { "HARD_CURRENCY": 1 } } })", false},
      {R"({ "appliedRewardDays": 1, "dailyRewards": { "one": { "HARD_CURRENCY": 1 } } })", false},
      {R"({ "appliedRewardDays": 1, "dailyRewards": { "1": 5 } })", false},
      {R"({ "appliedRewardDays": 1, "dailyRewards": 5 })", false},
      {R"({ "appliedRewardDays": 1 })", false},
  };
  for (const Case& each : cases) {
    std::size_t waiting = CommandQueue::Instance().Commands().size();
    Login().OnDailyCalendarRewardReceived(ParseJson(each.status));
    EXPECT_EQ(CommandQueue::Instance().Commands().size() > waiting, each.isTaken) << each.status;
  }
}

TEST_F(DailyLoginTest, TheMakersChangeSingleDays) {
  Login().OnDailyCalendarRewardReceived(Status(3, 7));
  Login().SetRewardsOverride(R"({ "3": { "SINGLE_BREAKER": 2 }, "40": { "SINGLE_BREAKER": 9 } })");
  EXPECT_EQ(Login().CalendarLoginStatus()->DailyRewards.at(3), (RewardMap{{"SINGLE_BREAKER", 2}}));
  EXPECT_EQ(Login().CalendarLoginStatus()->DailyRewards.size(), 7u);
  EXPECT_ANY_THROW(Login().SetRewardsOverride("{"));
  for (int days : {7, 30}) {  // the long one is not wanted now, only finished
    Login().OnDailyCalendarRewardReceived(Status(3, days));
    EXPECT_EQ(Login().CalendarLoginStatus()->DailyRewards.at(3).contains("SINGLE_BREAKER"),
              days == 7);
  }
}

TEST_F(DailyLoginTest, TheMakersCanTakeTheirChangesBackWhileTheGameIsOpen) {
  for (const char* changes : {R"({ "3": { "SINGLE_BREAKER": 2 } })", ""}) {
    LocalBackend::Instance().RemoteConfig().Set("dailyLoginOverride", changes);
    Clock::Pass(13 * 60);  // remote values are cached for a while
    ExperimentManager::Instance().RefreshRemoteConfig();
    ASSERT_TRUE(game.StepUntilHeard<ExperimentEvent>());
    Login().OnDailyCalendarRewardReceived(Status(3, 7));
    EXPECT_EQ(Login().CalendarLoginStatus()->DailyRewards.at(3).contains("SINGLE_BREAKER"),
              *changes != 0);
  }
}

}  // namespace
