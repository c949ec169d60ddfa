#include "Scripts/Services/Device/SDKManager.h"

#include "Engine/Content/Asset.h"
#include "Engine/Data/Register.h"
#include "Scripts/Analytics/App/AttributionAnalytics.h"
#include "Scripts/Analytics/Social/SocialAnalytics.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/AttributionKit.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Hosted/SupportKit.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"

REGISTER(SDKManager)

bool SDKManager::IsBackendReady() {
  return Exists() && Instance()->BackendStatus() == ::BackendStatus::Ready;
}

std::string SDKManager::Setting(const char* name) {
  auto settings = Assets::Get<Value>("ServiceSettings");
  return settings ? (*settings)[name].ToText() : "";
}

void SDKManager::OnCreated() {
  NotificationEventManager::Instance().CanScheduleNotifications = false;
  InitBackend();
  InitSupport();
  Events::AddListener(NotificationHelpers::HandleAppEvent);
  Events::AddListener(this, &SDKManager::HandleAuthEvent);
  Events::AddListener(this, &SDKManager::HandleNetworkStatus);
}

void SDKManager::OnStarted() { Events::AddListener(this, &SDKManager::HandleStartupComplete); }

void SDKManager::OnDestroyed() {
  NotificationHelpers::RemoveNotificationEventHandlers();
  Events::RemoveListener(NotificationHelpers::HandleAppEvent);
  SceneSingleton::OnDestroyed();
}

void SDKManager::HandleStartupComplete(const StartupCompleteEvent&) {
  NotificationEventManager::Instance().CanScheduleNotifications = true;
}

void SDKManager::HandleAuthEvent(const AuthEvent& event) {
  if (event.EventType == AuthEvent::Type::BackendIdentityChange)
    NotificationHelpers::RefreshPushTokensOnStartup();
  if (event.EventType != AuthEvent::Type::BackendAuthComplete) return;
  TryRegisterFriendInstall();
  _support->LogOut();
  LogInToSupport();
}

void SDKManager::HandleNetworkStatus(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline) TryRegisterFriendInstall();
}

void SDKManager::InitAttribution() {
  AttributionKit::Instance().Start({
      .appToken = Setting("attributionAppToken"),
      .isProduction = true,
      .isLogSuppressed = true,
      .onChanged =
          Bind([this](const Attribution& attribution) { OnAttributionChanged(attribution); }),
      .onDeferredLink = Bind([this](std::string link) { TryParseLink(link); }),
  });
}

void SDKManager::SetAttributionPushToken(const std::string& token) {
  AttributionKit::Instance().SetPushToken(token);
}

void SDKManager::OnAttributionChanged(const Attribution& attribution) {
  AnalyticsManager::RecordAttributionEvent(attribution);
  AnalyticsManager::RecordSocialEvent("install_by_invite",
                                      {.referrerUserId = attribution.clickLabel});
}

void SDKManager::InitBackend() {
  _backendStatus = ::BackendStatus::Initializing;
  HostedServices::Instance().CheckDependencies(
      Bind([this](bool areAvailable) { OnDependenciesChecked(areAvailable); }));
}

void SDKManager::OnDependenciesChecked(bool areAvailable) {
  if (areAvailable)
    HostedServices::Instance().Analytics().SetCollectionEnabled(true);
  else
    DebugLog::LogError("Could not resolve the back end's dependencies: Unavailable");
  _backendStatus = areAvailable ? ::BackendStatus::Ready : ::BackendStatus::Invalid;
  Events::Raise(BackendStatusUpdate{.status = _backendStatus});
}
