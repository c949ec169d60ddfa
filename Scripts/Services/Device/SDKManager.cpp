#include "Scripts/Services/Device/SDKManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"
#include "Scripts/Services/Notifications/NotificationEventManager.h"

REGISTER(SDKManager)

bool SDKManager::IsBackendReady() {
  return Exists() && Instance()->BackendStatus() == ::BackendStatus::Ready;
}

void SDKManager::OnCreated() {
  NotificationEventManager::Instance().CanScheduleNotifications = false;
  HostedServices::Instance().CheckDependencies(
      Bind([this](bool areAvailable) { OnDependenciesChecked(areAvailable); }));
  Events::AddListener(NotificationHelpers::HandleAppEvent);
}

void SDKManager::OnStarted() { Events::AddListener(this, &SDKManager::HandleStartupComplete); }

void SDKManager::OnDestroyed() {
  NotificationHelpers::RemoveNotificationEventHandlers();
  Events::RemoveListener(NotificationHelpers::HandleAppEvent);
  SceneSingleton::OnDestroyed();
}

void SDKManager::HandleStartupComplete(const StartupCompleteEvent&) {
  NotificationEventManager::Instance().CanScheduleNotifications = true;
  NotificationHelpers::RefreshPushTokensOnStartup();
}

void SDKManager::OnDependenciesChecked(bool areAvailable) {
  if (areAvailable)
    HostedServices::Instance().Analytics().SetCollectionEnabled(true);
  else
    DebugLog::LogError("Could not resolve the back end's dependencies: Unavailable");
  _backendStatus = areAvailable ? ::BackendStatus::Ready : ::BackendStatus::Invalid;
  Events::Raise(BackendStatusUpdate{.status = _backendStatus});
}
