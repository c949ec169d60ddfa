#pragma once

#include <memory>
#include <string>

#include "Engine/Content/Template.h"
#include "Engine/Tasks/Completion.h"
#include "Scripts/App/Core/Singletons.h"

/// Loads the pieces of which the world map is made, and the scenes of events in their place.
class RegionSectorManager : public SceneSingleton<RegionSectorManager> {
  FIELDS(SceneSingleton<RegionSectorManager>)

 public:
  static int GetMinRegion(int mapId) { return 1; }
  void LoadStartupSectors() { _isLoaded = true; }
  void LoadRegionSector(int regionId, const Completion<bool>& onComplete, bool loadUiContent,
                        bool skipFtue) {
    onComplete(true);
  }
  /// Takes a sector's template from a region's bundle.
  void RegisterSectorAsset(int regionId, const std::shared_ptr<const Template>& sector,
                           const Completion<bool>& callback) {
    callback(true);
  }
  bool Loaded() const { return _isLoaded; }

  bool IsEventSceneLoaded() const { return !_eventSceneName.empty(); }
  const std::string& EventSceneName() const { return _eventSceneName; }
  void SetEventSceneName(const std::string& name) { _eventSceneName = name; }

 private:
  bool _isLoaded = false;
  std::string _eventSceneName;
};
