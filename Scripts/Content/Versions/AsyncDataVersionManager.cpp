#include "Scripts/Content/Versions/AsyncDataVersionManager.h"

#include <algorithm>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Content/Versions/DataFiles.h"
#include "Scripts/Data/Record/FileStorage.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/PendingActionController.h"

namespace {

constexpr const char* LocKeyDownloading = "Downloading";
constexpr int DefaultMaxDelete = 100;

/// A file of the cache, named like "Level_12_9f3c.bytes" or, with a variant,
/// "Level_12_B_9f3c.bytes".
struct CachedCopy {
  std::string place;
  std::optional<int> id;  ///< none if the name is not of that form
  std::string version;

  /// `variant` is empty for a plain file, else as in names: "_B".
  bool IsOfVariant(const std::string& variant) const {
    if (!variant.empty()) return version.starts_with(variant.substr(1) + "_");
    return version.size() >= 2 && version.find('_') == version.npos;
  }
};

CachedCopy DescribeCachedCopy(const std::string& file) {
  CachedCopy copy{Constants::AssetCachePath + file};
  std::string stem = file.substr(0, file.rfind('.'));
  std::size_t first = stem.find('_'), second = stem.find('_', first + 1);
  int id = 0;
  if (second == stem.npos || !ParseNumber(stem.substr(first + 1, second - first - 1), id))
    return copy;
  copy.id = id;
  copy.version = stem.substr(second + 1);
  return copy;
}

std::vector<CachedCopy> CachedCopies(const std::string& dataName) {
  std::vector<CachedCopy> copies;
  for (const std::string& file : Files::List(Constants::AssetCachePath)) {
    if (file.starts_with(dataName) && file.ends_with(DataFiles::FileExtension))
      copies.push_back(DescribeCachedCopy(file));
  }
  return copies;
}

// Copies are written without waiting for the disk. A power cut leaves the newest empty on ext4, XFS
// and Btrfs. On other disks they can be cut or full of zeros, which shows only when they are read.

bool IsStored(const std::string& place) { return Files::Size(place) > 0; }

bool DeleteIfBroken(const CachedCopy& copy) {
  JsonError error;
  ParseJson(DataFiles::ReadCached(copy.place).value_or(""), &error);
  if (error) FileStorage::DeleteFile(copy.place);
  return bool(error);
}

/// Copies that can replace a file that cannot be downloaded: plain ones, or else those of its
/// variant.
std::vector<CachedCopy> StandIns(const std::string& dataName, int id, const std::string& variant) {
  std::vector<CachedCopy> copies = CachedCopies(dataName + "_");
  std::erase_if(copies, [&](const CachedCopy& copy) {
    return copy.id != id || !(copy.IsOfVariant("") || copy.IsOfVariant(variant)) ||
           DeleteIfBroken(copy);
  });
  std::ranges::stable_partition(copies,
                                [](const CachedCopy& copy) { return copy.IsOfVariant(""); });
  return copies;
}

DataFiles::Versions VersionsOrThrow(const std::string& json) {
  if (auto versions = DataFiles::ParseVersions(json)) return *versions;
  throw std::runtime_error("expected versions by their ids");
}

}  // namespace

AsyncDataVersions::AsyncDataVersions() {
  Events::AddListener(this, &AsyncDataVersions::OnExperimentEvent);
  Events::AddListener(this, &AsyncDataVersions::OnPressPlay);
  Events::AddListener(this, &AsyncDataVersions::OnNetworkStatusChanged);
}

// Tables and variants.

void AsyncDataVersions::OnExperimentEvent(const ExperimentEvent& event) {
  // A refresh may have changed the variants, and with them the packaged versions.
  if (event.Type != ExperimentEvent::EventType::InitComplete) Initialize();
}

/// Reads within the frame: if the current versions came first, every file would seem to be missing.
std::string AsyncDataVersions::PackagedVersionData() const {
  std::string folder = DataPath();
  folder.pop_back();
  auto file = ContentFiles::Read(folder, DataName() + DataFiles::VersionFileSuffix);
  return file ? std::move(file->bytes) : "";
}

void AsyncDataVersions::Initialize() {
  try {
    SetLocalVersionData(PackagedVersionData());
  } catch (const std::exception&) {
    DebugLog::LogError(LogTag() + " Failed to set local version data");
  }
}

