#pragma once

#include <map>
#include <memory>
#include <vector>

#include "Scripts/Content/Versions/VersionableDataManager.h"
#include "Scripts/Map/Regions/RegionData.h"

struct PlayerDataLoadedEvent;

/// Knows the regions of the world map, how far they may be offered, and the player's current one.
/// `maxRegionsPerMap`, a remote value, divides them into maps. `GameManager` owns this manager.
class RegionDataManager : public VersionableDataManager<RegionData> {
 public:
  using Region = std::shared_ptr<RegionData>;
  using Bundles = std::vector<RegionAssetBundleData>;

  static RegionDataManager& Instance();

  RegionDataManager();

  /// None until the first walk through the regions has ended.
  const Region& CurrentRegion() const { return _currentRegion; }
  void SetCurrentRegion(int regionId);
  int HighestAvailableRegion() const { return _highestAvailableRegion; }
  /// The last map that the player has reached.
  int HighestAvailableMap() const { return _highestAvailableMap; }

  /// Finds the player's region again, for another player or a changed record.
  void RefreshCurrentRegion();
  /// Goes on to the next region if the player has finished this one.
  void TryCompleteCurrentRegion();

  // Maps, counted from 1.
  int GetMapId(int regionId) const;
  int GetMinRegionId(int mapId) const;
  /// The highest region of a map that the player can reach; 0 without a player.
  int GetMaxRegion(int mapId) const;
  void CalculateHighestAvailableMapId();

  /// In the order in which their bundles are wanted.
  const std::vector<int>& RegionPriority() const { return _regionPriority; }
  void ClearRegionPriority() { _regionPriority.clear(); }
  /// The sectors of the player's map, those of the current region first. True for those that come
  /// with the game.
  const ItemMap<bool>& RegionSectorNames() const { return _regionSectorNames; }
  const std::map<int, Bundles>& RequiredAssetBundlesPerRegion() const {
    return _requiredAssetBundlesPerRegion;
  }
  std::vector<int> GetCurrentRegionDependencies() const;

 protected:
  bool ParseDataIntoObject(const std::string& jsonData, RegionData& outData) override;
  void HandlePendingDataDownloaded() override;
  std::string GetDataName() const override { return "Region"; }
  std::string GetDataPath() const override { return "Regions/"; }

 private:
  /// What decides in which region the player is.
  struct Progress {
    std::string userId;
    int completedRegion = 0;
    std::vector<std::string> completedQuests;

    static Progress OfPlayer();
    bool operator==(const Progress&) const = default;
  };

  Task<> CheckRegionAvailability();
  void OnPlayerDataLoaded(const PlayerDataLoadedEvent& event);

  Region LoadedRegion(int regionId);
  void FindCurrentRegion(int fromRegionId);
  void SetCurrentRegion(Region region);
  void AddRequiredAssetBundlesForRegion(const RegionData& region);
  void RegisterCharacterAssetBundle(const RegionData& region);
  void UpdateDependencies(const RegionData& region);
  void SetRegionPriority(const RegionData& region, bool includeDependencies);
  void AddRegionSectorNames(const RegionData& region);

  Region _currentRegion;
  Progress _progress;  // of the last search for the region
  int _highestAvailableRegion = 0, _highestAvailableMap = 0;
  std::vector<int> _regionPriority;
  ItemMap<bool> _regionSectorNames;
  std::map<int, Bundles> _requiredAssetBundlesPerRegion, _characterAssetBundles;
  Task<> _availabilityWalk;
};
