#include <thread>

#include "Backend/Domains/PushTokens.h"
#include "Backend/Phone/LocalPhone.h"
#include "Backend/Phone/PhoneBanner.h"
#include "Backend/Phone/PhoneSheet.h"
#include "Engine/Text/Terms.h"
#include "Engine/Time/Clock.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/CakeParty/LadderEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Scripts/LiveEvents/UnlimitedLives/UnlimitedEventManager.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using PlayerKeyValue::Key;
using testing::ElementsAre;
using Kind = LocalNotifType;
using Verdict = NotificationSchedulabilityState;

class NotificationsTest : public PlayerTest {
 protected:
  static LocalPhone& Phone() { return LocalPhone::Instance(); }
  static void Allow() {
    Phone().Permissions().SetGranted({AndroidPermissions::PostNotifications}, true);
  }
  static void SetTime(const char* date, int zoneHours = 0) {
    Clock::UseTurnedTime(*Dates::Parse(date), zoneHours * 60);
    PlayerClockManager::UpdateTimestamp(Clock::Utc());
  }
  static PhoneMemory::Notification Pending(Kind kind) {
    for (const auto& pending : Phone().Notifications().Pending()) {
      if (pending.id == static_cast<int>(kind)) return pending;
    }
    return {.due = Clock::Utc() - Minute};
  }
  /// Until the phone shows it; -1 if it is not scheduled.
  static std::int64_t MinutesUntil(Kind kind) {
    return (Pending(kind).due - Clock::Utc()) / Minute;
  }
  static Verdict RefusalOf(Kind kind) {
    return NotificationEventManager::Instance().GetFailedToScheduleNotifications().at(kind).first;
  }
  template <class Config>
  static std::shared_ptr<Config> EventOfHours(int start, int end, int variant = 0) {
    auto event = std::make_shared<Config>();
    event->Id = "event";
    event->StartTimeUtc = Now() + start * Hour;
    event->EndTimeUtc = Now() + end * Hour;
    event->EventVariant = variant;
    return event;
  }
};

TEST_F(NotificationsTest, RemindsOfFullLivesAndRecordsWhatWasReceivedAndOpened) {
  auto records = std::make_shared<std::vector<std::string>>();
  AnalyticsManager::SetRecorder([records](AnalyticsEventType type, const Value& told) {
    if (type == AnalyticsEventType::local_notification)
      records->push_back(told["notification_type"].ToText() + " " +
                         told["notification_status"].ToText());
  });
  StayAway(3 * Hour);
  EXPECT_FALSE(World::FindAny<PhoneBanner>());
  EXPECT_EQ(RefusalOf(Kind::Lives), Verdict::Fail_System_Disabled);

  Allow();
  PlayerRecord().currentLives = 2;
  PlayerRecord().nextLifeMs = Now() + 10 * Minute + 500;
  game.Hide();
  EXPECT_EQ(MinutesUntil(Kind::Lives), 70);
  EXPECT_EQ(MinutesUntil(Kind::Inactive28Day), 28 * 24 * 60);
  std::string message = Pending(Kind::Lives).message;
  game.ShowAfter(71 * 60);
  game.StepSeconds(1);
  EXPECT_TRUE(Phone().Notifications().Pending().empty());
  EXPECT_EQ(finger.Read("Slide/Card/Message"), message);
  finger.Tap("Slide/Card");
  EXPECT_THAT(*records, ElementsAre("Lives received", "Lives opened"));

  StayAway(Minute);
  EXPECT_FALSE(World::FindAny<PhoneBanner>());
  EXPECT_EQ(records->size(), 2u);
}

TEST_F(NotificationsTest, KeepsItsDelaysOnADeviceWhoseClockIsWrong) {
  Allow();
  PlayerClockManager::UpdateTimestamp(Clock::Utc() + 5 * Hour);
  NotificationHelpers::ReScheduleAllEvents();
  EXPECT_EQ(MinutesUntil(Kind::Lives), 150);
}

TEST_F(NotificationsTest, AnnouncesEventsByDayAndOneAfterAnother) {
  Allow();
  SetTime("2027-03-01T10:00", 2);
  PlayerEventManager::Get<ProgressEventManager>()->SetNextEvent(
      EventOfHours<ProgressEventConfig>(1, 35, 1));
  PlayerEventManager::Get<LadderEventManager>()->SetNextEvent(
      EventOfHours<LadderEventConfig>(1, 20));
  PlayerEventManager::Get<HotStreakEventManager>()->SetCurrentEvent(
      EventOfHours<HotStreakEventConfig>(-1, 14));
  PlayerEventManager::Get<UnlimitedEventManager>()->SetCurrentEvent(
      EventOfHours<UnlimitedEventConfig>(-1, 1));
  NotificationHelpers::ReScheduleAllEvents();
  EXPECT_EQ(MinutesUntil(Kind::LadderEventStart), 60);
  EXPECT_EQ(MinutesUntil(Kind::ProgressEventStart), 80);
  EXPECT_EQ(Pending(Kind::ProgressEventStart).message, Terms::Get("LN_Progress_Start_02"));
  EXPECT_EQ(MinutesUntil(Kind::ProgressEventEnding), 21 * 60);  // at nine, not at eleven at night
  EXPECT_EQ(MinutesUntil(Kind::HotStreakEventEnding), 120);
  EXPECT_EQ(MinutesUntil(Kind::UnlimitedEventStart), -1);
  EXPECT_EQ(RefusalOf(Kind::LadderEventEnding), Verdict::Fail_Scheduling_Time_Passed);

  // A kind that is not listed comes first.
  NotificationEventManager::Instance().UpdateConfig({21, 9, 10 * Minute, {"LadderEventStart"}});
  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::HOT_STREAK_NOTIFICATIONS,
                                             false);
  PlayerEventManager::Get<UnlimitedEventManager>()->SetEventConfigs(
      {{"unlimitedEventConfig",
        Value::MakeList({ToValue(*EventOfHours<UnlimitedEventConfig>(-1, 1)),
                         ToValue(*EventOfHours<UnlimitedEventConfig>(5, 6))})}},
      {});
  NotificationHelpers::ReScheduleAllEvents();
  EXPECT_EQ(MinutesUntil(Kind::LadderEventStart), 70);
  EXPECT_EQ(MinutesUntil(Kind::HotStreakEventEnding), -1);
  EXPECT_EQ(RefusalOf(Kind::HotStreakEventEnding), Verdict::Fail_Feature_Disabled);
  EXPECT_EQ(RefusalOf(Kind::UnlimitedEventStart),
            Verdict::Fail_Schedule_Start_Notif_Event_Active_Or_Completed);
}