void AsyncDataVersions::UpdateStatus(const std::string& json) {
  try {
    SetRemoteVersionData(json);
  } catch (const std::exception&) {
    DebugLog::LogError(LogTag() + " Failed to set remote version data");
  }
  UpdateVersionStatus();
}

void AsyncDataVersions::SetLocalVersionData(const std::string& json) {
  LocalVersionData = VersionsOrThrow(json);
}

void AsyncDataVersions::SetRemoteVersionData(const std::string& json) {
  RemoteVersionData = VersionsOrThrow(json);
}

void AsyncDataVersions::UpdateVersionStatus() {
  for (const auto& [id, version] : RemoteVersionData) {
    if (!IsLoaded(id)) Status[id] = StatusOfFile(id);
  }
  for (const auto& [id, version] : LocalVersionData) Status.try_emplace(id, DataStatus::Bundled);
  OnVersionDataLoaded();
}

/// A cached copy of the current version is preferred to the packaged one.
AsyncDataVersions::DataStatus AsyncDataVersions::StatusOfFile(int id) const {
  if (IsStored(GetCachedDataFilename(id))) return DataStatus::Cached;
  auto packaged = LocalVersionData.find(id);
  bool isPackagedCurrent =
      packaged != LocalVersionData.end() && packaged->second == CurrentVersion(id);
  return isPackagedCurrent ? DataStatus::Bundled : DataStatus::Pending;
}

std::string AsyncDataVersions::GetVariant(int id) const {
  auto found = Variant.find(id);
  return found == Variant.end() ? "" : found->second;
}

void AsyncDataVersions::SetVariant(int id, const std::string& variant) {
  std::string& held = Variant.try_emplace(id, "_" + variant).first->second;
  if (held != "_" + variant) held.clear();
}

// Downloads in the background.

void AsyncDataVersions::OnPressPlay(const PressPlayEvent&) {
  CleanDownloadCache();
  DownloadDataAsync();
}

/// Fetches again what has failed between the loss of the connection and the moment when the game
/// noticed it.
void AsyncDataVersions::OnNetworkStatusChanged(const NetworkStatusChangedEvent& event) {
  if (!event.IsOffline) DownloadDataAsync();
}

void AsyncDataVersions::CleanDownloadCache() {
  if (RemoteVersionData.empty())
    return DebugLog::LogError(LogTag() + " CleanDownloadCache missing remote version");
  int remote = ExperimentManager::Instance().MaxAsyncDataDelete();
  int deletionsLeft = remote >= 0 ? remote : DefaultMaxDelete;
  // Until the current file arrives, an older copy may be needed, or be in use.
  auto isMissing = [this](int id) {
    return RemoteVersionData.contains(id) && StatusOfFile(id) == DataStatus::Pending;
  };
  for (const CachedCopy& copy : CachedCopies(DataName())) {
    if (deletionsLeft == 0) break;
    if (copy.id && (isMissing(*copy.id) || copy.place == GetCachedDataFilename(*copy.id))) continue;
    FileStorage::DeleteFile(copy.place);
    --deletionsLeft;
  }
}

void AsyncDataVersions::DownloadDataAsync() {
  std::vector<int> pending;
  for (const auto& [id, status] : Status) {
    if (status == DataStatus::Pending) pending.push_back(id);
  }
  std::ranges::sort(pending, [this](int a, int b) { return GetDownloadPriority(a, b) < 0; });
  for (int id : pending) FetchInBackground(id);
}

void AsyncDataVersions::FetchInBackground(int id) {
  if (DataFiles::IsDownloading(GetDownloadUrl(id))) return;
  if (IsStored(GetCachedDataFilename(id)))
    Status[id] = DataStatus::Cached;
  else
    DataFiles::DownloadInBackground(GetDownloadUrl(id), Checker(id), Receiver(id));
}

// Delivery.

void AsyncDataVersions::Deliver(int id, Callback callback) {
  switch (Status.contains(id) ? Status[id] : DataStatus::Pending) {
    case DataStatus::Pending:
      return DeliverDownloaded(id, std::move(callback));
    case DataStatus::Bundled:
      return DeliverBundled(id, std::move(callback));
    case DataStatus::Cached:
      return DeliverCached(id, std::move(callback));
    case DataStatus::Loaded:
      break;
  }
  if (!_data[id]) LogError("Data is missing", id);
  callback(_data[id]);
}

