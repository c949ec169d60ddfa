// The device's push token, and the messages that come for it.

#include "Engine/Tasks/MainThread.h"
#include "Scripts/Analytics/UserPropertiesManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Services/Device/SDKManager.h"
#include "Scripts/Services/Hosted/PhoneServices.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace NotificationHelpers {
namespace {

constexpr auto PushTokenKey = PlayerKeyValue::Key::PushRegistrationData;
/// The user for whom the back end has the token. It keeps one user per device.
constexpr const char* PushUserKey = "PushRegistrationUser";

bool IsRegistered(const std::string& pushToken) {
  return PlayerKeyValue::HasDataForKey(PushTokenKey) &&
         PlayerKeyValue::GetStringValue(PushTokenKey) == pushToken &&
         PlayerKeyValue::GetStringValue(PushUserKey) == AuthManager::Instance().UserId();
}

void ReportPushToken(bool hasToken) {
  UserPropertiesManager::SetUserProperty("push_token", hasToken ? "True" : "False");
}

}  // namespace

void RefreshPushTokensOnStartup() {
  if (NotificationsAllowedInSystem())
    RegisterForPush();
  else
    ReportPushToken(false);
}

void RegisterForPush() {
  PhoneServices::Instance().Push().Subscribe({OnTokenReceived, OnMessageReceived});
}

void RemoveNotificationEventHandlers() { PhoneServices::Instance().Push().Unsubscribe(); }

void OnTokenReceived(const std::string& token) {
  MainThread::Post([token] {
    if (SDKManager::Exists() && SDKManager::Instance()->IsAttributionEnabled())
      SDKManager::Instance()->SetAttributionPushToken(token);
    SavePushToken(token);
  });
}

void OnMessageReceived(const std::map<std::string, std::string>& data) {
  if (data.empty()) return;
  MainThread::Post([data] {
    if (SDKManager::Exists()) SDKManager::Instance()->DeepLinkNotification(data);
  });
}

void SavePushToken(const std::string& pushToken) {
  if (IsRegistered(pushToken)) return ReportPushToken(!pushToken.empty());
  PlayerTransactionManager::SetPushToken(pushToken, [pushToken](TransactionResult result) {
    if (!result.Success)
      return DebugLog::LogError("[SDKManager] Failed to save the push token: " + result.DataString);
    PlayerKeyValue::SetStringValue(PushTokenKey, pushToken);
    PlayerKeyValue::SetStringValue(PushUserKey, AuthManager::Instance().UserId());
    ReportPushToken(!pushToken.empty());
  });
}

}  // namespace NotificationHelpers