TEST_F(NotificationsTest, RemindsOfTheCalendarInTheMorning) {
  struct Case {
    const char *claimed, *now;
    int zone, minutes;
  };
  Allow();
  for (Case each : {Case{"2027-03-01T10:00", "2027-03-01T12:00", 2, 20 * 60},
                    {"2027-03-01T10:00", "2027-03-01T12:00", -1, 22 * 60},
                    {"2027-03-01T23:00", "2027-03-02T01:00", 0, 7 * 60},
                    {"2027-03-01T23:00", "2027-03-02T01:00", -5, -1},
                    {"2027-02-01T10:00", "2027-03-02T12:00", -5, 12 * 60}}) {
    SetTime(each.now, each.zone);
    PlayerKeyValue::SetLongValue(Key::LastReceivedCalendarRewardTime, *Dates::Parse(each.claimed));
    NotificationHelpers::ReScheduleAllEvents();
    EXPECT_EQ(MinutesUntil(Kind::DailyCalendar), each.minutes) << each.now << " at " << each.zone;
  }
}

TEST_F(NotificationsTest, RefusesAMissingText) {
  Allow();
  Terms::AddSource("test", "en", {{"LN_14d_01", "[missing]"}});
  NotificationHelpers::ReScheduleAllEvents();
  EXPECT_EQ(RefusalOf(Kind::Inactive14Day), Verdict::Fail_Invalid_Localization);
}

TEST_F(NotificationsTest, AsksOnceThenLeadsToTheSettingsAndRegistersForPush) {
  int returns = 0;
  NotificationHelpers::AskForPushPermission([&] { ++returns; });
  game.Step(2);
  EXPECT_EQ(returns, 0);
  finger.Tap("Choices/Refuse");
  game.Step(5);
  EXPECT_EQ(returns, 1);
  EXPECT_FALSE(PushTokens::Send(Backend().Tables(), UserId(), {{"Action", "none"}}));

  Heard<AndroidBackButtonEvent> backKeys;
  NotificationHelpers::AskForPushPermission([&] { ++returns; });
  game.Step(2);
  finger.Tap("Switches/Notifications");
  finger.Press("Escape");
  game.StepSeconds(1);
  EXPECT_EQ(returns, 2);
  EXPECT_EQ(backKeys.Count(), 0u);
  EXPECT_TRUE(PushTokens::Send(Backend().Tables(), UserId(), {{"Action", "none"}}));
}

TEST_F(NotificationsTest, SendsATokenFromAnyThreadUntilTheBackEndHasIt) {
  auto receive = [&] {
    std::thread(NotificationHelpers::OnTokenReceived, "token").join();
    game.StepSeconds(1);
  };
  Backend().Functions().Refuse("SET_PUSH_TOKEN", StatusCode::Internal);
  receive();
  EXPECT_FALSE(PlayerKeyValue::HasDataForKey(Key::PushRegistrationData));
  Backend().Functions().Refuse("SET_PUSH_TOKEN", StatusCode::Ok, 0);
  receive();
  EXPECT_EQ(PlayerKeyValue::GetStringValue(Key::PushRegistrationData), "token");
  Backend().Functions().Refuse("SET_PUSH_TOKEN", StatusCode::Internal);
  receive();
  EXPECT_EQ(Logged("Failed to save the push token"), 1);
}

TEST_F(NotificationsTest, TheSecondRefusalOfAPermissionIsFinal) {
  using namespace AndroidPermissions;
  std::vector<std::string> answers;
  Listener askAgain = [&](const std::vector<PermissionRequestResult>& results) {
    ASSERT_EQ(results.size(), 2u);
    EXPECT_EQ(results[1].Status, PermissionStatus::Denied);
    answers.push_back(results[1].ShouldShowRequestPermissionRationale ? "not now" : "never");
    if (answers.size() < 3) RequestPermissions({ReadMediaImages, ReadMediaVideo}, askAgain);
  };
  RequestPermissions({ReadMediaImages, ReadMediaVideo}, askAgain);
  for (int i = 0; i < 2; ++i) {
    game.Step(2);
    finger.Tap("Choices/Refuse");
  }
  game.Step(2);
  EXPECT_THAT(answers, ElementsAre("not now", "never", "never"));
  EXPECT_FALSE(PhoneSheet::IsOpen());
}

TEST_F(NotificationsTest, ASystemThatFailsAllowsNothing) {
  Allow();
  Phone().SetFailing(true);
  EXPECT_FALSE(NotificationHelpers::NotificationsAllowedInSystem());
  EXPECT_FALSE(AndroidPermissions::IsPermissionGranted(AndroidPermissions::PostNotifications));
  NotificationHelpers::AskForPushPermission({});
  EXPECT_EQ(Logged("Could not open application details settings"), 1);
  Phone().SetFailing(false);
}

}  // namespace