void AsyncDataVersions::DeliverBundled(int id, Callback callback) {
  std::string file = GetStreamingDataFilename(id);
  DataFiles::ReadPackaged(file, [=, this, self = Ref(this)](const Text& text) {
    if (!self) return;
    bool isRead = text && !text->empty();
    if (IsLoaded(id) || (isRead && TryParseData(id, *text))) return callback(_data[id]);
    DebugLog::LogError(LogTag() +
                       (isRead ? " Fail to parse data: " : " Fail to load bundled data: ") + file);
    callback(nullptr);
  });
}

/// Replaces a copy that cannot be read, or that is not what its name says, as earlier versions of
/// the game stored some.
void AsyncDataVersions::DeliverCached(int id, Callback callback) {
  const std::string text = DataFiles::ReadCached(GetCachedDataFilename(id)).value_or("");
  const std::string version = CurrentVersion(id);
  bool isCurrent = DataFiles::VersionOf(text, version, GetVariant(id)) == version;
  if (isCurrent && TryParseData(id, text)) return callback(_data[id]);
  Status[id] = DataStatus::Pending;
  DeliverDownloaded(id, std::move(callback));
}

void AsyncDataVersions::DeliverDownloaded(int id, Callback callback) {
  _callbacks[id].push_back(std::move(callback));
  FetchNow(id);
  if (_callbacks.contains(id)) OpenDownloadPopup(id);
}

void AsyncDataVersions::FetchNow(int id) {
  auto receive = Receiver(id);
  DataFiles::Download(GetDownloadUrl(id), DataFiles::Turn::Next, Checker(id), receive, receive);
}

void AsyncDataVersions::OpenDownloadPopup(int id) {
  if (!UIManager::Exists()) return;
  UIManager::Instance()->OpenPopup<PendingActionController>(
      [id, self = Ref(this)](Ref<PendingActionController> popup) {
        if (!popup) return;
        if (!self || !self->_callbacks.contains(id)) return popup->OnCancel();
        std::vector<Callback>& waiting = self->_callbacks[id];
        waiting.insert(waiting.begin(), [popup](const std::shared_ptr<AsyncData>&) {
          if (popup) popup->OnCancel();
        });
        popup->Init(LocKeyDownloading);
      });
}

std::function<bool(const std::string&)> AsyncDataVersions::Checker(int id) {
  return [id, self = Ref(this)](const std::string& text) {
    return self && !text.empty() && self->Parse(id, text);
  };
}

/// Remembers the requested version and variant, because others may arrive during the download.
std::function<void(AsyncDataVersions::Text)> AsyncDataVersions::Receiver(int id) {
  return [id, version = CurrentVersion(id), variant = GetVariant(id),
          self = Ref(this)](const Text& text) {
    if (!self) return;
    if (!text || text->empty()) return self->OnDownloadFailed(id);
    self->OnDataDownloaded(id, version, DataFiles::VersionOf(*text, version, variant), *text);
  };
}

void AsyncDataVersions::OnDataDownloaded(int id, const std::string& wantedVersion,
                                         const std::string& version, const std::string& text) {
  const std::string cachedFile = CachedPlace(id, version);
  if (cachedFile.empty()) return OnDownloadFailed(id);
  auto current = RemoteVersionData.find(id);
  if (current != RemoteVersionData.end() && current->second == wantedVersion)
    current->second = version;
  SaveAsync(id, cachedFile, text);
}

void AsyncDataVersions::OnDownloadFailed(int id) {
  LogError("Error downloading data", id);
  if (!NeedsPlainFile(id)) return TryInvokeDeferredCallback(id, std::nullopt);
  DropVariant(id);
  if (_callbacks.contains(id))
    FetchNow(id);
  else
    FetchInBackground(id);
}

/// Whether to download the plain file instead of a variant that cannot be downloaded. If somebody
/// waits for it, a copy on the device is used instead.
bool AsyncDataVersions::NeedsPlainFile(int id) const {
  const std::string variant = GetVariant(id);
  if (variant.empty() || LocalVersionData.contains(id) || GameManager::IsGameOffline())
    return false;
  return !_callbacks.contains(id) || StandIns(DataName(), id, variant).empty();
}

void AsyncDataVersions::SaveAsync(int id, const std::string& cachedFile, const std::string& text) {
  auto onSaved = [=, this, self = Ref(this)](bool isSaved) {
    if (!self) return;
    if (!isSaved)
      DebugLog::LogError(LogTag() + " Failed to save async: " + cachedFile);
    else if (!IsLoaded(id) && cachedFile == GetCachedDataFilename(id))
      Status[id] = DataStatus::Cached;
    TryInvokeDeferredCallback(id, text);
  };
  FileStorage::SaveDataToCacheAsync(cachedFile, text, onSaved, Files::Worth::Copy);
}

