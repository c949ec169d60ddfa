#pragma once

#include <concepts>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Enum.h"
#include "Engine/Tasks/Completion.h"

/// A set of records, one file for each id, that is brought up to date as a whole. A table of
/// versions tells for each id whether the packaged copy or a cached one is current. The others are
/// downloaded; then `HandlePendingDataDownloaded` is called.
class VersionableData : public Counted {
 public:
  INNER_ENUM(DataStatus, PendingDownload, Bundled, Cached, Loaded)

  /// Forgets all records and begins a load; `HandlePendingDataDownloaded` ends it.
  void LoadLatestData(bool forceLocalData);
  void LoadLocalData() { ParseVersionData("", true); }
  /// Sets the current versions, which the next load then need not download.
  void UpdateRemoteVersionData(std::string versionData) {
    _remoteVersionData = std::move(versionData);
  }

  bool DataExists(int dataId) const { return _dataStatusById.contains(dataId); }
  bool IsDataLoaded(int dataId) const { return Held(dataId) != nullptr; }
  std::vector<int> GetAllDataIds() const;
  int GetDataCount() const { return static_cast<int>(_dataStatusById.size()); }

  /// An id keeps the first experiment that it is given.
  void SetExperiment(int id, const std::string& experiment);
  void SetExperimentVariantOverride(const std::string& experiment);
  void ClearExperimentData();
  std::string GetExperimentSuffixForId(int id) const;

  /// In Base64. Throws if the file cannot be read.
  static std::string CalculateMD5ForFile(const std::string& filePath);

 protected:
  using AnyRecord = std::shared_ptr<void>;
  using Callback = std::function<void(AnyRecord)>;
  using Text = std::optional<std::string>;

  void Deliver(int id, Callback callback);
  /// Changes when another load begins, which drops the results of this one.
  int LoadNumber() const { return _loadNumber; }

  virtual void ParseVersionData(const std::string& versionDataJson, bool useLocalData);
  virtual void OnDataDownloaded(int requestedId, const std::string& requestedVersion,
                                const Text& text);
  /// Null if the text is no such record.
  virtual AnyRecord MakeRecord(int id, const std::string& text) = 0;
  /// Called when every id has a current copy.
  virtual void HandlePendingDataDownloaded() = 0;
  virtual std::string GetDataName() const = 0;
  /// The folder of packaged and hosted files, with its slash.
  virtual std::string GetDataPath() const = 0;
  virtual std::string GetVersionDataFilename() const;

 private:
  using Versions = std::map<int, std::string>;

  void FetchRemoteVersionData();
  Versions ParseBundledVersions(const Text& text) const;
  void LoadLocalCachedData(const Versions& packaged);
  DataStatus LocalStatus(int id) const;
  void CompareVersionData(const Versions& remote, const Versions& packaged);
  DataStatus CurrentStatus(int id, const std::string& version) const;
  void DownloadData(int id, const std::string& version);
  bool FindStandIn(int id, const std::string& version);
  void SaveToCache(int id, const std::string& text, const std::string& version);
  void CheckAllDataDownloaded();
  std::function<void(Text)> InThisLoad(std::function<void(Text)> then);

  void DeliverBundled(int id, Callback callback);
  void DeliverCached(int id, Callback callback);
  AnyRecord ParseData(int id, const std::string& text);
  AnyRecord Held(int id) const;

  bool DropVariant(int id);
  std::string FileName(int id) const;
  std::string GetDataFilenameForCurrentExperiment(int id) const;
  std::string GetCachedDataFilename(int id) const;

  std::map<int, AnyRecord> _dataById;
  std::map<int, DataStatus> _dataStatusById;
  Versions _pendingDataVersionById, _packagedVersionById;
  int _downloadCount = 0;
  std::map<int, std::string> _experimentSuffixById;
  std::string _experimentSuffixOverride;
  std::set<int> _idsWithoutVariant;  ///< theirs could not be downloaded
  std::string _remoteVersionData;
  std::map<int, std::string> _unsavedTextById;  ///< downloads that the device could not store
  int _loadNumber = 0;
};

template <class T>
concept IVersionableData = std::default_initializable<T> && requires(T data) { data.DataId = 1; };

/// `VersionableData` with the class of its records.
template <IVersionableData T>
class VersionableDataManager : public VersionableData {
 public:
  /// The callback gets null if the record cannot be loaded. A packaged one that was not read yet
  /// comes in a later frame. All callers share one record, with its changes.
  void GetDataById(int dataId, Completion<std::shared_ptr<T>> callback) {
    Deliver(dataId,
            [callback](const AnyRecord& data) { callback(std::static_pointer_cast<T>(data)); });
  }
  static std::string DataTypeName() { return ReadableName(typeid(T).name()); }

 protected:
  virtual bool ParseDataIntoObject(const std::string& jsonData, T& outData) = 0;

 private:
  AnyRecord MakeRecord(int id, const std::string& text) final {
    auto data = std::make_shared<T>();
    if (!ParseDataIntoObject(text, *data)) return nullptr;
    data->DataId = id;
    return data;
  }
};
