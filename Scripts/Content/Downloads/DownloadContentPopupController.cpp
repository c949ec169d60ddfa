#include "Scripts/Content/Downloads/DownloadContentPopupController.h"

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/LanguageManager.h"
#include "Scripts/UI/Notices/NoticesController.h"

REGISTER(DownloadContentPopupController)

namespace {

void ShowDownloadNotice(bool isShown) {
  Events::Raise(NoticesController::DownloadNoticeEvent{.Enable = isShown});
}

std::string ConvertToKBStr(std::int64_t bytes) { return std::to_string(bytes / 1024) + "KB"; }

const char* DownloadMessageKey(bool isDownloading, bool isGeneric) {
  if (isDownloading) return isGeneric ? "Msg_Downloading_Content_Alt" : "Msg_Downloading_Content";
  return isGeneric ? "Msg_Content_Download_Required" : "Msg_Content_Available";
}

}  // namespace

void DownloadContentPopupController::Init(bool forceDownload, bool genericContentMessage,
                                          std::string filename) {
  Events::AddListener(this, &DownloadContentPopupController::OnDownloadEvent);
  _genericContentMsg = genericContentMessage;
  _filename = std::move(filename);
  UpdatePopupMessage(forceDownload);
  if (!forceDownload) ShowDownloadNotice(false);
  PopupController::Init();
}

void DownloadContentPopupController::UpdatePopupMessage(bool downloading) {
  _titleText->SetText(LanguageManager::GetLocalizedText(
      _genericContentMsg ? "Title_Content_Download" : "Title_New_Content"));
  _messageText->SetText(
      LanguageManager::GetLocalizedText(DownloadMessageKey(downloading, _genericContentMsg)));
  _progressRoot->SetActive(downloading);
  _downloadButtonRoot->SetActive(!downloading);
  _closeButtonRoot->SetActive(!downloading);
  SetCloseWithBackButton(!downloading);
}

void DownloadContentPopupController::OnDownloadEvent(const DownloadEvent& event) {
  if (event.EventType != DownloadEvent::DownloadEventType::InProgress ||
      event.DownloadFileType != DownloadType::AssetBundle)
    return;
  if (!_filename.empty() && _filename != event.FileName) return;
  _progressFill->SetFillAmount(event.Progress);
  _progressText->SetText(ConvertToKBStr(event.DownloadedBytes) + " / " +
                         ConvertToKBStr(event.TotalBytes));
}

void DownloadContentPopupController::OnDownloadBtn() {
  if (GameManager::IsGameOffline()) {
    GameManager::Instance()->OpenOnlineRequiredPopup();
    return OnCloseBtn();
  }
  UpdatePopupMessage(true);
  DownloadRegions();
}

Task<> DownloadContentPopupController::DownloadRegions() {
  const Ref<DownloadContentPopupController> popup = this;
  const bool isLoaded = co_await GameSceneManager::Instance()->RefreshRegionAssetBundles();
  // The player is elsewhere by now, perhaps in a level, or the game starts over anyway.
  if (!popup || GameManager::Instance()->IsRestarting()) co_return;
  if (isLoaded) {
    GameManager::Instance()->RestartApplication();
  } else {
    GameManager::Instance()->OpenDownloadErrorPopup();
    ShowDownloadNotice(true);
  }
  OnCancel();
}

void DownloadContentPopupController::OnCloseBtn() {
  ShowDownloadNotice(true);
  OnCancel();
}