void AsyncDataVersions::TryInvokeDeferredCallback(int id, const Text& text) {
  // Taken out first, because a callback may ask for the same id again.
  auto waiting = _callbacks.extract(id);
  if (!waiting) return;
  auto answer = [callbacks = std::move(waiting.mapped())](std::shared_ptr<AsyncData> data) {
    for (const Callback& callback : callbacks) callback(data);
  };
  if (text && TryParseData(id, *text))
    answer(_data[id]);
  else if (!TryLoadDefaultVariant(id, answer))
    answer(nullptr);
}

/// Uses any stored copy, or else the packaged one.
bool AsyncDataVersions::TryLoadDefaultVariant(int id, const Callback& callback) {
  if (LoadStandIn(id)) {
    Deliver(id, callback);
    return true;
  }
  if (!LocalVersionData.contains(id)) return false;
  Status[id] = DataStatus::Bundled;
  Deliver(id, [=, this](std::shared_ptr<AsyncData> data) {
    if (data && GetDownloadUrl(id) != GetStreamingDataFilename(id)) DropVariant(id);
    callback(data);
  });
  return true;
}

bool AsyncDataVersions::LoadStandIn(int id) {
  for (const CachedCopy& copy : StandIns(DataName(), id, GetVariant(id))) {
    if (TryParseData(id, DataFiles::ReadCached(copy.place).value_or(""))) {
      if (copy.IsOfVariant("")) DropVariant(id);
      return true;
    }
    FileStorage::DeleteFile(copy.place);
  }
  return false;
}

bool AsyncDataVersions::TryParseData(int id, const std::string& text) {
  if (text.empty()) {
    LogError("Try parse empty data", id);
    return false;
  }
  std::shared_ptr<AsyncData> data = Parse(id, text);
  Status[id] = data ? DataStatus::Loaded : DataStatus::Pending;
  if (data) _data[id] = data;
  return data != nullptr;
}

std::shared_ptr<AsyncData> AsyncDataVersions::Parse(int id, const std::string& text) const {
  try {
    return DeserializeData(id, text);
  } catch (const std::exception& error) {
    DebugLog::LogError(Format("{0} Failed to parse data: {1}{2} {3} {4}", LogTag(), id,
                              GetVariant(id), text, error.what()));
    return nullptr;
  }
}

bool AsyncDataVersions::IsLoaded(int id) const {
  auto status = Status.find(id);
  return status != Status.end() && status->second == DataStatus::Loaded;
}

// Names.

std::string AsyncDataVersions::GetStreamingDataFilename(int id) const {
  // A version "B_9f3c" says that the packaged file is that of the variant B.
  std::string variant;
  if (auto local = LocalVersionData.find(id); local == LocalVersionData.end())
    LogError("No streaming path exists for data", id);
  else if (std::size_t end = local->second.find('_'); end != std::string::npos)
    variant = "_" + local->second.substr(0, end);
  return DataPath() + DataName() + ToText(id) + variant + DataFiles::FileExtension;
}

std::string AsyncDataVersions::GetDownloadUrl(int id) const {
  return DataPath() + DataName() + ToText(id) + GetVariant(id) + DataFiles::FileExtension;
}

std::string AsyncDataVersions::GetCachedDataFilename(int id) const {
  if (!RemoteVersionData.contains(id)) LogError("RemoteVersionData is missing id", id);
  return CachedPlace(id, CurrentVersion(id));
}

std::string AsyncDataVersions::CachedPlace(int id, const std::string& version) const {
  std::string name = DataName() + "_" + ToText(id);
  if (!version.empty()) name += "_" + version;
  return DataFiles::PlaceIn(Constants::AssetCachePath, name + DataFiles::FileExtension);
}

std::string AsyncDataVersions::CurrentVersion(int id) const {
  auto listed = RemoteVersionData.find(id);
  return listed == RemoteVersionData.end() ? "" : listed->second;
}

void AsyncDataVersions::LogError(const char* problem, int id) const {
  DebugLog::LogError(Format("{0} {1}: {2}{3}", LogTag(), problem, id, GetVariant(id)));
}

std::string AsyncDataVersions::LogTag() const {
  return "[" + ReadableName(typeid(*this).name()) + "]";
}
