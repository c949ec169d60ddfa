#include "Scripts/Services/Android/Android.h"

#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Services/Android/AndroidUtils.h"
#include "Scripts/Services/Hosted/PhoneServices.h"

void Android::OpenApplicationDetailsSettings(const std::string& package) {
  AndroidIntent intent{.action = ActionApplicationDetailsSettings, .data = "package:" + package};
  if (intent.ResolveActivity())
    AndroidUtils::StartActivity(intent);
  else
    DebugLog::LogWarning("Could not open application details settings for package " + package);
}

std::string Android::GetApplicationPackage() { return PhoneServices::Instance().Package(); }

bool Android::NotificationsAllowed() {
  try {
    return PhoneServices::Instance().Notifications().AreEnabled();
  } catch (const std::exception& error) {
    DebugLog::LogWarning(
        Format("Could not check if push is enabled by the system. {0}", error.what()));
    return false;
  }
}

bool Android::CanAutoRotate() {
  try {
    return PhoneServices::Instance().CanAutoRotate();
  } catch (const std::exception& error) {
    DebugLog::LogWarning(
        Format("Could not check if auto rotation is enabled by the system. {0}", error.what()));
    return true;
  }
}

void Android::ShareText(const std::string& subject, const std::string& body, bool withChooser,
                        const std::string& chooserTitle) {
  AndroidIntent intent{
      .action = AndroidIntent::ActionSend,
      .type = "text/plain",
      .extras = {{AndroidIntent::ExtraSubject, subject}, {AndroidIntent::ExtraText, body}}};
  if (withChooser)
    AndroidUtils::StartActivityWithChooser(intent, chooserTitle);
  else
    AndroidUtils::StartActivity(intent);
}

void Android::ShowNotification(const Notification& notification) {
  ShowNotificationRepeating(notification, 0);
}

void Android::ShowNotificationRepeating(const Notification& notification,
                                        std::int64_t intervalMillis) {
  PhoneServices::Instance().Notifications().Set({
      .id = notification.id,
      .action = notification.action,
      .delayMs = PlayerClockManager::TimeLeftUntil(notification.when).milliseconds,
      .intervalMs = intervalMillis,
      .title = notification.title,
      .message = notification.message,
      .ticker = notification.message,
      .sound = notification.sound,
      .vibrate = notification.vibrate,
      .lights = notification.lights,
      .bigIcon = notification.bigIcon,
      .smallIcon = "notify_icon_small",
      .color = AndroidUtils::ToAndroidColor(notification.bgColor),
      .package = GetApplicationPackage(),
  });
}

void Android::CancelNotification(int notificationId) {
  PhoneServices::Instance().Notifications().Cancel(notificationId);
}
