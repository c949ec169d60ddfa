// The standard messages about the network and downloads.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/UI/Popups/MessagePopupController.h"

namespace {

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
  OpenMessage({DownloadErrorKey(), "Title_Download_Error", "Retry"}, std::move(callback));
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
