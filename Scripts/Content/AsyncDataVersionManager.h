#pragma once

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

#include "Engine/Core/Counted.h"
#include "Engine/Data/Enum.h"

/// A record that is a file of its own, under a number.
struct AsyncData {
  explicit AsyncData(int id) : DataId(id) {}
  virtual ~AsyncData() = default;

  int DataId;
};

/// Many small files by id, each read when it is first asked for. Tables of versions tell whether
/// the packaged file or a cached one is current. Nothing is hosted yet: in place of a file that
/// would have to be downloaded, the packaged one answers.
class AsyncDataVersions : public Counted {
 public:
  INNER_ENUM(DataStatus, Pending, Bundled, Cached, Loaded)

  /// The text of the table that comes with the game.
  std::string PackagedVersionData() const;
  /// Takes the versions of the packaged files; variants must have been set by then.
  void Initialize();
  /// Takes the current versions, and works out for each id where its file is.
  void UpdateStatus(const std::string& json);

  /// "_" and the name of the id's variant; empty when it has none.
  std::string GetVariant(int id) const;
  /// An id that is given two different variants has none.
  void SetVariant(int id, const std::string& variant);
  void ClearVariantData() { Variant.clear(); }

  /// These two throw for a text that is no table.
  virtual void SetLocalVersionData(const std::string& json) = 0;
  virtual void SetRemoteVersionData(const std::string& json) = 0;
  /// Negative when `a` is to be downloaded before `b`.
  virtual int GetDownloadPriority(int a, int b) const { return b - a; }

 protected:
  /// Null, after a log line, when it cannot be had. What has been read stays.
  std::shared_ptr<AsyncData> Load(int id);
  std::string LogTag() const;

  virtual std::string DataName() const = 0;
  /// The folder below Content/, with its slash.
  virtual std::string DataPath() const = 0;
  /// Throws for a text that is no such record.
  virtual std::shared_ptr<AsyncData> DeserializeData(int id, const std::string& json) const = 0;
  virtual void OnVersionDataLoaded() = 0;

  std::map<int, std::string> Variant, LocalVersionData, RemoteVersionData;
  std::map<int, DataStatus> Status;

 private:
  DataStatus StatusOfRemote(int id, const std::string& version) const;
  std::optional<std::string> ReadPackaged(const std::string& nameEnding) const;
  std::string CachedFilename(int id, const std::string& version) const;
  std::shared_ptr<AsyncData> LoadBundled(int id);
  std::shared_ptr<AsyncData> Parse(int id, const std::string& json);

  std::map<int, std::shared_ptr<AsyncData>> _data;
};

/// The same with the class of its records.
template <class T>
class AsyncDataVersionManager : public AsyncDataVersions {
 public:
  /// The callback hears null when the record cannot be had.
  void GetDataById(int id, const std::function<void(std::shared_ptr<T>)>& callback) {
    auto data = std::static_pointer_cast<T>(Load(id));
    if (callback) callback(data);
  }
};
