#include "Scripts/Map/Regions/RegionDataManager.h"

#include "Engine/Data/Json.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/Services/Remote/RemoteValue.h"

namespace {

constexpr int FirstRegionId = 1;

}  // namespace

RegionDataManager::RegionDataManager() {
  SetRegions({{.DataId = FirstRegionId}}, FirstRegionId);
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

/// The regions end before the first that cannot be had.
Task<> RegionDataManager::ReadRegions() {
  std::vector<RegionData> regions;
  for (int id = FirstRegionId; DataExists(id); ++id) {
    Answer<Region> read;
    VersionableDataManager::GetDataById(id, Completion<Region>(read));
    Region region = co_await read;
    if (!region) break;
    regions.push_back(*region);
  }
  if (regions.empty()) regions.push_back({.DataId = FirstRegionId});
  SetRegions(std::move(regions), FirstRegionId);
}

void RegionDataManager::SetRegions(std::vector<RegionData> regions, int currentRegionId) {
  _regions.clear();
  _regionPriority.clear();
  _requiredAssetBundlesPerRegion.clear();
  for (RegionData& region : regions) {
    int id = region.DataId;
    _regionPriority.push_back(id);
    _requiredAssetBundlesPerRegion[id] = region.RegionAssetBundles;
    _regions[id] = std::make_shared<RegionData>(std::move(region));
  }
  SetCurrentRegion(currentRegionId);
}

void RegionDataManager::SetCurrentRegion(int regionId) {
  GetDataById(regionId, [this](Region region) { _currentRegion = std::move(region); });
  Events::Raise(RegionDataLoadedEvent());
}

void RegionDataManager::GetDataById(int id, const Completion<Region>& callback) const {
  auto found = _regions.find(id);
  callback(found == _regions.end() ? nullptr : found->second);
}

std::vector<int> RegionDataManager::GetCurrentRegionDependencies() const {
  return _currentRegion ? _currentRegion->DependencyIds : std::vector<int>();
}

int RegionDataManager::GetMaxRegion(int) const { return HighestAvailableRegion(); }
