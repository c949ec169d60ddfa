// Whether the back end can be reached, and how the game finds out that it can again.

#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/CheckConnection.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/IsLineFree.h"
#include "Scripts/Services/Device/OfflineManager.h"
#include "Scripts/Services/Device/SDKManager.h"

namespace {

constexpr int MAX_NETWORK_STATUS_RETRIES = 12;

}  // namespace

void GameManager::SetOffline(bool offline) {
  if (offline == _isOffline) return;
  _isOffline = offline;
  _networkStatusWatchdog.Stop();  // its next look may be far off, after a long outage
  if (offline) _networkStatusWatchdog = WatchNetworkStatus();
  if (_isStartUpCompleted)
    Events::Raise(NetworkStatusChangedEvent{.IsOffline = offline});
  else
    _hasReturnedUntold = !offline;
}

/// Asks again and again while the game is offline, after longer and longer pauses.
Task<> GameManager::WatchNetworkStatus() {
  for (int retry = 1; retry <= MAX_NETWORK_STATUS_RETRIES;) {
    co_await RealSeconds(1 << retry);
    if (!_isOffline) co_return;
    if (!SDKManager::IsBackendReady()) continue;
    AssertInternetReachability();
    ++retry;
  }
}

void GameManager::AssertInternetReachability(std::function<void(bool)> reachabilityCallback,
                                             bool startOfflineSessionTimer) {
  FetchUpdatedServerTime([=, this](bool isReachable) {
    SetOffline(!isReachable);
    if (!isReachable && startOfflineSessionTimer) _offlineManager->StartOfflineSessionTimer();
    if (reachabilityCallback) reachabilityCallback(isReachable);
  });
}

Task<> CheckConnection() {
  Answer<bool> isOnline;
  GameManager::Instance()->AssertInternetReachability(Completion<bool>(isOnline));
  co_await isOnline;
}

bool IsLineFree() {
  return GameManager::Exists() && GameManager::Instance()->IsStartUpCompleted() &&
         !GameManager::IsGameOffline() && !GameSceneManager::Instance()->LoadingBundle();
}
