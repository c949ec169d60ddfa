// The download manager's queue.

#include "Scripts/Content/Downloads/DownloadManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Services/Hosted/HostingSite.h"

REGISTER(DownloadManager)

namespace {

/// What was awaited or failed before the last start does not count in it.
double LastStart() {
  return GameManager::Exists() ? GameManager::Instance()->LastStartupTime() : 0;
}

/// Whether the title still loads.
bool IsStarting() {
  return GameManager::Exists() && !GameManager::Instance()->IsStartUpCompleted() &&
         !(RegionSectorManager::Exists() && RegionSectorManager::Instance()->Loaded());
}

/// Whether the title loads the land. Nothing else should begin between two of its bundles.
bool IsLandLoading() { return IsStarting() && RegionSectorManager::Exists(); }

bool IsLarge(DownloadType type) {
  return type == DownloadType::AssetBundle || type == DownloadType::Video;
}

}  // namespace

void DownloadManager::OnCreated() {
  Events::AddListener(this, &DownloadManager::OnNetworkStatusChanged);
}

void DownloadManager::OnAppPause(bool) {
  for (DownloadRequest& request : _running) request.WasInBackground = true;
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
  if (forceDownload || (type == DownloadType::AssetBundle && IsFileDownloading(fileName)))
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

/// A start waits in vain only once, not for each of its files.
bool DownloadManager::HasStartWaitedInVain() const {
  return IsStarting() && _vainSince > LastStart();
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
  const bool isAwaited = forceDownload || type != DownloadType::AssetBundle;
  const std::shared_ptr<const double> wait = isAwaited ? Await(fileName) : nullptr;
  double waited = 0;  // without the time for which the file queues or the game is hidden
  auto isTooLong = [&] {
    if (IsAwaited(fileName)) waited += Clock::UnscaledDelta();
    return waited > LongestWait || HasStartWaitedInVain();
  };
  // Checks every frame, because during start-up no event says that the game has gone offline.
  co_await Until(
      [&] { return request.expired() || GameManager::IsGameOffline() || (wait && isTooLong()); });
  if (waited > LongestWait) _vainSince = std::max(_vainSince, *wait);
  co_return std::move(*std::exchange(result, nullptr)).value_or(DownloadResult());
}

/// Lets the file pass others, for as long as the result lives.
std::shared_ptr<const double> DownloadManager::Await(const std::string& fileName) {
  auto wait = std::make_shared<const double>(Clock::SinceStart());
  for (Requests* requests : {&_running, &_downloadQueue}) {
    for (DownloadRequest& each : *requests)
      if (each.FileName == fileName) each.Wait = wait;
  }
  TryNextDownload();
  return wait;
}

void DownloadManager::QueueDownload(const std::string& fileName, DownloadType type,
                                    Handler onDownloadComplete, std::optional<int> index) {
  int end = static_cast<int>(_downloadQueue.size());
  auto place = std::next(_downloadQueue.begin(), std::clamp(index.value_or(end), 0, end));
  auto request = _downloadQueue.insert(place, {type, fileName});
  AddRequestHandler(*request, std::move(onDownloadComplete));
  TryNextDownload();
}

void DownloadManager::ForceNextDownload(const std::string& fileName, DownloadType type,
                                        Handler onDownloadComplete) {
  for (DownloadRequest& running : _running) {
    if (running.FileName == fileName && !running.IsAnswered)
      return AddRequestHandler(running, std::move(onDownloadComplete));
  }
  auto waiting = std::ranges::find(_downloadQueue, fileName, &DownloadRequest::FileName);
  if (waiting == _downloadQueue.end())
    return QueueDownload(fileName, type, std::move(onDownloadComplete), 0);
  AddRequestHandler(*waiting, std::move(onDownloadComplete));
  _downloadQueue.splice(_downloadQueue.begin(), _downloadQueue, waiting);
}

void DownloadManager::CancelDownload(const std::string& fileName) {
  auto waiting = std::ranges::find(_downloadQueue, fileName, &DownloadRequest::FileName);
  if (waiting != _downloadQueue.end()) _downloadQueue.erase(waiting);
}

bool DownloadManager::IsFileDownloading(const std::string& fileName) const {
  return std::ranges::count(_running, fileName, &DownloadRequest::FileName) > 0 ||
         std::ranges::count(_downloadQueue, fileName, &DownloadRequest::FileName) > 0;
}

bool DownloadManager::IsAwaited(const std::string& fileName) const {
  return std::ranges::any_of(_running, [&](const DownloadRequest& running) {
    return running.FileName == fileName && running.AwaitedSince() > 0;
  });
}

bool DownloadManager::IsPassed(const std::string& fileName) const {
  auto awaited = std::ranges::max_element(_running, {}, &DownloadRequest::AwaitedSince);
  return awaited != _running.end() && awaited->AwaitedSince() > 0 && awaited->FileName != fileName;
}

void DownloadManager::AddRequestHandler(DownloadRequest& request, Handler onDownloadComplete) {
  if (onDownloadComplete) request.OnDownloadComplete.push_back(std::move(onDownloadComplete));
}

/// Returns 0 if the player does not wait for the file.
double DownloadManager::DownloadRequest::AwaitedSince() const {
  const auto since = Wait.lock();
  return since && *since >= LastStart() ? *since : 0;
}

/// What the player waits for passes what is fetched ahead, and small files pass large ones.
int DownloadManager::DownloadRequest::Rank() const {
  return (AwaitedSince() > 0 ? 2 : 0) + (IsLarge(Type) ? 0 : 1);
}

void DownloadManager::TryNextDownload() {
  if (GameManager::IsGameOffline()) return;
  auto canStart = [this](const DownloadRequest& request) {
    if (request.Rank() == 0 && IsLandLoading()) return false;
    return std::ranges::all_of(
        _running, [&](const auto& running) { return running.Rank() < request.Rank(); });
  };
  auto next = std::ranges::find_if(_downloadQueue, [&](const DownloadRequest& request) {
    return request.AwaitedSince() > 0 && canStart(request);
  });
  if (next == _downloadQueue.end()) next = std::ranges::find_if(_downloadQueue, canStart);
  if (next == _downloadQueue.end()) return;
  _running.splice(_running.end(), _downloadQueue, next);
  Transfer(next);
}

/// Queues the transfer again as the next one, for when there is a connection.
void DownloadManager::BeginAnew(Request request) {
  request->WasInBackground = false;
  _downloadQueue.splice(_downloadQueue.begin(), _running, request);
  TryNextDownload();
}

void DownloadManager::InvokeDownloadResult(Request request, const DownloadResult& result) {
  request->IsAnswered = true;
  for (const Handler& handler : request->OnDownloadComplete) {
    try {
      handler(result);
    } catch (const std::exception& error) {
      DebugLog::LogError(Format("[DownloadManager] A handler of {0} failed: {1}", request->FileName,
                                error.what()));
    }
  }
  _running.erase(request);
  TryNextDownload();
}
