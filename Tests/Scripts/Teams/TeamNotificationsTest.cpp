#include "Scripts/Teams/Service/TeamNotifications.h"

#include "Engine/Time/Dates.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

using Moment = NotificationEvent::EventType;
using Verdict = NotificationSchedulabilityState;

/// In a team, whose event is as the test says.
class TeamNotificationsTest : public TeamTest {
 protected:
  void SetUp() override {
    TeamTest::SetUp();
    JoinMiasTeam();
    NotificationEventManager::EnableNotificationsTesting = true;
  }
  ~TeamNotificationsTest() override {
    NotificationEventManager::EnableNotificationsTesting = false;
  }

  static void Run(std::int64_t timeLeft, int ordersEach = 3) {
    Teams().ParseTeamEventData({{"id", "Week 7"},
                                {"startTimeUtc", Now() - Hour},
                                {"endTimeUtc", Now() + timeLeft},
                                {"maxTasksPerUser", ordersEach},
                                {"enrolledUsers", Value::List{UserId()}}});
  }
};

TEST_F(TeamNotificationsTest, TheNextEventIsShownAndTheRunningOneEnds) {
  Teams().ParseTeamEventData({{"nextEventStartTime", Now() + Hour}});
  NotificationEvents::GuildEvent start(Moment::StartingNow);
  EXPECT_EQ(start.ScheduleStaggered(), Verdict::CanSchedule);
  EXPECT_NEAR(start.ScheduledTime, 65 * 60, 2);
  for (Moment moment : {Moment::EndingOneDay, Moment::Ended})
    EXPECT_EQ(NotificationEvents::GuildEvent(moment).NotifType, LocalNotifType::Invalid);

  for (auto [hours, oneDay] :
       {std::pair{30, Verdict::CanSchedule}, {23, Verdict::Fail_Scheduling_Time_Passed}}) {
    Run(hours * Hour);
    EXPECT_EQ(NotificationEvents::GuildEvent(Moment::EndingOneDay).CanSchedule(), oneDay) << hours;
    EXPECT_EQ(NotificationEvents::GuildEvent(Moment::Ended).CanSchedule(), Verdict::CanSchedule);
  }
}

TEST_F(TeamNotificationsTest, OnlyWhoCanStillFillAnOrderIsReminded) {
  for (auto [hours, orders, verdict] : {std::tuple{13, 3, Verdict::CanSchedule},
                                        {11, 3, Verdict::Fail_Scheduling_Time_Passed},
                                        {13, 0, Verdict::Fail_User_Completed_All_Tasks}}) {
    Run(hours * Hour, orders);
    EXPECT_EQ(NotificationEvents::GuildTaskEvent().CanSchedule(), verdict) << hours << orders;
  }
}

TEST_F(TeamNotificationsTest, NoReminderOfTheEveningComesInTheMorningAfterTheEnd) {
  NotificationEventManager& batch = NotificationEventManager::Instance();
  batch.UpdateConfig({21, 9, 0, {}});
  Pass(*Dates::Parse("2023-11-15T17:00") - Now());
  for (auto [hours, isSent] : {std::pair{15, false}, {17, true}}) {
    Run(hours * Hour);
    batch.ScheduleStaggeredEvent(std::make_shared<NotificationEvents::GuildTaskEvent>());
    batch.FinalizeStaggeredEvents();
    EXPECT_EQ(batch.IsEventScheduled(LocalNotifType::GuildNoTask), isSent) << hours;
  }
}

TEST_F(TeamNotificationsTest, WhoMayNotFillOrdersYetHearsOfNone) {
  for (auto [level, kind] :
       {std::pair{60, LocalNotifType::GuildEventStart}, {61, LocalNotifType::Invalid}}) {
    Teams().ParseTeamEventData({{"id", "Week 7"},
                                {"startTimeUtc", Now() - 2 * Hour},
                                {"endTimeUtc", Now() - Hour},
                                {"unlockLevelId", level},
                                {"nextEventStartTime", Now() + Hour}});
    EXPECT_EQ(NotificationEvents::GuildEvent(Moment::StartingNow).NotifType, kind) << level;
    Teams().ParseTeamEventData(
        {{"nextEventStartTime", Now() + Hour}, {"nextEventUnlockLevelId", level}});
    EXPECT_EQ(NotificationEvents::GuildEvent(Moment::StartingNow).NotifType, kind)
        << level << ", in a team that was founded since";
  }
}

TEST_F(TeamNotificationsTest, OnlyAMemberHearsOfTheirTeam) {
  using namespace NotificationEvents;
  Teams().ParseTeamEventData({{"nextEventStartTime", Now() + Hour}});
  EXPECT_EQ(TeamKickSoonWarning().CanSchedule(), Verdict::CanSchedule);
  EXPECT_EQ(GuildEvent(Moment::StartingNow).CanSchedule(), Verdict::CanSchedule);
  EXPECT_TRUE(Await([](auto done) { Teams().LeaveTeam(done); }));
  Teams().ParseTeamEventData({{"nextEventStartTime", Now() + Hour}});
  EXPECT_EQ(TeamKickSoonWarning().NotifType, LocalNotifType::Invalid);
  EXPECT_EQ(GuildEvent(Moment::StartingNow).NotifType, LocalNotifType::Invalid);
}

}  // namespace
