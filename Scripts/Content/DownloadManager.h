#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "Engine/Data/Enum.h"
#include "Scripts/App/Core/Events.h"

ENUM(DownloadType, HostingVersion, Manifest, AssetBundle, Data, Video)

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
};

/// Downloads files one after another.
namespace DownloadManager {

inline bool IsFileDownloading(const std::string& fileName) { return false; }
/// Puts the file before all that wait.
inline void ForceNextDownload(const std::string& fileName, DownloadType type,
                              const std::function<void(const DownloadResult&)>& onComplete = {}) {}
inline void CancelDownload(const std::string& fileName) {}

}  // namespace DownloadManager
