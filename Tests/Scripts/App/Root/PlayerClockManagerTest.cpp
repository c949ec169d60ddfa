#include "Scripts/App/Root/PlayerClockManager.h"

#include <gtest/gtest.h>

#include "Scripts/App/Root/AppEvents.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Clocks = PlayerClockManager;
using Type = PlayerClockManager::FormatTimeType;

constexpr TimeSpan Time(int days, int hours, int minutes, int seconds = 0) {
  return TimeSpan::Days(days) + TimeSpan::Hours(hours) + TimeSpan::Minutes(minutes) +
         TimeSpan::Seconds(seconds);
}

class PlayerClockManagerTest : public testing::Test {
 protected:
  static std::int64_t In(TimeSpan span) { return Clocks::CurrentEpoch() + span.milliseconds; }

  TestEngine engine;
};

TEST_F(PlayerClockManagerTest, FollowsTheServerAndNotTheDevice) {
  EXPECT_EQ(Clocks::CurrentEpoch(), Clock::Utc());
  Clocks::UpdateTimestamp(1'000'000'000'000);
  EXPECT_EQ(Clocks::CurrentEpoch(), 1'000'000'000'000);
  engine.StepSeconds(2);
  EXPECT_NEAR(static_cast<double>(Clocks::CurrentEpoch()), 1'000'000'002'000, 1);
  EXPECT_EQ(Clocks::TimeLeftUntil(-5), TimeSpan{-Clocks::CurrentEpoch()});
}

TEST_F(PlayerClockManagerTest, WritesRemainingTimesAsEachPlaceShowsThem) {
  struct Case {
    TimeSpan time;
    const char *saleHud, *salePopup, *eventHud, *eventPopup;
  };
  const Case cases[] = {
      {Time(3, 0, 10), "3 days", "3 days", "3 days", "3 days"},
      {Time(3, 5, 0), "3 days", "3 days", "3 days", "3 days 5h"},
      {Time(2, 0, 0), "48:00:00", "48:00:00", "48 hours", "48h"},
      {Time(0, 3, 4, 5), "3:04:05", "3:04:05", "3 hours", "3h 4m"},
      {Time(0, 1, 45), "1:45:00", "1:45:00", "2 hours", "1h 45m"},
      {Time(0, 1, 30), "90:00", "90m 0s", "90m", "90m 0s"},
      {Time(0, 1, 20, 5), "80:05", "80m 5s", "80m", "80m 5s"},
      {Time(0, 0, 1), "0s", "0s", "0s", "0s"},
      {Time(0, 0, 0, 59), "59s", "59s", "59s", "59s"},
      {TimeSpan(), "Ended", "Ended", "Ended", "Ended"},
      {Time(0, 0, -5), "Ended", "Ended", "Ended", "Ended"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.time.TotalMinutes());
    EXPECT_EQ(Clocks::FormatTimeRemaining(Type::SALEHUD, each.time), each.saleHud);
    EXPECT_EQ(Clocks::FormatTimeRemaining(Type::SALEPOPUP, each.time), each.salePopup);
    EXPECT_EQ(Clocks::FormatTimeRemaining(Type::EVENTHUD, each.time), each.eventHud);
    EXPECT_EQ(Clocks::FormatTimeRemaining(Type::EVENTPOPUP, each.time), each.eventPopup);
  }
}

TEST_F(PlayerClockManagerTest, KnowsHowLongATextStays) {
  EXPECT_EQ(Clocks::GetNextUpdatePeriod(Type::EVENTPOPUP, Time(3, 2, 0)), 3600);
  EXPECT_NEAR(Clocks::GetNextUpdatePeriod(Type::SALEHUD, Time(3, 2, 0)), 7200, 0.01);
  EXPECT_NEAR(Clocks::GetNextUpdatePeriod(Type::EVENTHUD, Time(0, 5, 1)), 60, 0.01);
  EXPECT_EQ(Clocks::GetNextUpdatePeriod(Type::EVENTHUD, Time(0, 1, 40)), 600);
  EXPECT_EQ(Clocks::GetNextUpdatePeriod(Type::SALEHUD, Time(1, 23, 0)), 0.5);
}

