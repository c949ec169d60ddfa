#pragma once

#include <functional>
#include <string>

#include "Scripts/App/Singletons.h"

/// Loads the pieces of which the world map is made, and the scenes of events in their place.
class RegionSectorManager : public SceneSingleton<RegionSectorManager> {
  FIELDS(SceneSingleton<RegionSectorManager>)

 public:
  static int GetMinRegion(int mapId) { return 1; }
  void LoadStartupSectors() { _isLoaded = true; }
  void LoadRegionSector(int regionId, const std::function<void(bool)>& onComplete,
                        bool loadUiContent, bool skipFtue) {
    onComplete(true);
  }
  /// Takes a sector's template from a region's bundle.
  void RegisterSectorAsset(int regionId, const std::string& sector,
                           const std::function<void()>& callback) {
    callback();
  }
  bool Loaded() const { return _isLoaded; }

  bool IsEventSceneLoaded() const { return !_eventSceneName.empty(); }
  const std::string& EventSceneName() const { return _eventSceneName; }
  void SetEventSceneName(const std::string& name) { _eventSceneName = name; }

 private:
  bool _isLoaded = false;
  std::string _eventSceneName;
};
