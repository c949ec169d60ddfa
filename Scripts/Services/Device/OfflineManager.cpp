#include "Scripts/Services/Device/OfflineManager.h"

#include "Engine/Time/Clock.h"
#include "Scripts/Analytics/App/AppAnalytics.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"

OfflineManager& OfflineManager::Instance() { return GameManager::Instance()->OfflineManager(); }

OfflineManager::OfflineManager() {
  Events::AddListener(this, &OfflineManager::OnNetworkStatusChanged);
}

OfflineManager::~OfflineManager() {
  Events::RemoveListener(this, &OfflineManager::OnNetworkStatusChanged);
}

void OfflineManager::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  RecordOfflineSessionTime(!event.IsOffline);
}

void OfflineManager::StartOfflineSessionTimer() { _offlineSessionTime = Clock::SinceStart(); }

void OfflineManager::RecordOfflineSessionTime(bool available) {
  if (!available) {
    StartOfflineSessionTimer();
    AnalyticsManager::RecordOfflineEvent({});
  } else if (auto start = std::exchange(_offlineSessionTime, std::nullopt)) {
    AnalyticsManager::RecordOfflineEvent(
        {.offlineSessionTime = static_cast<float>(Clock::SinceStart() - *start)});
  }
}
