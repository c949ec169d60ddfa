// The download manager's two ways to fetch a file, and pictures from elsewhere.

#include "Engine/Drawing/Bitmap.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Tasks/Taken.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Services/Hosted/HostingSite.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/IsFeatureOn.h"

namespace {

using TransferStage = DownloadEvent::DownloadEventType;

constexpr int HTTP_CONNECTION_TIMEOUT = 20, HTTP_DOWNLOAD_TIMEOUT = 120;  // seconds

FileRequest RequestToSite(std::string url) {
  FileRequest request{{std::move(url)}};
  request.fileRoot = DownloadManager::DATA_HOSTING_URL();
  return request;
}

/// Uses the current settings, because remote values arrive after the manager is made.
FileRequest WithTimeouts(FileRequest request) {
  const RemoteSettings& remote = ExperimentManager::Instance();
  int connection = remote.DownloadConnectionTimeout(), whole = remote.DownloadTimeout();
  request.timeout = connection > 0 ? connection : HTTP_CONNECTION_TIMEOUT;
  request.timeLimit = whole > 0 ? whole : HTTP_DOWNLOAD_TIMEOUT;
  return request;
}

Task<FileReply> Fetch(FileRequest request) {
  Answer<FileReply> reply;
  HostingSite::Instance().Fetch(std::move(request), reply);
  co_return co_await reply;
}

std::string ProblemOf(const FileReply& reply) {
  return reply.problem.empty() ? Format("HTTP status {0}", reply.status) : reply.problem;
}

float PartOf(std::int64_t downloaded, std::int64_t total) {
  return total > 0 ? std::min(static_cast<float>(downloaded) / static_cast<float>(total), 1.f) : 0;
}

/// Leaves out the progress of a file while the player waits for another.
void Tell(DownloadEvent event, TransferStage what, std::int64_t downloaded = 0,
          std::int64_t total = 0, float progress = 0) {
  if (what == TransferStage::InProgress && DownloadManager::Exists() &&
      DownloadManager::Instance()->IsPassed(event.FileName))
    return;
  event.EventType = what;
  event.DownloadedBytes = downloaded;
  event.TotalBytes = total;
  event.Progress = progress;
  Events::Raise(event);
}

Task<FileReply> StartHttpClientDownload(DownloadEvent event, std::string url) {
  Tell(event, TransferStage::Started);
  FileRequest request = WithTimeouts(RequestToSite(url));
  request.onBytes = [event](std::int64_t downloaded, std::int64_t length) {
    std::int64_t total = std::max<std::int64_t>(length > 0 ? length : downloaded, 1);
    Tell(event, TransferStage::InProgress, downloaded, total, PartOf(downloaded, total));
  };
  co_return co_await Taken(Fetch(std::move(request)));
}

/// Asks for the size first, and reports its progress in every frame.
Task<FileReply> StartWebRequestDownload(DownloadEvent event, std::string url) {
  FileRequest head = RequestToSite(url);
  head.onlyHead = true;
  FileReply described = co_await Fetch(std::move(head));
  if (!described.IsOk())
    DebugLog::LogError("[DownloadManager] Error while getting content length: " +
                       ProblemOf(described));
  const std::int64_t size = described.IsOk() ? described.length : 0;
  Tell(event, TransferStage::Started, 0, size);

  auto progress = std::make_shared<std::pair<std::int64_t, std::int64_t>>();
  FileRequest request = RequestToSite(url);
  request.onBytes = [progress](auto downloaded, auto length) { *progress = {downloaded, length}; };
  Task<FileReply> reply = Fetch(std::move(request));
  while (reply.IsRunning()) {
    auto [downloaded, length] = *progress;
    Tell(event, TransferStage::InProgress, downloaded, size > 0 ? size : downloaded,
         PartOf(downloaded, size > 0 ? size : length));
    co_await NextFrame();
  }
  co_return co_await Taken(std::move(reply));
}

Task<> FetchPicture(std::string url, std::function<void(std::shared_ptr<const Sprite>)> callback) {
  FileReply reply = co_await Fetch(WithTimeouts(RequestToSite(url)));
  std::optional<Bitmap> picture;
  if (reply.IsOk())
    picture =
        co_await OnWorker([](std::string bytes) { return DecodePicture(bytes); }, reply.bytes);
  if (!picture)
    DebugLog::LogError("[DownloadManager] Error: " +
                       (reply.IsOk() ? "the answer is no picture" : ProblemOf(reply)));
  if (callback) callback(picture ? MakeSprite(*picture, 1) : nullptr);
}

}  // namespace

Task<> DownloadManager::Transfer(Request request) {
  const Ref<DownloadManager> self = this;
  const DownloadEvent event{.DownloadFileType = request->Type, .FileName = request->FileName};
  const std::string url = GetUrl(event.FileName, event.DownloadFileType);

  const bool isAllowed = SiteLayout::IsAllowed(event.FileName, event.DownloadFileType);
  FileReply reply{{0, "", "this is no plain name"}};
  if (!isAllowed)
    co_await NextFrame();
  else if (!IsFeatureOn(FeatureGates::FeatureType::USE_HTTP_CLIENT))
    reply = co_await Taken(StartWebRequestDownload(event, url));
  else
    reply = co_await Taken(StartHttpClientDownload(event, url));
  if (!self) co_return;

  // The phone cuts the connection of a game in the background, but the transfer's time runs on.
  if (!reply.problem.empty() && request->WasInBackground) co_return BeginAnew(request);
  if (reply.hasTimedOut) _vainSince = std::max(_vainSince, request->AwaitedSince());
  if (!reply.IsOk()) {
    DebugLog::LogError(
        Format("[DownloadManager] Error: {0} {1}", event.FileName, ProblemOf(reply)));
    Tell(event, TransferStage::Failed);
    co_return InvokeDownloadResult(request, {});
  }
  if (event.DownloadFileType == DownloadType::HostingVersion)
    _hostingVersion = reply.bytes.substr(0, reply.bytes.find_last_not_of("\r\n") + 1);
  Tell(event, TransferStage::Completed);
  InvokeDownloadResult(request, {true, std::make_shared<std::string>(std::move(reply.bytes))});
}

void DownloadManager::DownloadTexture(const std::string& url,
                                      std::function<void(std::shared_ptr<const Sprite>)> callback) {
  FetchPicture(url, std::move(callback));
}
