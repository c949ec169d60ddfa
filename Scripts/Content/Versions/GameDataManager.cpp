#include "Scripts/Content/Versions/GameDataManager.h"

#include "Engine/Data/Json.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Content/Versions/DataFiles.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

namespace {

constexpr const char* VersionShortCode = "gameDataVersions";
constexpr const char* GameDataFolder = "GameData/";  ///< packaged, hosted and cached alike

std::string GameDataName(const std::string& code) { return GameDataFolder + code + ".json"; }
std::string GameDataPlace(const std::string& code) {
  return DataFiles::PlaceIn(GameDataFolder, code);
}

bool IsJson(const std::string& text) {
  JsonError error;
  ParseJson(text, &error);
  if (error) DebugLog::LogError("Could not read downloaded GameData file: " + error.text);
  return !error;
}

struct DownloadedGameData {
  DataFiles::Text text;
  bool isStored = false;
};

Task<DownloadedGameData> DownloadGameData(std::string code) {
  std::string place = GameDataPlace(code);
  if (place.empty()) co_return DownloadedGameData();
  auto store = [place](const std::string& text) { return DataFiles::WriteCached(place, text); };
  Answer<DataFiles::Text> download;
  DataFiles::Download(GameDataName(code), DataFiles::Turn::Last, IsJson, download, store);
  DataFiles::Text text = co_await download;
  if (!text || text->empty()) co_return DownloadedGameData();
  co_return DownloadedGameData{text, store(*text)};
}

/// The cached copy, or else the packaged one, or else the hosted one.
Task<DataFiles::Text> LoadGameDataFile(std::string code) {
  std::string place = GameDataPlace(code);
  if (place.empty()) co_return std::nullopt;
  if (DataFiles::Text cached = DataFiles::ReadCached(place)) co_return cached;
  Answer<DataFiles::Text> read;
  DataFiles::ReadPackaged(GameDataName(code), read);
  DataFiles::Text packaged = co_await read;
  if (packaged && !packaged->empty()) co_return packaged;
  DebugLog::LogError("Failed to load bundled file: " + code);
  DownloadedGameData hosted = co_await DownloadGameData(code);
  co_return hosted.text;
}

std::map<std::string, std::string> GameDataVersionsOf(const DataFiles::Text& table) {
  if (!table) return {};
  if (auto versions = DataFiles::ParseNamedVersions(*table)) return *versions;
  DebugLog::LogError("Could not read GameData version file");
  return {};
}

}  // namespace

GameDataManager::GameDataManager() {
  TurboStartData::Subscribe("GameDataVersions", this,
                            [this](const Value& table) { SetRemoteVersionStr(table.ToText()); });
  ExperimentManager::Instance().Subscribe(
      this, "data_experiment", [this](const RemoteValue& value) {
        ClearExperiments();
        for (const auto& [code, experiment] : value.ToJson()["gameData"].Entries())
          SetExperiment(code, experiment.ToText());
      });
}

void GameDataManager::Initialize(std::function<void()> onInitializeComplete, bool useLocalData) {
  RunInitialization(std::move(onInitializeComplete), useLocalData);
}

Task<> GameDataManager::RunInitialization(std::function<void()> onComplete, bool useLocalData) {
  ++_runningInitializations;
  Text table = co_await LoadGameDataFile(VersionShortCode);
  _localVersionInfo = GameDataVersionsOf(table);
  if (!useLocalData && !GameManager::Instance()->IsOffline()) {
    Versions remote = co_await LoadRemoteVersions();
    co_await UpdateCache(std::move(remote));
  }
  --_runningInitializations;
  if (onComplete) onComplete();
}

Task<GameDataManager::Versions> GameDataManager::LoadRemoteVersions() {
  if (!_remoteVersionJsonStr.empty()) co_return GameDataVersionsOf(_remoteVersionJsonStr);
  Answer<Text> download;
  DataFiles::Download(GameDataName(VersionShortCode), DataFiles::Turn::Last, {}, download);
  Text table = co_await download;
  if (!table) DebugLog::LogError("Failed to download GameData version file");
  co_return GameDataVersionsOf(table);
}

/// Records only what was stored, so the next start tries the rest again.
Task<> GameDataManager::UpdateCache(Versions remote) {
  Versions before = _localVersionInfo;
  for (const auto& [code, version] : remote) {
    if (before.contains(code) && before.at(code) == version) continue;
    const std::string name = GetShortCodeWithExperimentSuffix(code);
    const std::string variant = name.substr(code.size());
    DownloadedGameData file = co_await DownloadGameData(name);
    if (file.isStored) _localVersionInfo[code] = DataFiles::VersionOf(*file.text, version, variant);
  }
  if (_localVersionInfo == before) co_return;
  DataFiles::WriteCached(GameDataPlace(VersionShortCode), WriteJson(ToValue(_localVersionInfo)));
}

void GameDataManager::LoadData(const std::string& shortCode, Completion<Text> onLoadComplete) {
  if (_runningInitializations > 0) DebugLog::LogError("Need to finish initialize before loading!");
  DeliverWhenInitialized(shortCode, std::move(onLoadComplete));
}

Task<> GameDataManager::DeliverWhenInitialized(std::string shortCode,
                                               Completion<Text> onLoadComplete) {
  co_await Until([this] { return _runningInitializations == 0; });
  const std::string name = GetShortCodeWithExperimentSuffix(shortCode);
  Text text = co_await LoadGameDataFile(name);
  if (!text && name != shortCode) text = co_await LoadGameDataFile(shortCode);
  onLoadComplete(std::move(text));
}

void GameDataManager::SetExperiment(const std::string& shortCode, const std::string& experiment) {
  auto [held, isNew] = _experimentSuffixByFileName.try_emplace(shortCode, "_" + experiment);
  if (isNew) return;
  DebugLog::LogError(
      Format("GameDataManager SetExperiment with already existing file: {0} {1} prev:{2}",
             shortCode, experiment, held->second));
}

std::string GameDataManager::GetShortCodeWithExperimentSuffix(const std::string& shortCode) const {
  auto found = _experimentSuffixByFileName.find(shortCode);
  return found == _experimentSuffixByFileName.end() ? shortCode : shortCode + found->second;
}
