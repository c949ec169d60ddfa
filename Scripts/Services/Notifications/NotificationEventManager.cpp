#include "Scripts/Services/Notifications/NotificationEventManager.h"

#include <algorithm>

#include "Engine/Content/ContentForm.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/NotificationAnalytics.h"
#include "Scripts/App/Core/StoredTime.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Services/Android/Android.h"

namespace {

const ContentEnum<LocalNotifType> notificationKinds("kind of notification");
const ContentReferences priorities("remote/localNotifs", {{"Priorities", "kind of notification"}});

constexpr auto NotificationsKey = PlayerKeyValue::Key::LocalNotifications;
constexpr int LastNotificationId = static_cast<int>(LocalNotifType::TeamKickSoonWarning);

const Reset resetNotificationsTesting([] {
  NotificationEventManager::EnableNotificationsTesting = false;
});

/// By its exact name, or its number.
std::optional<LocalNotifType> NotificationKindOf(const std::string& text) {
  if (int number = 0; ParseNumber(text, number)) return static_cast<LocalNotifType>(number);
  auto kind = ParseEnum<LocalNotifType>(text);
  return kind && ToText(*kind) == text ? kind : std::nullopt;
}

/// None if the text cannot be read.
std::optional<LocalNotificationData> ReadNotificationData(const std::string& text) {
  JsonError error;
  const Value record = ParseJson(text, &error);
  if (error) return std::nullopt;
  LocalNotificationData data;
  for (const auto& [name, seconds] : record["Notifications"].Entries()) {
    auto kind = NotificationKindOf(name);
    if (!kind) return std::nullopt;
    data.Notifications[*kind] = seconds.ToInt();
  }
  return data;
}

std::string WriteNotificationData(const LocalNotificationData& data) {
  ValueMap notifications;
  for (const auto& [kind, seconds] : data.Notifications) notifications[ToText(kind)] = seconds;
  return WriteJson(ValueMap{{"Notifications", std::move(notifications)}});
}

}  // namespace

NotificationEventManager::NotificationEventManager() { LoadNotificationData(); }

void NotificationEventManager::LoadNotificationData() {
  std::string text = PlayerKeyValue::GetStringValue(NotificationsKey);
  if (text.empty()) return;
  if (auto data = ReadNotificationData(text))
    _notificationData = std::move(*data);
  else
    DebugLog::LogError("Unable to deserialize notification data. Starting from scratch.");
}

void NotificationEventManager::UpdateConfig(Config config) {
  _notifSortOrder.clear();
  for (int position = 0; position < std::ssize(config.Priorities); ++position) {
    auto kind = NotificationKindOf(config.Priorities[position]);
    if (kind && *kind != LocalNotifType::Invalid) _notifSortOrder[*kind] = position;
  }
  LocalNotifConfig = std::move(config);
}

int NotificationEventManager::SortOrderOf(LocalNotifType type) const {
  auto listed = _notifSortOrder.find(type);
  return listed == _notifSortOrder.end() ? -1 : listed->second;
}

bool NotificationEventManager::IsNew(const NotificationEvent& evt) const {
  if (evt.NotifType == LocalNotifType::Invalid) return false;
  if (!IsEventScheduled(evt.NotifType)) return true;
  DebugLog::LogWarning(Format("Event {0} was already scheduled!", evt.NotifType));
  return false;
}

void NotificationEventManager::ScheduleEvent(const Notification& evt) {
  if (!IsNew(*evt)) return;
  NotificationSchedulabilityState verdict = evt->Schedule();
  if (evt->ScheduledTime >= 0)
    scheduledEvents[evt->NotifType] = evt;
  else
    failedToScheduleEvents[evt->NotifType] = {verdict, evt};
}

void NotificationEventManager::ScheduleStaggeredEvent(const Notification& evt) {
  if (!IsNew(*evt)) return;
  NotificationSchedulabilityState verdict = evt->ScheduleStaggered();
  auto earlier =
      std::ranges::find(staggeredScheduleEvents, evt->NotifType, &NotificationEvent::NotifType);
  if (evt->ScheduledTime < 0)
    failedToScheduleEvents[evt->NotifType] = {verdict, evt};
  else if (earlier != staggeredScheduleEvents.end())
    *earlier = evt;
  else
    staggeredScheduleEvents.push_back(evt);
}

void NotificationEventManager::FinalizeStaggeredEvents() {
  const std::vector<Notification>& events = staggeredScheduleEvents;
  std::vector<int> delays;
  for (const Notification& evt : events) delays.push_back(evt->ScheduledTime);
  auto goesBefore = [&](std::size_t a, std::size_t b) {
    return events[a]->CompareTo(events[b].get()) < 0;
  };
  std::int64_t localNow =
      Clock::Utc() + TimeSpan::Minutes(Clock::ZoneOffset(Clock::Utc())).milliseconds;
  delays = NotificationEvents::NotificationEventHelpers::Stagger(delays, goesBefore, localNow,
                                                                 LocalNotifConfig);

  for (std::size_t i = 0; i < events.size(); ++i) {
    events[i]->ScheduledTime = delays[i];
    if (!events[i]->IsInTime()) {
      failedToScheduleEvents[events[i]->NotifType] = {
          NotificationSchedulabilityState::Fail_Scheduling_Time_Passed, events[i]};
      continue;
    }
    try {
      events[i]->FinalizeScheduleStaggered();
      scheduledEvents[events[i]->NotifType] = events[i];
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("Error scheduling notification: {0}", error.what()));
    }
  }
}

void NotificationEventManager::SaveNotificationTimers() {
  bool isAllowed =
      EnableNotificationsTesting || NotificationHelpers::NotificationsAllowedInSystem();
  bool hasPlayer = PlayerPersistenceManager::IsPlayerLoaded();
  if (!CanScheduleNotifications || !isAllowed || !hasPlayer) return;
  for (const auto& [kind, evt] : scheduledEvents) {
    if (evt->ScheduledTime >= 0) evt->SaveNotificationTimer();
  }
  AnalyticsManager::RecordLocalNotificationsScheduled(_notificationData.Notifications);
  PlayerKeyValue::SetStringValue(NotificationsKey, WriteNotificationData(_notificationData));
  PlayerKeyValue::Save();
}

void NotificationEventManager::ClearLocalNotifications() {
  scheduledEvents.clear();
  staggeredScheduleEvents.clear();
  for (int id = 0; id <= LastNotificationId; ++id) Android::CancelNotification(id);
}

void NotificationEventManager::TryLocalNotificationAnalytics() {
  auto lastPlayed =
      StoredTime::Read(PlayerKeyValue::GetStringValue(PlayerKeyValue::Key::LastPlayedTime));
  if (!lastPlayed) return;
  for (const auto& [kind, seconds] : std::exchange(_notificationData.Notifications, {})) {
    if (*lastPlayed + TimeSpan::Seconds(seconds).milliseconds < Clock::Utc())
      NotificationHelpers::RecordLocalNotification(kind, "received");
  }
  PlayerKeyValue::DeleteValue(NotificationsKey);
  PlayerKeyValue::Save();
}
