#include "Scripts/Map/Regions/RegionDataManager.h"

#include <algorithm>
#include <iterator>
#include <ranges>

#include "Engine/Content/ContentCheck.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"
#include "Scripts/Services/SignIn/AuthManager.h"

namespace {

constexpr int FirstRegionId = 1;

void AddOnce(std::vector<int>& ids, int id) {
  if (!ListExtensions::Contains(ids, id)) ids.push_back(id);
}

/// The last region of each map.
const std::vector<int>& LastRegions() { return ExperimentManager::Instance().maxRegionsPerMap(); }
/// Quest ids of all regions.
const ContentNames questIds("quest", [] {
  std::set<std::string> ids;
  for (const std::string& region : ContentFiles::Keys("Regions")) {
    const Value file = ContentFiles::Read("Regions", region)->ParseJson();
    for (const auto& [id, quest] : file["Quests"].Entries()) ids.insert(id);
  }
  return ids;
});
const ContentReferences namesLastQuest("remote/maxAvailableQuest", {{"", "quest"}});

int MapCount() { return static_cast<int>(LastRegions().size()); }

bool HasLeftFirstMap() {
  return PlayerPersistenceManager::Exists() && IsQuestCompleted(Constants::MAP2_QUEST_DEPENDENCY);
}

}  // namespace

RegionDataManager& RegionDataManager::Instance() {
  return GameManager::Instance()->RegionDataManager();
}

RegionDataManager::RegionDataManager() {
  TurboStartData::Subscribe("RegionHashes", this, [this](const Value& table) {
    UpdateRemoteVersionData(table.ToText());
  });
  ExperimentManager::Instance().Subscribe(
      this, "data_experiment", [this](const RemoteValue& value) {
        ClearExperimentData();
        const Value regions = value.ToJson()["regions"];
        if (regions.IsNone()) return;
        for (const auto& [id, variant] : RemoteValue::ById<std::string>(regions))
          SetExperiment(id, variant);
      });
}

bool RegionDataManager::ParseDataIntoObject(const std::string& jsonData, RegionData& outData) {
  const Value file = ParseJson(jsonData);
  if (file.IsMap()) ReadRecord(file, outData, "region");
  return file.IsMap();
}

// Which regions may be offered.

void RegionDataManager::HandlePendingDataDownloaded() {
  Events::AddListener(this, &RegionDataManager::OnPlayerDataLoaded);
  _availabilityWalk.Stop();
  _availabilityWalk = CheckRegionAvailability();
}

/// Ends before the first region that is not available.
Task<> RegionDataManager::CheckRegionAvailability() {
  const std::string lastQuest = ExperimentManager::Instance().MaxAvailableQuest();
  int available = 0, load = LoadNumber();
  // All at once: one after another, each would take a frame.
  for (int id = FirstRegionId; DataExists(id); ++id) GetDataById(id, {});
  for (bool isLast = false; !isLast && DataExists(available + 1);) {
    Answer<Region> read;
    GetDataById(available + 1, read);
    Region region = co_await read;
    if (load != LoadNumber()) co_return;
    if (!region || !region->Enabled ||
        region->MinClientVersion > GameManager::Instance()->ClientBuildNumber())
      break;
    isLast = QuestManager::IsEndOfZoneQuest(*region, lastQuest, true);
    ++available;
  }
  _highestAvailableRegion = available;
  if (IsDataLoaded(FirstRegionId))
    RefreshCurrentRegion();
  else
    Events::Raise(TransactionErrorEvent{.Context = ErrorContext::GameData});
}

// The player's region.

RegionDataManager::Progress RegionDataManager::Progress::OfPlayer() {
  if (!PlayerPersistenceManager::Exists()) return {};
  const PlayerData& record = PlayerRecord();
  return {AuthManager::Instance().UserId(), record.maxRegionId, record.completedQuests};
}

/// Each sync loads the record, and most change nothing here.
void RegionDataManager::OnPlayerDataLoaded(const PlayerDataLoadedEvent&) {
  if (_progress != Progress::OfPlayer()) RefreshCurrentRegion();
}

void RegionDataManager::RefreshCurrentRegion() {
  _progress = Progress::OfPlayer();
  _regionSectorNames.clear();
  _requiredAssetBundlesPerRegion.clear();
  FindCurrentRegion(FirstRegionId);
}

/// None if the walk through the available regions has not read it.
RegionDataManager::Region RegionDataManager::LoadedRegion(int regionId) {
  Region loaded;
  if (IsDataLoaded(regionId))
    GetDataById(regionId, [&loaded](Region region) { loaded = std::move(region); });
  return loaded;
}