TEST_F(PlayerClockManagerTest, WritesLivesRewardsAndWhatHasPassed) {
  EXPECT_EQ(Clocks::GetFormattedTimeLeftForLives(In(Time(0, 25, 3, 4))), "25:03:04");
  EXPECT_EQ(Clocks::GetFormattedTimeLeftForLives(In(Time(0, 0, 59, 59))), "59:59");
  EXPECT_EQ(Clocks::GetFormattedTimeLeftForLives(In(Time(0, 0, -3))), "00:00");
  EXPECT_EQ(Clocks::GetDaysRemainingInEvent(In(Time(2, 23, 0))), "2");
  EXPECT_EQ(Clocks::GetUnlimitedLivesRewardTime(Time(0, 0, 90).milliseconds, true), "90m");
  EXPECT_EQ(Clocks::GetUnlimitedLivesRewardTime(Time(0, 0, 100).milliseconds, true), "1.67h");
  EXPECT_EQ(Clocks::GetUnlimitedLivesRewardTime(Time(0, 0, 120).milliseconds, false), "2h");

  auto ago = [](TimeSpan span) {
    return Clocks::GetFormattedTimeLapsedMessage(In(TimeSpan() - span));
  };
  EXPECT_EQ(ago(Time(0, 0, -1)), "Just now");
  EXPECT_EQ(ago(Time(0, 0, 1)), "1 minute ago");
  EXPECT_EQ(ago(Time(0, 0, 61)), "1 hour ago");
  EXPECT_EQ(ago(Time(2, 3, 0)), "2 days ago");
}

TEST_F(PlayerClockManagerTest, CountsToTheNextTuesdayNoonInCalifornia) {
  struct Case {
    const char* now;
    std::int64_t epochSeconds;
    const char* left;
  };
  const Case cases[] = {
      {"a Tuesday morning in winter", 1'704'812'400, "7 days 5h"},         // 2024-01-09 07:00 PST
      {"the Monday before", 1'704'740'400, "25h"},                         // 2024-01-08 11:00 PST
      {"the Saturday before daylight time", 1'710'032'400, "2 days 18h"},  // 2024-03-09 17:00 PST
      {"a summer Wednesday", 1'720'645'200, "5 days 22h"},                 // 2024-07-10 14:00 PDT
  };
  for (const Case& each : cases) {
    Clocks::UpdateTimestamp(each.epochSeconds * 1000);
    EXPECT_EQ(Clocks::GetTimeRemainingUntil12NoonPSTNextTuesday(), each.left) << each.now;
  }
}

TEST_F(PlayerClockManagerTest, ClocksCallOnceUnlessEndedOrPaused) {
  Ref<Clocks> manager = SceneObject::Make("Time")->Add<Clocks>();
  engine.Step();
  std::string ended;
  auto note = [&](const char* name) { return [&ended, name] { ended += name; }; };
  manager->CreateClock(TimeSpan::Seconds(-1), note("a"));
  EXPECT_EQ(ended, "a") << "at once";
  manager->CreateClock(TimeSpan::Seconds(1), note("b"));
  auto taken = manager->CreateClock(TimeSpan::Seconds(1), note("c"));
  manager->TerminateClock(taken);
  engine.StepSeconds(0.95);
  EXPECT_EQ(ended, "a");
  engine.StepSeconds(0.2);
  EXPECT_EQ(ended, "ab");
  manager->CreateClock(TimeSpan::Seconds(1), note("d"));
  Events::Raise(AppEvent{.EventType = AppEvent::Type::Close});
  engine.StepSeconds(2);
  EXPECT_EQ(ended, "ab");
}

}  // namespace
