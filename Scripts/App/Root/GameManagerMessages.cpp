// The standard messages about the network and downloads.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/CheckConnection.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"

namespace {

/// Calls back when the game knows whether it is still offline. On a slow line that takes seconds.
Task<> LookForConnection(std::function<void()> then) {
  auto spinner =
      co_await UIManager::Instance()->OpenPopupAsync(&Class::Of<PendingActionController>(), {});
  if (spinner) static_cast<PendingActionController&>(*spinner).Init();
  co_await CheckConnection();
  if (spinner) spinner->OnCancel();
  then();
}

const char* DownloadErrorKey() {
  return AssetBundleCache::IsDiskFull() ? "Disk_Full_Error" : "Generic_Download_Error";
}

}  // namespace

void GameManager::OpenOnlineRequiredPopup(PopupCallback callback) {
  OpenMessage({"Generic_Network_Error", "Title_Network_Error", ""}, std::move(callback));
}
void GameManager::OpenNetworkErrorPopup(PopupCallback callback) {
  OpenMessage({"Generic_Network_Error", "Title_Network_Error", ""}, std::move(callback));
}
void GameManager::OpenDownloadErrorPopup(PopupCallback callback) {
  OpenMessage({DownloadErrorKey(), "Title_Download_Error", ""}, std::move(callback));
}
void GameManager::OpenDownloadRetryPopup(PopupCallback callback) {
  OpenMessage({DownloadErrorKey(), "Title_Download_Error", "Retry"}, [callback](bool triesAgain) {
    if (!callback) return;
    if (triesAgain && IsGameOffline())
      LookForConnection(UIManager::Instance()->BindToScreen([callback] { callback(true); }));
    else
      callback(triesAgain);
  });
}
void GameManager::OpenAccountDeletionNetworkError(PopupCallback callback) {
  OpenMessage(
      {"AccountDeletion_Network_Error_Body_Text", "AccountDeletion_Network_Error_Header_Text", ""},
      std::move(callback));
}

/// Asks anew whether the back end can be reached, because the watchdog pauses for as long as an
/// outage has lasted. So the player's next try works once the connection is back.
Task<> GameManager::OpenMessage(StandardMessage message, PopupCallback callback) {
  if (_isOffline && _isStartUpCompleted) AssertInternetReachability();
  co_await Until([this] { return _isUIManagerLoaded; });
  ShowMessage({.MsgKey = message.text,
               .TitleKey = message.title,
               .Callback = callback,
               .ShowUserId = true,
               .ConfirmKey = message.confirm});
}
