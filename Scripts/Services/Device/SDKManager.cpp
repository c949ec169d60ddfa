#include "Scripts/Services/Device/SDKManager.h"

#include "Engine/Data/Register.h"
#include "Scripts/Services/Hosted/AnalyticsService.h"
#include "Scripts/Services/Hosted/HostedServices.h"

REGISTER(SDKManager)

bool SDKManager::IsBackendReady() {
  return Exists() && Instance()->BackendStatus() == ::BackendStatus::Ready;
}

void SDKManager::OnCreated() {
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
