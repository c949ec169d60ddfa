#pragma once

#include <cstdint>
#include <functional>
#include <list>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/Content/Downloads/SiteLayout.h"

struct NetworkStatusChangedEvent;
struct Sprite;

struct DownloadEvent : GameEvent {
  enum class DownloadEventType { Started, InProgress, Completed, Failed };
  DownloadEventType EventType = DownloadEventType::Started;
  DownloadType DownloadFileType = DownloadType::HostingVersion;
  std::string FileName;
  std::int64_t DownloadedBytes = 0, TotalBytes = 0;
  float Progress = 0;  ///< 0 to 1
};

/// How far start-up is with its files.
struct StartupDownloadEvent : GameEvent {
  int alreadyDownloaded = 0, totalToDownload = 0;
};

/// The device has no room for what was downloaded.
struct DiskFullError : GameEvent {};

struct DownloadResult {
  bool Success = false;
  /// Never null. Shared, because copying a large bundle takes longer than a frame.
  std::shared_ptr<const std::string> Bytes = std::make_shared<std::string>();

  const std::string& DataBytes() const { return *Bytes; }
  const std::string& DataString() const { return *Bytes; }
};

/// Downloads all hosted content, in a queue of files that are known by their names and fetched one
/// at a time. Only what the player waits for passes what is fetched ahead, and small files pass
/// large ones. The queue waits while the game is offline, and stores nothing. A transfer that was
/// cut off while the game was in the background starts again; nothing else is retried.
class DownloadManager : public SceneSingleton<DownloadManager> {
  FIELDS(SceneSingleton<DownloadManager>)

 public:
  /// Called once, in a later frame, unless the request is cancelled. May be empty.
  using Handler = std::function<void(const DownloadResult&)>;

  /// How many seconds the player waits for a file that they need, and for one that they can do
  /// without.
  static constexpr double LongestWait = 120, ShortWait = 3;

  static std::string DATA_HOSTING_URL();
  static std::string AddressableURL() { return DATA_HOSTING_URL(); }
  static std::string GetUrl(const std::string& fileName, DownloadType type);
  /// Empty until it has been downloaded.
  const std::string& HostingVersion() const { return _hostingVersion; }

  /// Also downloads the site's version and manifest if they are missing. A bundle that is stored
  /// and current is not fetched unless forced, and its handler is not called. One that is already
  /// asked for is not fetched twice, but next.
  void Download(const std::string& fileName, DownloadType type, Handler onDownloadComplete,
                bool forceDownload = false);
  /// Fails as soon as the game is offline or the request is cancelled. The player waits for the
  /// file, unless it is a bundle that is not forced. Its transfer then has two minutes. A file that
  /// arrives later goes to `onLateArrival`.
  Task<DownloadResult> DownloadWhileOnline(std::string fileName, DownloadType type,
                                           bool forceDownload = false, Handler onLateArrival = {});

  /// Always queues a transfer of its own, at the end unless `index` says where.
  void QueueDownload(const std::string& fileName, DownloadType type, Handler onDownloadComplete,
                     std::optional<int> index = {});
  /// Puts the file before all that wait, and joins an existing request for it.
  void ForceNextDownload(const std::string& fileName, DownloadType type,
                         Handler onDownloadComplete = {});
  /// Drops the first request that waits for the file.
  void CancelDownload(const std::string& fileName);
  bool IsFileDownloading(const std::string& fileName) const;
  /// Whether the player waits for this file, which is on its way.
  bool IsAwaited(const std::string& fileName) const;
  /// Whether the player waits for another file that is on its way.
  bool IsPassed(const std::string& fileName) const;

  /// Downloads a picture from any web address, outside the queue. None if that fails.
  static void DownloadTexture(const std::string& url,
                              std::function<void(std::shared_ptr<const Sprite>)> callback);

 protected:
  void OnCreated() override;
  void Tick() override { TryNextDownload(); }
  void OnAppPause(bool paused) override;

 private:
  struct DownloadRequest {
    DownloadType Type;
    std::string FileName;
    std::vector<Handler> OnDownloadComplete;
    /// When the player last began to wait for the file. Lives as long as they do.
    std::weak_ptr<const double> Wait;
    bool IsAnswered = false;
    bool WasInBackground = false;  ///< since the transfer began

    double AwaitedSince() const;
    int Rank() const;
  };

  using Requests = std::list<DownloadRequest>;
  using Request = Requests::iterator;  // also valid in the other list

  static void AddRequestHandler(DownloadRequest& request, Handler onDownloadComplete);
  void QueuePrerequisites(DownloadType type);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent&) { TryNextDownload(); }
  void TryNextDownload();

  std::shared_ptr<const double> Await(const std::string& fileName);
  bool HasStartWaitedInVain() const;
  Task<> Transfer(Request request);
  void BeginAnew(Request request);
  void InvokeDownloadResult(Request request, const DownloadResult& result);

  std::string _hostingVersion;
  double _vainSince = 0;
  Requests _running;
  Requests _downloadQueue;
};
