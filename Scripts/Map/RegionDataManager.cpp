#include "Scripts/Map/RegionDataManager.h"

#include "Scripts/Map/MapEvents.h"

RegionDataManager::RegionDataManager() { SetRegions({{.DataId = 1}}, 1); }

void RegionDataManager::LoadLatestData() {
  _regionPriority.clear();
  for (const auto& [id, region] : _regions) _regionPriority.push_back(id);
  Events::Raise(RegionDataLoadedEvent());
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
