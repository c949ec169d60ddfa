#pragma once

#include <cstdint>
#include <string>

#include "Engine/Math/Color.h"

/// What the game asks of the phone's system: its settings, sharing and notifications.
namespace Android {

constexpr const char* ActionApplicationDetailsSettings =
    "android.settings.APPLICATION_DETAILS_SETTINGS";

void OpenApplicationDetailsSettings(const std::string& package);
std::string GetApplicationPackage();
bool NotificationsAllowed();
bool CanAutoRotate();
void ShareText(const std::string& subject, const std::string& body, bool withChooser,
               const std::string& chooserTitle);

struct Notification {
  int id = 0, action = 0;
  std::int64_t when = 0;  ///< on the game's clock, in milliseconds since 1970
  std::string title, message;
  Color bgColor;
  bool sound = false, vibrate = false, lights = false;
  std::string bigIcon;
};

// All three functions throw the system's errors.
void ShowNotification(const Notification& notification);
void ShowNotificationRepeating(const Notification& notification, std::int64_t intervalMillis);
void CancelNotification(int notificationId);

}  // namespace Android
