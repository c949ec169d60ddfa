#pragma once

#include <map>
#include <memory>
#include <vector>

#include "Engine/Tasks/Completion.h"
#include "Scripts/Content/Versions/VersionableDataManager.h"
#include "Scripts/Map/Regions/RegionData.h"

/// Knows the regions of the world map and the one in which the player is. The application root owns
/// it.
class RegionDataManager : public VersionableDataManager<RegionData> {
 public:
  using Region = std::shared_ptr<const RegionData>;

  /// The first region comes with the game.
  RegionDataManager();

  /// None before the region data are there.
  const Region& CurrentRegion() const { return _currentRegion; }
  void SetCurrentRegion(int regionId);
  void SetRegions(std::vector<RegionData> regions, int currentRegionId);
  /// None for a region that does not exist.
  void GetDataById(int id, const Completion<Region>& callback) const;

  /// In the order in which their bundles are wanted.
  const std::vector<int>& RegionPriority() const { return _regionPriority; }
  void ClearRegionPriority() { _regionPriority.clear(); }
  const std::map<int, std::vector<RegionAssetBundleData>>& RequiredAssetBundlesPerRegion() const {
    return _requiredAssetBundlesPerRegion;
  }
  std::vector<int> GetCurrentRegionDependencies() const;
  int GetMapId(int regionId) const { return 1; }
  int HighestAvailableMap() const { return 1; }
  int GetMaxRegion(int mapId) const;
  int HighestAvailableRegion() const { return _regions.empty() ? 0 : _regions.rbegin()->first; }

 protected:
  bool ParseDataIntoObject(const std::string& jsonData, RegionData& outData) override;
  void HandlePendingDataDownloaded() override { ReadRegions(); }
  std::string GetDataName() const override { return "Region"; }
  std::string GetDataPath() const override { return "Regions/"; }

 private:
  Task<> ReadRegions();

  std::map<int, Region> _regions;
  Region _currentRegion;
  std::vector<int> _regionPriority;
  std::map<int, std::vector<RegionAssetBundleData>> _requiredAssetBundlesPerRegion;
};
