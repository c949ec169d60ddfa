#include "Scripts/Content/Versions/VersionableDataManager.h"

#include <glib.h>

#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/Versions/DataFiles.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Record/FileStorage.h"

namespace {

/// A downloaded record as the cache keeps it.
struct CachedFileJsonSchema {
  std::string version, data;

  static std::optional<CachedFileJsonSchema> Read(const std::string& place) {
    const Value file = ParseJson(DataFiles::ReadCached(place).value_or(""));
    if (!file["data"].IsText()) return std::nullopt;
    return CachedFileJsonSchema{file["version"].ToText(), file["data"].ToText()};
  }
  bool Write(const std::string& place) const {
    return DataFiles::WriteCached(place, WriteJson(ValueMap{{"version", version}, {"data", data}}));
  }
};

void LogBrokenRecord(int id, const std::string& dataName, const std::string& text) {
  DebugLog::LogError(Format("Failed to parse data object: {0} {1} {2}", id, dataName, text));
}

}  // namespace

// A load.

void VersionableData::LoadLatestData(bool forceLocalData) {
  ++_loadNumber;
  _dataById.clear();
  _dataStatusById.clear();
  _pendingDataVersionById.clear();
  _unsavedTextById.clear();
  _idsWithoutVariant.clear();
  if (forceLocalData || GameManager::Instance()->IsOffline())
    LoadLocalData();
  else
    FetchRemoteVersionData();
}

/// Drops replies to requests of an earlier load.
std::function<void(VersionableData::Text)> VersionableData::InThisLoad(
    std::function<void(Text)> then) {
  return [then, load = _loadNumber, self = Ref(this)](Text text) {
    if (self && self->_loadNumber == load) then(std::move(text));
  };
}

void VersionableData::FetchRemoteVersionData() {
  if (!_remoteVersionData.empty()) return ParseVersionData(_remoteVersionData, false);
  auto parse = [this](const Text& table) { ParseVersionData(table.value_or(""), !table); };
  DataFiles::Download(GetVersionDataFilename(), DataFiles::Turn::Last, {}, InThisLoad(parse));
}

void VersionableData::ParseVersionData(const std::string& versionDataJson, bool useLocalData) {
  auto remote = useLocalData ? std::nullopt : DataFiles::ParseVersions(versionDataJson);
  if (!useLocalData && !remote) {
    DebugLog::LogError(versionDataJson.empty()
                           ? "Empty version data"
                           : "Could not read version data: " + GetVersionDataFilename());
  }
  auto compare = [this, remote](const Text& table) {
    if (remote)
      CompareVersionData(*remote, ParseBundledVersions(table));
    else
      LoadLocalCachedData(ParseBundledVersions(table));
  };
  DataFiles::ReadPackaged(GetVersionDataFilename(), InThisLoad(compare));
}

VersionableData::Versions VersionableData::ParseBundledVersions(const Text& text) const {
  if (auto versions = DataFiles::ParseVersions(text.value_or(""))) return *versions;
  DebugLog::LogError("Could not check bundled version file: " + GetVersionDataFilename());
  return {};
}

/// If the current versions are unknown, any cached copy counts as newer than the packaged one.
void VersionableData::LoadLocalCachedData(const Versions& packaged) {
  for (const auto& [id, version] : packaged) _dataStatusById[id] = LocalStatus(id);
  CheckAllDataDownloaded();
}

VersionableData::DataStatus VersionableData::LocalStatus(int id) const {
  bool isCached = !DataFiles::ReadCached(GetCachedDataFilename(id)).value_or("").empty();
  return isCached ? DataStatus::Cached : DataStatus::Bundled;
}

void VersionableData::CompareVersionData(const Versions& remote, const Versions& packaged) {
  _packagedVersionById = packaged;
  for (const auto& [id, version] : remote) {
    _dataStatusById[id] = CurrentStatus(id, version);
    if (_dataStatusById[id] == DataStatus::PendingDownload) _pendingDataVersionById[id] = version;
  }
  _downloadCount = static_cast<int>(_pendingDataVersionById.size());
  if (_pendingDataVersionById.empty()) return CheckAllDataDownloaded();
  for (const auto& [id, version] : Versions(_pendingDataVersionById)) DownloadData(id, version);
}

