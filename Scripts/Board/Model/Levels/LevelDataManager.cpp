#include "Scripts/Board/Model/Levels/LevelDataManager.h"

#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Board/Model/Levels/LevelData.h"
#include "Scripts/Board/Model/Levels/LevelDataParser.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

namespace {

std::string WithoutOuterUnderscores(const std::string& text) {
  std::size_t first = text.find_first_not_of('_');
  return first == std::string::npos ? ""
                                    : text.substr(first, text.find_last_not_of('_') + 1 - first);
}

}  // namespace

LevelDataManager& LevelDataManager::Instance() {
  return GameManager::Instance()->LevelDataManager();
}

LevelDataManager::LevelDataManager() {
  auto setVariants = [this](const RemoteValue& value) {
    for (const auto& [id, variant] : RemoteValue::ById<std::string>(value.ToJson()))
      SetVariant(id, variant);
  };
  ExperimentManager::Instance().SubscribeToFamily(this, "level_override_", setVariants,
                                                  [this] { ClearVariantData(); });
  Initialize();
  TurboStartData::Subscribe("LevelHashes", this,
                            [this](const Value& table) { UpdateStatus(table.ToText()); });
}

void LevelDataManager::UsePackagedVersions() {
  Initialize();
  UpdateStatus(PackagedVersionData());
}

void LevelDataManager::SetLocalVersionData(const std::string& json) {
  Properties table = ParseTable(json);
  LocalVersionData.clear();
  for (const auto& [id, level] : table) LocalVersionData[id] = VersionOf(id, level);
}

void LevelDataManager::SetRemoteVersionData(const std::string& json) {
  _levelProperties = ParseTable(json);
  RemoteVersionData.clear();
  for (const auto& [id, level] : *_levelProperties) {
    if (level.variantHash.contains("")) RemoteVersionData[id] = VersionOf(id, level);
  }
}

LevelDataManager::Properties LevelDataManager::ParseTable(const std::string& json) {
  const Value file = ParseJson(json);
  if (!file.IsMap()) throw std::runtime_error("expected levels by their ids");
  Properties table;
  for (const auto& [key, entry] : file.Entries()) {
    int id = 0;
    if (!ParseNumber(key, id)) throw std::runtime_error(key + " is no id of a level");
    table[id] =
        entry.IsNone() ? LevelPropertyJson() : ToRecord<LevelPropertyJson>(entry, "level " + key);
  }
  return table;
}

std::string LevelDataManager::VersionOf(int levelId, const LevelPropertyJson& level) const {
  auto hash = level.variantHash.find(GetVariant(levelId));
  if (hash == level.variantHash.end()) hash = level.variantHash.find("");
  if (hash == level.variantHash.end()) return "";
  return WithoutOuterUnderscores(hash->first + "_" + hash->second);
}

std::shared_ptr<AsyncData> LevelDataManager::DeserializeData(int id,
                                                             const std::string& json) const {
  return std::make_shared<LevelData>(id, LevelDataParser::ParseLevelString(json));
}

void LevelDataManager::OnVersionDataLoaded() {
  auto special = Status.lower_bound(Constants::SPECIAL_LEVEL_ID_START);
  if (special == Status.begin())
    return DebugLog::LogError(LogTag() + " UpdateMaxLevelId Status is empty");
  _highestAvailableLevelInData = std::prev(special)->first;
}

void LevelDataManager::DropVariant(int id) {
  AsyncDataVersionManager::DropVariant(id);
  if (RemoteVersionData.contains(id))
    RemoteVersionData[id] = VersionOf(id, _levelProperties->at(id));
}

int LevelDataManager::GetDownloadPriority(int a, int b) const {
  int next = ThePlayer().NextIncompleteLevelId();
  return std::min(a, b) < next ? b - a : a - b;
}

int LevelDataManager::HighestAvailableLevelId() const {
  int remote = ExperimentManager::Instance().MaxAvailableLevel();
  return remote > 0 ? remote : _highestAvailableLevelInData;
}

template <class T>
T LevelDataManager::OfVariant(int levelId, const std::map<std::string, T>& byVariant,
                              T ofBase) const {
  std::string variant = GetVariant(levelId);
  if (variant.empty()) return ofBase;
  if (auto found = byVariant.find(variant); found != byVariant.end()) return found->second;
  DebugLog::LogWarning(
      Format("{0} Missing experiment {1} difficulty for level: {2}", LogTag(), variant, levelId));
  return ofBase;
}

bool LevelDataManager::IsLevelHard(int levelId) const {
  const LevelPropertyJson* level = FindProperties(levelId);
  return level && OfVariant(levelId, level->experimentHard, level->isHard);
}

bool LevelDataManager::IsExtremeLevel(int levelId) const {
  const LevelPropertyJson* level = FindProperties(levelId);
  return level && OfVariant(levelId, level->experimentDifficulty, level->overallDifficulty) ==
                      static_cast<int>(DifficultyVariations::EXTREME);
}

std::string LevelDataManager::GetLevelHash(int levelId) const {
  const LevelPropertyJson* level = FindProperties(levelId);
  if (!level) return "";
  auto hash = level->variantHash.find(GetVariant(levelId));
  if (hash != level->variantHash.end()) return hash->second;
  DebugLog::LogWarning(Format("{0} Missing level property variant hash: {1}", LogTag(), levelId));
  return "";
}

const LevelDataManager::LevelPropertyJson* LevelDataManager::FindProperties(int levelId) const {
  if (_levelProperties && _levelProperties->contains(levelId))
    return &_levelProperties->at(levelId);
  DebugLog::LogWarning(Format("{0} Missing level property: {1}", LogTag(), levelId));
  return nullptr;
}
