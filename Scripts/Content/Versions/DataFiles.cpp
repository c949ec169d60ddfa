#include "Scripts/Content/Versions/DataFiles.h"

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Storage/Files.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Content/Downloads/FileVersion.h"
#include "Scripts/Content/Downloads/StreamingAssetsManager.h"
#include "Scripts/Data/Record/FileStorage.h"

namespace DataFiles {
namespace {

Text TextOf(const DownloadResult& result, const Check& isReadable) {
  if (!result.Success) return std::nullopt;
  std::string text = result.DataString();
  return !isReadable || isReadable(text) ? text : "";
}

Task<> AnswerDownload(Task<DownloadResult> download, Check isReadable, Completion<Text> onEnd) {
  DownloadResult result = co_await download;
  onEnd(TextOf(result, isReadable));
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

std::string VersionOf(const std::string& text, const std::string& wanted,
                      const std::string& variant) {
  const std::string prefix = variant.empty() ? "" : variant.substr(1) + "_";
  if (!wanted.starts_with(prefix)) return wanted;
  return prefix + VersionOfFile(text, wanted.substr(prefix.size()));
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

bool IsPackaged(const std::string& name) { return StreamingAssetsManager::Has(name); }

void ReadPackaged(const std::string& name, Completion<Text> onRead) {
  StreamingAssetsManager::Instance()->LoadTextStreamingAsset(name, std::move(onRead));
}

bool IsDownloading(const std::string& name) {
  return DownloadManager::Instance()->IsFileDownloading(name);
}

void DownloadInBackground(const std::string& name, Check isReadable,
                          std::function<void(Text)> onEnd) {
  DownloadManager::Instance()->Download(
      name, DownloadType::Data,
      [=](const DownloadResult& result) { onEnd(TextOf(result, isReadable)); });
}

void Download(const std::string& name, Turn turn, Check isReadable, Completion<Text> onEnd,
              std::function<void(const std::string&)> onLateArrival) {
  auto keep = [=](const DownloadResult& result) {
    if (!onLateArrival) return;
    if (Text text = TextOf(result, isReadable); text && !text->empty()) onLateArrival(*text);
  };
  AnswerDownload(DownloadManager::Instance()->DownloadWhileOnline(name, DownloadType::Data,
                                                                  turn == Turn::Next, keep),
                 std::move(isReadable), std::move(onEnd));
}

}  // namespace DataFiles