/// Prefers a packaged copy of the current version to a cached one. The tables do not list variants,
/// which have the versions of their plain files.
VersionableData::DataStatus VersionableData::CurrentStatus(int id,
                                                           const std::string& version) const {
  auto packaged = _packagedVersionById.find(id);
  bool isPackagedCurrent =
      version == (packaged == _packagedVersionById.end() ? "" : packaged->second);
  if (isPackagedCurrent && (GetExperimentSuffixForId(id).empty() ||
                            DataFiles::IsPackaged(GetDataFilenameForCurrentExperiment(id))))
    return DataStatus::Bundled;
  auto cached = CachedFileJsonSchema::Read(GetCachedDataFilename(id));
  // Earlier versions of the game stored some files under wrong versions.
  bool isCachedCurrent =
      cached && cached->version == version &&
      DataFiles::VersionOf(cached->data, version, GetExperimentSuffixForId(id)) == version;
  return isCachedCurrent ? DataStatus::Cached : DataStatus::PendingDownload;
}

void VersionableData::DownloadData(int id, const std::string& version) {
  const std::string place = GetCachedDataFilename(id), variant = GetExperimentSuffixForId(id);
  auto onEnd = InThisLoad([=, this](const Text& text) {
    OnDataDownloaded(id, version, text);
    int left = static_cast<int>(_pendingDataVersionById.size());
    Events::Raise(StartupDownloadEvent{.alreadyDownloaded = _downloadCount - left,
                                       .totalToDownload = _downloadCount});
  });
  auto isReadable = [id, self = Ref(this)](const std::string& text) {
    if (!self) return false;
    if (self->MakeRecord(id, text)) return true;
    if (text.empty())
      DebugLog::LogError("Empty versionable data: " + ToText(id));
    else
      LogBrokenRecord(id, self->GetDataName(), text);
    return false;
  };
  auto store = [=](const std::string& text) {
    CachedFileJsonSchema{DataFiles::VersionOf(text, version, variant), text}.Write(place);
  };
  if (place.empty())
    onEnd(std::nullopt);
  else
    DataFiles::Download(GetDataFilenameForCurrentExperiment(id), DataFiles::Turn::Last, isReadable,
                        onEnd, store);
}

void VersionableData::OnDataDownloaded(int requestedId, const std::string& requestedVersion,
                                       const Text& text) {
  const bool isReadable = text && !text->empty();
  if (!isReadable && FindStandIn(requestedId, requestedVersion)) return;
  if (!text && !_packagedVersionById.contains(requestedId)) {
    DebugLog::LogError("Error fetching versionable data: " + ToText(requestedId));
    return Events::Raise(TransactionErrorEvent{.Context = ErrorContext::GameData});
  }
  _pendingDataVersionById.erase(requestedId);
  if (isReadable)
    SaveToCache(requestedId, *text, requestedVersion);
  else
    _dataStatusById[requestedId] = DataStatus::Bundled;
  CheckAllDataDownloaded();
}

/// Uses an older copy that was stored, or else the plain file of a variant, which may have to be
/// downloaded.
bool VersionableData::FindStandIn(int id, const std::string& version) {
  const bool isStored = LocalStatus(id) == DataStatus::Cached;
  if (!isStored && !DropVariant(id)) return false;
  _dataStatusById[id] = isStored ? DataStatus::Cached : CurrentStatus(id, version);
  if (_dataStatusById[id] == DataStatus::PendingDownload) {
    DownloadData(id, version);
  } else {
    _pendingDataVersionById.erase(id);
    CheckAllDataDownloaded();
  }
  return true;
}

void VersionableData::SaveToCache(int id, const std::string& text, const std::string& version) {
  _dataById.erase(id);
  CachedFileJsonSchema file{DataFiles::VersionOf(text, version, GetExperimentSuffixForId(id)),
                            text};
  if (!file.Write(GetCachedDataFilename(id))) _unsavedTextById[id] = text;
  _dataStatusById[id] = DataStatus::Cached;
}

void VersionableData::CheckAllDataDownloaded() {
  if (_pendingDataVersionById.empty()) HandlePendingDataDownloaded();
}

// Records.

std::vector<int> VersionableData::GetAllDataIds() const {
  std::vector<int> ids;
  for (const auto& [id, status] : _dataStatusById) ids.push_back(id);
  return ids;
}

void VersionableData::Deliver(int id, Callback callback) {
  if (!DataExists(id)) {
    DebugLog::LogError("Could not find data status with id: " + ToText(id));
    return callback(nullptr);
  }
  switch (_dataStatusById[id]) {
    case DataStatus::PendingDownload:
      DebugLog::LogError("Attempting to load data that's pending download: " + ToText(id));
      return callback(nullptr);
    case DataStatus::Bundled:
      return DeliverBundled(id, std::move(callback));
    case DataStatus::Cached:
      return DeliverCached(id, std::move(callback));
    case DataStatus::Loaded:
      if (!Held(id)) DebugLog::LogError("Data in status Loaded but not in map: " + ToText(id));
      return callback(Held(id));
  }
}

