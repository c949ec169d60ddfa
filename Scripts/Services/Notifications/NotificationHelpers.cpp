#include "Scripts/Services/Notifications/NotificationHelpers.h"

#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Android/Android.h"
#include "Scripts/Services/Android/AndroidDeviceInfo.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"

namespace NotificationHelpers {
namespace {

constexpr auto HasAskedKey = PlayerKeyValue::Key::HasRequestedPushPermissionOnAndroid;

bool _reInitializePushAfterOpenAppSetting = false;
std::function<void()> _appOpenCallback;
const Reset resetAwaitedReturn([] {
  _reInitializePushAfterOpenAppSetting = false;
  _appOpenCallback = nullptr;
});

void OnForeground() {
  NotificationEventManager::Instance().TryLocalNotificationAnalytics();
  NotificationEventManager::Instance().ClearLocalNotifications();
  if (auto callback = std::exchange(_appOpenCallback, nullptr)) callback();
  if (std::exchange(_reInitializePushAfterOpenAppSetting, false) && NotificationsAllowedInSystem())
    RegisterForPush();
}

}  // namespace

void HandleAppEvent(const AppEvent& msg) {
  if (msg.EventType == AppEvent::Type::Start || msg.EventType == AppEvent::Type::Open)
    OnForeground();
  else
    ReScheduleAllEvents();
}

bool ScheduleLocalNotification(const std::string& message, int secondsUntilShown,
                               LocalNotifType type, DeepLinkPath path) {
  if (!NotificationsAllowedInSystem()) return false;
  if (message.empty()) {
    DebugLog::LogWarning("Error scheduling notification: no message");
    return false;
  }
  // Uses the game's clock, from which the delay is measured again: the device's may be wrong.
  std::int64_t when =
      PlayerClockManager::CurrentEpoch() + TimeSpan::Seconds(secondsUntilShown).milliseconds;
  Android::ShowNotification({.id = static_cast<int>(type),
                             .action = static_cast<int>(path),
                             .when = when,
                             .message = message,
                             .bgColor = {0, 0, 0, 1},
                             .sound = true,
                             .vibrate = true,
                             .lights = true,
                             .bigIcon = "app_icon"});
  return true;
}

void RecordLocalNotification(LocalNotifType type, const std::string& status) {
  if (type == LocalNotifType::Invalid)
    return DebugLog::LogWarning("Trying to log notification opened for invalid type");
  AnalyticsManager::RecordEvent(
      AnalyticsEventType::local_notification,
      {{"notification_status", status}, {"notification_type", ToText(type)}});
}

bool NotificationsAllowedInSystem() { return Android::NotificationsAllowed(); }

bool ShouldRequestPushPermission() { return !PlayerKeyValue::GetBoolValue(HasAskedKey); }

void AskForPushPermission(const std::function<void()>& onComplete) {
  if (NotificationsAllowedInSystem()) {
    if (onComplete) onComplete();
    return;
  }
  _appOpenCallback = onComplete;
  bool canSystemAsk = AndroidDeviceInfo::SDK_INT() >= AndroidDeviceInfo::VersionCodes::TIRAMISU;
  if (!canSystemAsk || !ShouldRequestPushPermission()) return OpenAppSettings();
  PlayerKeyValue::SetBoolValue(HasAskedKey, true);
  RequestPermissionOnAndroid();
}

void RequestPermissionOnAndroid() {
  if (AndroidPermissions::IsPermissionGranted(AndroidPermissions::PostNotifications)) return;
  AndroidPermissions::RequestPermissions({AndroidPermissions::PostNotifications},
                                         [](const auto&) {});
}

void OpenAppSettings() {
  _reInitializePushAfterOpenAppSetting = !NotificationsAllowedInSystem();
  Android::OpenApplicationDetailsSettings(Android::GetApplicationPackage());
}

}  // namespace NotificationHelpers
