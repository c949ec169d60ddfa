#include "Scripts/Content/AsyncDataVersionManager.h"

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"

std::string AsyncDataVersions::PackagedVersionData() const {
  return ReadPackaged("Hashes").value_or("");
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
  for (const auto& [id, version] : RemoteVersionData) {
    if (Status[id] != DataStatus::Loaded) Status[id] = StatusOfRemote(id, version);
  }
  for (const auto& [id, version] : LocalVersionData) Status.try_emplace(id, DataStatus::Bundled);
  OnVersionDataLoaded();
}

AsyncDataVersions::DataStatus AsyncDataVersions::StatusOfRemote(int id,
                                                                const std::string& version) const {
  // The version comes from outside, and must not lead out of the cache's folder.
  if (Files::IsPlainName(version) && Files::Exists(CachedFilename(id, version)))
    return DataStatus::Cached;
  auto local = LocalVersionData.find(id);
  return local != LocalVersionData.end() && local->second == version ? DataStatus::Bundled
                                                                     : DataStatus::Pending;
}

std::string AsyncDataVersions::GetVariant(int id) const {
  auto found = Variant.find(id);
  return found == Variant.end() ? "" : found->second;
}

void AsyncDataVersions::SetVariant(int id, const std::string& variant) {
  std::string& held = Variant.try_emplace(id, "_" + variant).first->second;
  if (held != "_" + variant) held.clear();
}

std::shared_ptr<AsyncData> AsyncDataVersions::Load(int id) {
  switch (Status.contains(id) ? Status[id] : DataStatus::Pending) {
    case DataStatus::Loaded:
      return _data[id];
    case DataStatus::Cached:
      return Parse(id, Files::Read(CachedFilename(id, RemoteVersionData[id])).value_or(""));
    case DataStatus::Bundled:
      return LoadBundled(id);
    case DataStatus::Pending:
      break;
  }
  DebugLog::LogError(Format("{0} Error downloading data: {1}{2}", LogTag(), id, GetVariant(id)));
  return LocalVersionData.contains(id) ? LoadBundled(id) : nullptr;
}

std::shared_ptr<AsyncData> AsyncDataVersions::LoadBundled(int id) {
  // A version "B_9f3c" says that the packaged file is that of the variant B.
  const std::string& version = LocalVersionData[id];
  std::size_t variantEnd = version.find('_');
  std::string ending =
      ToText(id) + (variantEnd == std::string::npos ? "" : "_" + version.substr(0, variantEnd));
  if (auto json = ReadPackaged(ending)) return Parse(id, *json);
  DebugLog::LogError(LogTag() + " Fail to load bundled data: " + DataPath() + DataName() + ending +
                     ".bytes");
  return nullptr;
}

std::shared_ptr<AsyncData> AsyncDataVersions::Parse(int id, const std::string& json) {
  try {
    auto data = DeserializeData(id, json);
    Status[id] = DataStatus::Loaded;
    return _data[id] = data;
  } catch (const std::exception& error) {
    DebugLog::LogError(
        Format("{0} Failed to parse data: {1}{2} {3}", LogTag(), id, GetVariant(id), error.what()));
    Status[id] = DataStatus::Pending;
    return nullptr;
  }
}

std::optional<std::string> AsyncDataVersions::ReadPackaged(const std::string& nameEnding) const {
  std::string folder = DataPath();
  folder.pop_back();
  auto file = ContentFiles::Read(folder, DataName() + nameEnding);
  return file ? std::optional(std::move(file->bytes)) : std::nullopt;
}

std::string AsyncDataVersions::CachedFilename(int id, const std::string& version) const {
  return Format("{0}{1}_{2}_{3}.bytes", Constants::AssetCachePath, DataName(), id, version);
}

std::string AsyncDataVersions::LogTag() const {
  return "[" + ReadableName(typeid(*this).name()) + "]";
}