void VersionableData::DeliverBundled(int id, Callback callback) {
  std::string file = GetDataFilenameForCurrentExperiment(id);
  DataFiles::ReadPackaged(file, [=, this, load = _loadNumber, self = Ref(this)](const Text& text) {
    if (!self || load != _loadNumber) return callback(nullptr);
    if (_dataStatusById[id] == DataStatus::Loaded) return callback(Held(id));
    if (text && !text->empty()) return callback(ParseData(id, *text));
    DebugLog::LogError("Could not load bundle data from file: " + file);
    if (DropVariant(id)) _dataStatusById[id] = LocalStatus(id);
    if (file != GetDataFilenameForCurrentExperiment(id)) return Deliver(id, callback);
    callback(nullptr);
  });
}

void VersionableData::DeliverCached(int id, Callback callback) {
  std::string place = GetCachedDataFilename(id);
  if (auto unsaved = _unsavedTextById.extract(id)) {
    if (ParseData(id, unsaved.mapped())) return callback(Held(id));
  } else if (auto cached = CachedFileJsonSchema::Read(place)) {
    if (ParseData(id, cached->data)) return callback(Held(id));
  } else {
    DebugLog::LogError("Could not read cached data file: " + place);
  }
  // Once the broken copy is gone, the next load fetches a new one.
  FileStorage::DeleteFile(place);
  _dataStatusById[id] = DataStatus::Bundled;
  DeliverBundled(id, std::move(callback));
}

VersionableData::AnyRecord VersionableData::ParseData(int id, const std::string& text) {
  _dataStatusById[id] = DataStatus::Loaded;
  _dataById[id] = MakeRecord(id, text);
  if (!Held(id)) LogBrokenRecord(id, GetDataName(), text);
  return Held(id);
}

VersionableData::AnyRecord VersionableData::Held(int id) const {
  auto found = _dataById.find(id);
  return found == _dataById.end() ? nullptr : found->second;
}

// Experiments and names.

void VersionableData::SetExperiment(int id, const std::string& experiment) {
  auto [held, isNew] = _experimentSuffixById.try_emplace(id, "_" + experiment);
  if (isNew) return;
  DebugLog::LogError(
      Format("VersionableDataManager SetExperiment with already existing id: {0} {1} prev:{2}", id,
             experiment, held->second));
}

void VersionableData::SetExperimentVariantOverride(const std::string& experiment) {
  _experimentSuffixOverride = "_" + experiment;
}

void VersionableData::ClearExperimentData() {
  _experimentSuffixById.clear();
  _experimentSuffixOverride.clear();
}

/// Drops a variant that cannot be downloaded, until the next load. False if the id has none.
bool VersionableData::DropVariant(int id) {
  return !GetExperimentSuffixForId(id).empty() && _idsWithoutVariant.insert(id).second;
}

std::string VersionableData::GetExperimentSuffixForId(int id) const {
  if (_idsWithoutVariant.contains(id)) return "";
  if (!_experimentSuffixOverride.empty()) return _experimentSuffixOverride;
  auto found = _experimentSuffixById.find(id);
  return found == _experimentSuffixById.end() ? "" : found->second;
}

std::string VersionableData::FileName(int id) const {
  return GetDataName() + ToText(id) + GetExperimentSuffixForId(id) + DataFiles::FileExtension;
}

std::string VersionableData::GetVersionDataFilename() const {
  return GetDataPath() + GetDataName() + DataFiles::VersionFileSuffix + DataFiles::FileExtension;
}

std::string VersionableData::GetDataFilenameForCurrentExperiment(int id) const {
  return GetDataPath() + FileName(id);
}

std::string VersionableData::GetCachedDataFilename(int id) const {
  return DataFiles::PlaceIn(Constants::AssetCachePath, FileName(id));
}

std::string VersionableData::CalculateMD5ForFile(const std::string& filePath) {
  std::optional<std::string> bytes = Files::Read(filePath);
  if (!bytes) throw std::runtime_error("Could not read " + filePath);
  std::unique_ptr<GChecksum, decltype(&g_checksum_free)> sum(g_checksum_new(G_CHECKSUM_MD5),
                                                             g_checksum_free);
  g_checksum_update(sum.get(), reinterpret_cast<const guchar*>(bytes->data()), std::ssize(*bytes));
  guint8 digest[16];
  gsize size = sizeof digest;
  g_checksum_get_digest(sum.get(), digest, &size);
  return std::unique_ptr<gchar, decltype(&g_free)>(g_base64_encode(digest, size), g_free).get();
}
