#include "Scripts/Services/Notifications/NotificationEvent.h"

#include <limits>

#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"

namespace {

TimeSpan DelayUntilShown(std::int64_t start, std::int64_t end, NotificationEvent::EventType type) {
  using enum NotificationEvent::EventType;
  TimeSpan untilEnd = PlayerClockManager::TimeLeftUntil(end);
  switch (type) {
    case OneShotTime:
      return {start};
    case StartingNow:
      return PlayerClockManager::TimeLeftUntil(start);
    case EndingOneDay:
      return untilEnd - Constants::EventEnding24HLocalNotificationInterval;
    case Ending12Hours:
      return untilEnd - Constants::EventEnding12HLocalNotificationInterval;
    case EndingSevenDays:
      return untilEnd - Constants::EventEnding7DayLocalNotificationInterval;
    case Ended:
      return untilEnd;
    default:
      return {};
  }
}

}  // namespace

void NotificationEvent::InitEvent(std::int64_t startTimeUtc, std::int64_t endTimeUtc,
                                  EventType evtType, LocalNotifType notifType,
                                  std::string localizedTextKey, int randStringMaxValue) {
  std::int64_t seconds = DelayUntilShown(startTimeUtc, endTimeUtc, evtType).milliseconds / 1000;
  if (seconds > std::numeric_limits<int>::max()) {
    return DebugLog::LogError(
        Format("Error scheduling {0} notification! Time until notification triggers is too large.",
               notifType));
  }
  NotifType = notifType;
  EvtType = evtType;
  _localizedTextKey = std::move(localizedTextKey);
  _randomizedStringMaxValue = randStringMaxValue;
  _secondsUntilShown = seconds;
  _holdsUntil = evtType == EventType::Ended ? 0 : endTimeUtc;
}

bool NotificationEvent::IsInTime() const {
  return _holdsUntil == 0 ||
         PlayerClockManager::TimeLeftUntil(_holdsUntil) > TimeSpan::Seconds(ScheduledTime);
}

bool NotificationEvent::IsSetupComplete() {
  return GameManager::Exists() && PlayerEventManager::Exists() &&
         PlayerPersistenceManager::Exists();
}

std::string NotificationEvent::GetLocalTextKey() const {
  if (_randomizedStringMaxValue == NoVariants) return _localizedTextKey;
  return _localizedTextKey +
         ToText(RandomNumberManager::Instance().Range(1, _randomizedStringMaxValue + 1, false));
}

NotificationEvent::Verdict NotificationEvent::CanSchedule() const {
  const NotificationEventManager& manager = NotificationEventManager::Instance();
  if (!NotificationEventManager::EnableNotificationsTesting) {
    if (!NotificationHelpers::IsNotificationsAvailableOnThisPlatform())
      return Verdict::Fail_Platform_Disabled;
    if (!NotificationHelpers::NotificationsAllowedInSystem()) return Verdict::Fail_System_Disabled;
  }
  if (NotifType == LocalNotifType::Invalid) return Verdict::Fail_Notification_Invalid;
  if (manager.IsEventScheduled(NotifType)) return Verdict::Fail_Already_Scheduled;
  if (!manager.CanScheduleNotifications) return Verdict::Fail_CanScheduleNotifs_Disabled;
  // The marker for a missing text has a bracket.
  if (LanguageManager::GetLocalizedText(GetLocalTextKey()).find('[') != std::string::npos)
    return Verdict::Fail_Invalid_Localization;
  if (_secondsUntilShown < 1) return Verdict::Fail_Scheduling_Time_Passed;
  return Verdict::CanSchedule;
}

NotificationEvent::Verdict NotificationEvent::Schedule() {
  Verdict verdict = ScheduleStaggered();
  if (verdict == Verdict::CanSchedule) FinalizeScheduleStaggered();
  return verdict;
}

NotificationEvent::Verdict NotificationEvent::ScheduleStaggered() {
  Verdict verdict = CanSchedule();
  if (verdict == Verdict::CanSchedule) ScheduledTime = static_cast<int>(_secondsUntilShown);
  return verdict;
}

void NotificationEvent::FinalizeScheduleStaggered() const {
  NotificationHelpers::ScheduleLocalNotification(
      LanguageManager::GetLocalizedText(GetLocalTextKey()), ScheduledTime, NotifType,
      DeepLinkPath::none);
}

void NotificationEvent::SaveNotificationTimer() const {
  NotificationEventManager::Instance()._notificationData.Notifications[NotifType] = ScheduledTime;
}

int NotificationEvent::CompareTo(const NotificationEvent* other) const {
  if (!other) return 1;
  const NotificationEventManager& manager = NotificationEventManager::Instance();
  return manager.SortOrderOf(NotifType) - manager.SortOrderOf(other->NotifType);
}