/// The first unfinished region, or the last there is. The regions passed on the way are listed
/// after it, the nearest first.
void RegionDataManager::FindCurrentRegion(int fromRegionId) {
  std::vector<Region> passed;
  for (Region next = LoadedRegion(fromRegionId); next;) {
    passed.push_back(next);
    AddRequiredAssetBundlesForRegion(*next);
    RegisterCharacterAssetBundle(*next);
    bool isPassed = next->IsComplete() && next->DataId < _highestAvailableRegion;
    next = isPassed ? LoadedRegion(next->DataId + 1) : nullptr;
  }
  if (passed.empty()) return;
  SetCurrentRegion(passed.back());
  for (const Region& region : passed | std::views::reverse) UpdateDependencies(*region);
}

void RegionDataManager::SetCurrentRegion(Region region) {
  _currentRegion = std::move(region);
  CalculateHighestAvailableMapId();
  Events::Raise(RegionDataLoadedEvent());
}

void RegionDataManager::SetCurrentRegion(int regionId) {
  GetDataById(regionId, [self = Ref(this)](Region region) {
    if (self && region) self->SetCurrentRegion(std::move(region));
  });
}

void RegionDataManager::TryCompleteCurrentRegion() {
  int id = _currentRegion ? _currentRegion->DataId : 0;
  if (ThePlayer().HighestCompletedRegionId() >= id || !_currentRegion->IsComplete()) return;
  ThePlayer().RequestCompleteRegion(id, "");
  if (id < _highestAvailableRegion) FindCurrentRegion(id + 1);
}

// Maps.

int RegionDataManager::GetMapId(int regionId) const {
  auto found = std::ranges::find_if(LastRegions(), [=](int last) { return last >= regionId; });
  return static_cast<int>(found - LastRegions().begin()) + 1;
}

int RegionDataManager::GetMinRegionId(int mapId) const {
  bool isLaterMap = mapId > 1 && mapId <= MapCount() + 1;
  return isLaterMap ? LastRegions()[mapId - 2] + 1 : FirstRegionId;
}

int RegionDataManager::GetMaxRegion(int mapId) const {
  bool hasPlayer = PlayerPersistenceManager::IsPlayerLoaded();
  if (!hasPlayer || !_currentRegion) return 0;
  if (LastRegions().empty()) return _currentRegion->DataId;
  if (GetMapId(_currentRegion->DataId) > 1 && !HasLeftFirstMap()) return LastRegions().front();
  if (mapId >= _highestAvailableMap) return _currentRegion->DataId;
  return LastRegions()[std::clamp(mapId, 1, MapCount()) - 1];
}

void RegionDataManager::CalculateHighestAvailableMapId() {
  _highestAvailableMap = _currentRegion && HasLeftFirstMap() ? GetMapId(_currentRegion->DataId) : 1;
}

// What the map needs.

std::vector<int> RegionDataManager::GetCurrentRegionDependencies() const {
  return _currentRegion ? _currentRegion->DependencyIds : std::vector<int>();
}

void RegionDataManager::AddRequiredAssetBundlesForRegion(const RegionData& region) {
  if (region.RegionAssetBundles.empty()) return;
  auto [entry, isNew] =
      _requiredAssetBundlesPerRegion.try_emplace(region.DataId, region.RegionAssetBundles);
  if (!isNew) return;
  for (int id : region.CharacterDependencyIds) {
    auto characters = _characterAssetBundles.find(id);
    if (characters != _characterAssetBundles.end())
      std::ranges::copy(characters->second, std::back_inserter(entry->second));
  }
}

void RegionDataManager::RegisterCharacterAssetBundle(const RegionData& region) {
  if (region.RegionAssetBundles.empty()) return;
  Bundles characters = region.RegionAssetBundles;
  std::erase_if(characters, [](const auto& bundle) { return !bundle.HasCharacters(); });
  _characterAssetBundles.try_emplace(region.DataId, std::move(characters));
}

void RegionDataManager::UpdateDependencies(const RegionData& region) {
  int map = GetMapId(_currentRegion->DataId);
  int lowest = GetMinRegionId(map), highest = GetMaxRegion(map);
  // The player has finished the first map and not left it yet.
  bool isBeforeItsMap = lowest > highest;
  if (isBeforeItsMap) lowest = GetMinRegionId(GetMapId(highest));
  SetRegionPriority(region, !isBeforeItsMap);
  if (lowest <= region.DataId && region.DataId <= highest) AddRegionSectorNames(region);
}

void RegionDataManager::SetRegionPriority(const RegionData& region, bool includeDependencies) {
  if (region.RegionAssetBundles.empty()) return;
  AddOnce(_regionPriority, region.DataId);
  if (!includeDependencies) return;
  for (int id : region.DependencyIds | std::views::reverse) AddOnce(_regionPriority, id);
}

void RegionDataManager::AddRegionSectorNames(const RegionData& region) {
  for (const std::string& sector : region.SceneName) {
    if (!_regionSectorNames.contains(sector))
      _regionSectorNames[sector] = region.RegionAssetBundles.empty();
  }
}
