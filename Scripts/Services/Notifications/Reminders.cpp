#include "Scripts/Services/Notifications/Reminders.h"

#include <algorithm>

#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/LastDone.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/DailyLogin/WelcomeBackFeature.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace NotificationEvents {
namespace {

struct Absence {
  int days;
  LocalNotifType kind;
  const char* key;
  int variants;
  TimeSpan interval;
};

constexpr Absence Absences[] = {
    {1, LocalNotifType::Inactive1Day, "LN_1d_0", 5,
     Constants::Inactive1DayLocalNotificationInterval},
    {3, LocalNotifType::Inactive3Day, "LN_3d_0", 4,
     Constants::Inactive3DayLocalNotificationInterval},
    {5, LocalNotifType::Inactive5Day, "LN_5d_0", 3,
     Constants::Inactive5DayLocalNotificationInterval},
    {7, LocalNotifType::Inactive7Day, "LN_7d_0", 2,
     Constants::Inactive7DayLocalNotificationInterval},
    {14, LocalNotifType::Inactive14Day, "LN_14d_01", NotificationEvent::NoVariants,
     Constants::Inactive14DayLocalNotificationInterval},
    {28, LocalNotifType::Inactive28Day, "LN_28d_01", NotificationEvent::NoVariants,
     Constants::Inactive28DayLocalNotificationInterval},
};

std::int64_t TimeUntilFullLives(const PlayerPersistenceManager& player) {
  constexpr std::int64_t Refill = Constants::LifeRefillInterval.milliseconds;
  if (player.HasMaxLives() || player.HasInfiniteLives()) return Refill * player.FullLives();
  return PlayerClockManager::TimeLeftUntil(player.PlayerData().nextLifeMs).milliseconds +
         Refill * (player.FullLives() - player.CurrentLives() - 1);
}

/// The calendar moves on at midnight UTC. If that is at night, the reminder waits for the morning.
std::int64_t NextCalendarReminder(std::int64_t lastClaim, std::int64_t now) {
  constexpr std::int64_t Day = TimeSpan::Days(1).milliseconds;
  std::int64_t nextDay = (lastClaim > now - Day ? lastClaim : now) + Day;
  TimeSpan midnight{nextDay - nextDay % Day};
  int hour = (midnight + TimeSpan::Minutes(Clock::ZoneOffset(midnight.milliseconds))).HoursPart();
  return (midnight + TimeSpan::Hours(hour < 8 ? 8 : hour >= 23 ? 10 : 0)).milliseconds;
}

}  // namespace

LivesRefilledEvent::LivesRefilledEvent() {
  if (!PlayerPersistenceManager::Exists()) return;
  if (!ThePlayer().HasPlayerData()) return;
  InitEvent(TimeUntilFullLives(ThePlayer()), 0, EventType::OneShotTime, LocalNotifType::Lives,
            "LN_Lives_0", 4);
}

XDaysInactiveEvent::XDaysInactiveEvent(int days) {
  const Absence* absence = std::ranges::find(Absences, days, &Absence::days);
  if (absence == std::end(Absences)) {
    DebugLog::LogError("Invalid Days specified. It must be a part of the LocalNotifType Enum!");
    return;
  }
  InitEvent(absence->interval.milliseconds, 0, EventType::OneShotTime, absence->kind, absence->key,
            absence->variants);
}

WelcomeBackEvent::WelcomeBackEvent() {
  if (!GameManager::Exists() || !WelcomeBackFeature::Instance().IsAvailable()) return;
  auto config = ToRecord<WelcomeBackFeature::Config>(ExperimentManager::Instance().WelcomeBack());
  std::int64_t lastClaim = LastDone(
      PlayerKeyValue::GetLongValue(PlayerKeyValue::Key::LastWelcomeBackRewardClaimTime).value_or(0),
      PlayerClockManager::CurrentEpoch());
  TimeSpan cooldown = PlayerClockManager::TimeLeftUntil(lastClaim + config.inactiveCooldownMs);
  InitEvent(std::max(config.inactiveDurationMs, cooldown.milliseconds), 0, EventType::OneShotTime,
            LocalNotifType::WelcomeBackRewards, "Welcome_Back_Notify_0", 1);
}

DailyCalendarEvent::DailyCalendarEvent() {
  auto lastClaim =
      PlayerKeyValue::GetLongValue(PlayerKeyValue::Key::LastReceivedCalendarRewardTime);
  if (!lastClaim) return;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  InitEvent(NextCalendarReminder(LastDone(*lastClaim, now), now) - now, 0, EventType::OneShotTime,
            LocalNotifType::DailyCalendar, "LN_DailyCalendar", NoVariants);
}

NotificationEvent::Verdict DailyCalendarEvent::CanSchedule() const {
  if (Verdict verdict = NotificationEvent::CanSchedule(); verdict != Verdict::CanSchedule)
    return verdict;
  if (!IsSetupComplete()) return Verdict::Fail_Incomplete_Setup;
  if (!PlayerKeyValue::HasDataForKey(PlayerKeyValue::Key::LastReceivedCalendarRewardTime))
    return Verdict::Fail_Never_Received_Calendar_Reward;
  if (!IsFeatureOn(FeatureGates::FeatureType::DAILY_CALENDAR))
    return Verdict::Fail_Feature_Disabled;
  return Verdict::CanSchedule;
}

}  // namespace NotificationEvents
