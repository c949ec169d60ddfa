#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Completion.h"
#include "Engine/Tasks/Lock.h"
#include "Scripts/App/Core/Singletons.h"

class CloudLayer;
struct RegionData;

/// Loads the sectors, which are the templates of the map's land, or an event's scene in their
/// place. Clouds cover sectors that are still loading. Regions that the player has not reached are
/// simple pictures. All of this hangs below the object of `MapGeometryManager`.
class RegionSectorManager : public SceneSingleton<RegionSectorManager> {
  FIELDS(SceneSingleton<RegionSectorManager>, _loadingLayers, _proxyRegions)

 public:
  static int GetMinRegion(int mapId);

  /// Whether all sectors of the map are loaded or have failed.
  bool Loaded() const { return _isLoaded; }
  void SetLoaded(bool isLoaded);
  /// Loads the sectors that come with the game. Then `Loaded` is true.
  void LoadStartupSectors();
  /// Takes a sector's template from a region's bundle.
  void RegisterSectorAsset(int regionId, const std::shared_ptr<const Template>& sector,
                           const Completion<bool>& callback);
  /// The callback gets false if the region has no record, or the map is rebuilt meanwhile.
  void LoadRegionSector(int regionId, const Completion<bool>& onComplete, bool loadUiContent,
                        bool skipFtue);
  /// Rebuilds the land of a map; 0 is the last one that the player has reached.
  void RefreshLoadedSectors(int mapId, std::function<void()> onComplete);
  bool IsSectorLoaded(const std::string& name) const;
  /// Whether clouds are drifting away from land that has just been loaded.
  bool AreCloudsParting() const;

  /// Replaces the land by an event's scene, or brings it back. False, and the map stays, if there
  /// is no such scene.
  void LoadEventScene(bool enabled, const std::string& name, const Completion<bool>& onComplete);
  bool IsEventSceneLoaded() const { return !_eventSceneName.empty(); }
  const std::string& EventSceneName() const { return _eventSceneName; }
  void SetEventSceneName(const std::string& name) { _eventSceneName = name; }

 protected:
  void OnCreated() override;

 private:
  using Sectors = std::vector<Ref<SceneObject>>;

  Task<> LoadStartup();
  Task<> LoadRegion(int regionId, Completion<bool> onComplete, bool loadUiContent, bool skipFtue);
  Task<> Rebuild(int mapId, std::function<void()> onComplete);
  Task<> ShowEventScene(std::string name, Completion<bool> onComplete);
  Task<> LeaveEventScene(Completion<bool> onComplete);
  Task<> LoadRegionProxies();

  Task<> LoadMapSectors(std::vector<std::string> names);
  Task<> LoadSectors(std::vector<std::string> names);
  Task<Ref<SceneObject>> LoadObject(std::string name);

  void ResetSectors();
  void RestoreCameraBounds() const;
  static void TryAddZoneLoadCommand(const RegionData& region);
  static Ref<SceneObject> Find(const Sectors& sectors, const std::string& name);
  static void Unload(Sectors& sectors, const std::string& name);
  static void UnloadAll(Sectors& sectors);
  Ref<CloudLayer> CloudsOver(const std::string& sector) const;

  std::vector<Ref<CloudLayer>> _loadingLayers;
  std::vector<int> _proxyRegions;  // those that have a picture until they are reached

  bool _isLoaded = false;
  std::string _eventSceneName;
  Sectors _mapSectors, _eventSectors, _proxySectors;
  std::vector<std::string> _startupSectors;
  std::map<std::string, std::shared_ptr<const Template>> _sectorAssets;  // of bundles
  Lock _loading;  // one sector at a time, so that no frame takes long
};
