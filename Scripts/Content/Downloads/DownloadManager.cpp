// The download manager's queue.

#include "Scripts/Content/Downloads/DownloadManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Services/Hosted/HostingSite.h"

REGISTER(DownloadManager)

namespace {

constexpr double LongestStart = 120;  // seconds

/// A start goes on without bundles that take so long. They are stored when they arrive.
bool IsStartTooLong() {
  if (!GameManager::Exists() || GameManager::Instance()->IsStartUpCompleted()) return false;
  return GameManager::Instance()->TimeSinceStartup() > LongestStart;
}

}  // namespace

void DownloadManager::OnCreated() {
  Events::AddListener(this, &DownloadManager::OnNetworkStatusChanged);
}

void DownloadManager::OnAppPause(bool) {
  if (_downloadRequest) _downloadRequest->WasInBackground = true;
}

std::string DownloadManager::DATA_HOSTING_URL() { return HostingSite::Instance().Root(); }

std::string DownloadManager::GetUrl(const std::string& fileName, DownloadType type) {
  return DATA_HOSTING_URL() + "/" + SiteLayout::PathOf(fileName, type);
}

void DownloadManager::Download(const std::string& fileName, DownloadType type,
                               Handler onDownloadComplete, bool forceDownload) {
  if (type == DownloadType::AssetBundle && !forceDownload &&
      AssetBundleCache::IsAssetBundleCached(fileName, false))
    return DebugLog::LogWarning("[DownloadManager] Asset is already cached: " + fileName);
  QueuePrerequisites(type);
  if (forceDownload)
    ForceNextDownload(fileName, type, std::move(onDownloadComplete));
  else
    QueueDownload(fileName, type, std::move(onDownloadComplete));
}

void DownloadManager::QueuePrerequisites(DownloadType type) {
  if (type == DownloadType::HostingVersion) return;
  if (_hostingVersion.empty() && !IsFileDownloading(Constants::HOSTING_VERSION))
    QueueDownload(Constants::HOSTING_VERSION, DownloadType::HostingVersion, {});

  if (type == DownloadType::Manifest || AssetBundleCache::IsManifestLoaded() ||
      IsFileDownloading(SiteLayout::Platform) || AssetBundleCache::TryLoadCachedManifest())
    return;
  QueueDownload(SiteLayout::Platform, DownloadType::Manifest, [](const DownloadResult& result) {
    if (result.Success) AssetBundleCache::LoadDownloadedManifest(result.DataBytes());
  });
}

Task<DownloadResult> DownloadManager::DownloadWhileOnline(std::string fileName, DownloadType type,
                                                          bool forceDownload,
                                                          Handler onLateArrival) {
  auto result = std::make_shared<std::optional<DownloadResult>>();
  auto handler = std::make_shared<Handler>(
      [awaited = std::weak_ptr(result), onLateArrival](const DownloadResult& arrived) {
        if (auto place = awaited.lock())
          *place = arrived;
        else if (arrived.Success && onLateArrival)
          onLateArrival(arrived);
      });
  std::weak_ptr<Handler> request = handler;  // expires when the queue is done with it
  Download(
      fileName, type, [held = std::move(handler)](const auto& arrived) { (*held)(arrived); },
      forceDownload);
  // Checks every frame, because during start-up no event says that the game has gone offline.
  co_await Until([&] {
    return request.expired() || GameManager::IsGameOffline() ||
           (type == DownloadType::AssetBundle && IsStartTooLong());
  });
  co_return std::move(*std::exchange(result, nullptr)).value_or(DownloadResult());
}

void DownloadManager::QueueDownload(const std::string& fileName, DownloadType type,
                                    Handler onDownloadComplete, std::optional<int> index) {
  DownloadRequest request{type, fileName};
  AddRequestHandler(request, std::move(onDownloadComplete));
  int end = static_cast<int>(_downloadQueue.size());
  _downloadQueue.insert(_downloadQueue.begin() + std::clamp(index.value_or(end), 0, end),
                        std::move(request));
  TryNextDownload();
}

void DownloadManager::ForceNextDownload(const std::string& fileName, DownloadType type,
                                        Handler onDownloadComplete) {
  if (_downloadRequest && _downloadRequest->FileName == fileName && !_downloadRequest->IsAnswered)
    return AddRequestHandler(*_downloadRequest, std::move(onDownloadComplete));
  auto waiting = std::ranges::find(_downloadQueue, fileName, &DownloadRequest::FileName);
  if (waiting == _downloadQueue.end())
    return QueueDownload(fileName, type, std::move(onDownloadComplete), 0);
  AddRequestHandler(*waiting, std::move(onDownloadComplete));
  std::rotate(_downloadQueue.begin(), waiting, waiting + 1);
}

void DownloadManager::CancelDownload(const std::string& fileName) {
  auto waiting = std::ranges::find(_downloadQueue, fileName, &DownloadRequest::FileName);
  if (waiting != _downloadQueue.end()) _downloadQueue.erase(waiting);
}

bool DownloadManager::IsFileDownloading(const std::string& fileName) const {
  return (_downloadRequest && _downloadRequest->FileName == fileName) ||
         std::ranges::count(_downloadQueue, fileName, &DownloadRequest::FileName) > 0;
}

void DownloadManager::AddRequestHandler(DownloadRequest& request, Handler onDownloadComplete) {
  if (onDownloadComplete) request.OnDownloadComplete.push_back(std::move(onDownloadComplete));
}

void DownloadManager::TryNextDownload() {
  if (_downloadRequest || _downloadQueue.empty() || GameManager::IsGameOffline()) return;
  _downloadRequest = std::move(_downloadQueue.front());
  _downloadQueue.pop_front();
  Transfer();
}

/// Queues the transfer again as the next one, for when there is a connection.
void DownloadManager::BeginAnew() {
  _downloadRequest->WasInBackground = false;
  _downloadQueue.push_front(*std::exchange(_downloadRequest, std::nullopt));
  TryNextDownload();
}

void DownloadManager::InvokeDownloadResult(const DownloadResult& result) {
  _downloadRequest->IsAnswered = true;
  for (const Handler& handler : _downloadRequest->OnDownloadComplete) {
    try {
      handler(result);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("[DownloadManager] A handler of {0} failed: {1}",
                                _downloadRequest->FileName, error.what()));
    }
  }
  _downloadRequest.reset();
  TryNextDownload();
}
