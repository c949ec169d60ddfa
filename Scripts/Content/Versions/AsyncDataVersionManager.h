#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"

struct ExperimentEvent;
struct NetworkStatusChangedEvent;
struct PressPlayEvent;

/// A record that is a file of its own, under a number.
struct AsyncData {
  explicit AsyncData(int id) : DataId(id) {}
  virtual ~AsyncData() = default;

  int DataId;
};

/// Many small files by id, each read when it is first needed. Tables of versions tell whether the
/// packaged file or a cached one is current. Other files are downloaded in the background once the
/// player has pressed play, or behind a popup if they are needed earlier.
class AsyncDataVersions : public Counted {
 public:
  INNER_ENUM(DataStatus, Pending, Bundled, Cached, Loaded)

  AsyncDataVersions();

  /// The text of the table that comes with the game.
  std::string PackagedVersionData() const;
  /// Takes the versions of the packaged files; variants must have been set by then.
  void Initialize();
  /// Takes the current versions, and works out for each id where its file is.
  void UpdateStatus(const std::string& json);

  /// "_" and the name of the id's variant; empty if it has none.
  std::string GetVariant(int id) const;
  /// An id that is given two different variants has none.
  void SetVariant(int id, const std::string& variant);
  void ClearVariantData() { Variant.clear(); }

  /// Both setters throw if the text is no table.
  virtual void SetLocalVersionData(const std::string& json);
  virtual void SetRemoteVersionData(const std::string& json);
  /// Negative if `a` is to be downloaded before `b`.
  virtual int GetDownloadPriority(int a, int b) const { return b - a; }

 protected:
  using Callback = std::function<void(std::shared_ptr<AsyncData>)>;

  void Deliver(int id, Callback callback);
  std::string LogTag() const;

  virtual std::string DataName() const = 0;
  /// The folder of packaged and hosted files, with its slash.
  virtual std::string DataPath() const = 0;
  /// Throws if the text is no such record.
  virtual std::shared_ptr<AsyncData> DeserializeData(int id, const std::string& json) const = 0;
  virtual void OnVersionDataLoaded() = 0;
  /// Called if a variant cannot be downloaded. The id's current version is then the plain file's.
  virtual void DropVariant(int id) { Variant.erase(id); }

  /// A file that the site has instead of the listed one is current until the next table arrives.
  std::map<int, std::string> Variant, LocalVersionData, RemoteVersionData;
  std::map<int, DataStatus> Status;

 private:
  using Text = std::optional<std::string>;

  void OnExperimentEvent(const ExperimentEvent& event);
  void OnPressPlay(const PressPlayEvent& event);
  void OnNetworkStatusChanged(const NetworkStatusChangedEvent& event);
  void UpdateVersionStatus();
  DataStatus StatusOfFile(int id) const;
  void CleanDownloadCache();
  void DownloadDataAsync();
  void FetchInBackground(int id);
  void FetchNow(int id);

  void DeliverBundled(int id, Callback callback);
  void DeliverCached(int id, Callback callback);
  void DeliverDownloaded(int id, Callback callback);
  std::function<bool(const std::string&)> Checker(int id);
  std::function<void(Text)> Receiver(int id);
  void OnDataDownloaded(int id, const std::string& wantedVersion, const std::string& version,
                        const std::string& text);
  void OnDownloadFailed(int id);
  bool NeedsPlainFile(int id) const;
  void SaveAsync(int id, const std::string& cachedFile, const std::string& text);
  void TryInvokeDeferredCallback(int id, const Text& text);
  bool TryLoadDefaultVariant(int id, const Callback& callback);
  bool LoadStandIn(int id);
  bool TryParseData(int id, const std::string& text);
  std::shared_ptr<AsyncData> Parse(int id, const std::string& text) const;
  void OpenDownloadPopup(int id);

  bool IsLoaded(int id) const;
  std::string GetStreamingDataFilename(int id) const;
  std::string GetDownloadUrl(int id) const;
  std::string GetCachedDataFilename(int id) const;
  std::string CachedPlace(int id, const std::string& version) const;
  std::string CurrentVersion(int id) const;
  void LogError(const char* problem, int id) const;

  std::map<int, std::shared_ptr<AsyncData>> _data;
  std::map<int, std::vector<Callback>> _callbacks;  ///< waiting for a download
};

/// `AsyncDataVersions` with the class of its records.
template <class T>
class AsyncDataVersionManager : public AsyncDataVersions {
 public:
  /// The callback gets null if the record cannot be loaded. A record that is neither held nor
  /// cached comes in a later frame.
  void GetDataById(int id, std::function<void(std::shared_ptr<T>)> callback) {
    Deliver(id, [callback](std::shared_ptr<AsyncData> data) {
      if (callback) callback(std::static_pointer_cast<T>(data));
    });
  }
};
