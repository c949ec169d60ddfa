#include "Scripts/App/Startup/StartupProgressBar.h"

#include "Engine/Data/Register.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/LanguageManager.h"

REGISTER(StartupProgressBar)

namespace {

constexpr int MessageCount = 7;  // "Loading_Msg_0" to "Loading_Msg_6"
constexpr const char* DownloadLanguageKey = "Downloading";

/// Whether the title waits for the file. Others arrive beside it, also between two that it needs.
bool IsAwaited(const std::string& fileName) {
  return !DownloadManager::Exists() || DownloadManager::Instance()->IsAwaited(fileName);
}

}  // namespace

void StartupProgressBar::OnStarted() {
  Events::AddListener(this, &StartupProgressBar::OnStartupDownload);
  Events::AddListener(this, &StartupProgressBar::OnDownload);
  Events::AddListener(this, &StartupProgressBar::OnStartupAborted);
}

// Messages.

void StartupProgressBar::FixedTick() {
  if (_stopProgress || !LanguageManager::Exists()) return;
  double now = Clock::SinceStart(), elapsed = now - _progressSecs;
  if (elapsed < _progressTextDuration)
    _progressFill->SetValue(static_cast<float>(elapsed) / _progressTextDuration);
  else
    ShowNextMessage(now);
}

void StartupProgressBar::ShowNextMessage(double now) {
  _progressText->SetTerm("Loading_Msg_" + ToText(_progressIndex));
  _progressIndex = (_progressIndex + 1) % MessageCount;
  _progressFill->SetValue(0);
  _progressSecs = now;
}

// Downloads.

void StartupProgressBar::ShowDownload(float progress) {
  _stopProgress = true;
  _progressText->SetTerm(DownloadLanguageKey);
  _progressFill->SetValue(progress);
}

void StartupProgressBar::OnStartupDownload(const StartupDownloadEvent& event) {
  if (event.alreadyDownloaded == event.totalToDownload) {
    _stopProgress = false;
    return;
  }
  ShowDownload(static_cast<float>(event.alreadyDownloaded) /
               static_cast<float>(event.totalToDownload));
}

void StartupProgressBar::OnDownload(const DownloadEvent& event) {
  if (event.DownloadFileType != DownloadType::AssetBundle &&
      event.DownloadFileType != DownloadType::Video)
    return;
  using Type = DownloadEvent::DownloadEventType;
  switch (event.EventType) {
    case Type::Started:
      return ShowDownload(event.Progress);
    case Type::InProgress:
      if (IsAwaited(event.FileName)) return ShowDownload(event.Progress);
      [[fallthrough]];
    case Type::Completed:
    case Type::Failed:
      _stopProgress = false;
  }
}

/// The bar stands still behind the error message.
void StartupProgressBar::OnStartupAborted(const StartupAbortedEvent&) { _stopProgress = true; }
