#include "Scripts/Content/Versions/DataFiles.h"

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/DownloadManager.h"
#include "Scripts/Data/Record/FileStorage.h"

namespace DataFiles {
namespace {

void Request(const std::string& name, Turn turn, Completion<Text> onEnd) {
  onEnd(std::nullopt); //SEAM
}

Task<> FailWhenOffline(Completion<Text> onEnd) {
  co_await Until(
      [onEnd] { return !onEnd || !GameManager::Exists() || GameManager::Instance()->IsOffline(); });
  if (onEnd) onEnd(std::nullopt);
}

Task<> ReadLater(std::string name, Completion<Text> onRead) {
  co_await NextFrame();
  std::size_t slash = name.find('/');
  auto file = ContentFiles::Read(name.substr(0, slash), name.substr(slash + 1, name.rfind('.') - slash - 1));
  onRead(file ? Text(file->bytes) : std::nullopt);
}

}  // namespace

std::optional<std::map<std::string, std::string>> ParseNamedVersions(const std::string& json) {
  const Value table = ParseJson(json);
  if (!table.IsMap()) return std::nullopt;
  std::map<std::string, std::string> versions;
  for (const auto& [name, version] : table.Entries()) versions[name] = version.ToText();
  return versions;
}

std::optional<Versions> ParseVersions(const std::string& json) {
  auto named = ParseNamedVersions(json);
  if (!named) return std::nullopt;
  Versions versions;
  for (const auto& [name, version] : *named) {
    int id = 0;
    if (!ParseNumber(name, id)) return std::nullopt;
    versions[id] = version;
  }
  return versions;
}

std::string PlaceIn(const std::string& folder, const std::string& name) {
  if (Files::IsPlainName(name)) return folder + name;
  DebugLog::LogError("Not a plain file name: " + name);
  return "";
}

Text ReadCached(const std::string& place) {
  return place.empty() ? std::nullopt : FileStorage::TryGetCachedData(place);
}

bool WriteCached(const std::string& place, const std::string& text) {
  return !place.empty() && FileStorage::SaveDataToCache(place, text);
}

void ReadPackaged(const std::string& name, Completion<Text> onRead) {
  ReadLater(name, onRead);
}

bool IsDownloading(const std::string& name) { return DownloadManager::IsFileDownloading(name); }

void DownloadInBackground(const std::string& name, Completion<Text> onEnd) {
  Request(name, Turn::Last, std::move(onEnd));
}

void Download(const std::string& name, Turn turn, Completion<Text> onEnd,
              std::function<void(const std::string&)> onLateArrival) {
  Request(name, turn, [onEnd, onLateArrival](const Text& text) {
    if (onEnd)
      onEnd(text);
    else if (text && !text->empty() && onLateArrival)
      onLateArrival(*text);
  });
  FailWhenOffline(std::move(onEnd));
}

}  // namespace DataFiles
