#include "Engine/Data/Register.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Quests/Actions/ActionShapes.h"

// Maps, their regions and the sectors of their land.

namespace {

class LoadWorldMap : public GraphAction {
  FIELDS(GraphAction, mapId)

  void OnEnter(const Finisher& finish) override {
    MapController::Instance()->LoadNewMap(mapId, finish);
  }

  int mapId = 0;
};
REGISTER(LoadWorldMap)

class RefreshRegionSectors : public GraphAction {
  FIELDS(GraphAction, regionId, incompleteEvent, refreshMap)

  void OnEnter(const Finisher& finish) override {
    RegionSectorManager::Instance()->LoadRegionSector(
        regionId,
        [self = Ref(this), finish](bool isLoaded) {
          if (self) self->Finish(isLoaded, finish);
        },
        true, false);
  }

  void Finish(bool isLoaded, const Finisher& finish) {
    if (!isLoaded)
      Send(incompleteEvent);
    else if (refreshMap)
      MapController::Instance()->RefreshMapState(regionId, 0, false);
    finish();
  }

  int regionId = 0;
  std::string incompleteEvent;
  bool refreshMap = false;
};
REGISTER(RefreshRegionSectors)

class CheckSectorIsLoaded : public ImmediateAction {
  FIELDS(ImmediateAction, SectorLoadedEvent, SectorName)

  void Act() override {
    if (RegionSectorManager::Instance()->IsSectorLoaded(SectorName)) Send(SectorLoadedEvent);
  }

  std::string SectorLoadedEvent, SectorName;
};
REGISTER(CheckSectorIsLoaded)

class CheckHighestAvailableRegion : public CheckAction {
  FIELDS(CheckAction, regionLockedEvent, regionId)

  const std::string* FindEvent() override {
    const auto& regions = RegionDataManager::Instance();
    return regionId > regions.HighestAvailableRegion() ? &regionLockedEvent : nullptr;
  }

  std::string regionLockedEvent;
  int regionId = 0;
};
REGISTER(CheckHighestAvailableRegion)

class GetCurrentMapId : public ImmediateAction {
  FIELDS(ImmediateAction, mapId)

  void Act() override {
    if (MapController::Exists()) Store(mapId, MapController::Instance()->CurrentMapId());
  }

  int mapId = 0;
};
REGISTER(GetCurrentMapId)

class RecalculateHighestAvailableMap : public ImmediateAction {
  void Act() override { RegionDataManager::Instance().CalculateHighestAvailableMapId(); }
};
REGISTER(RecalculateHighestAvailableMap)

class ObstacleGroupUpdate : public ImmediateAction {
  FIELDS(ImmediateAction, questId)

  void Act() override { Events::Raise(ObstacleEvent{.QuestId = questId}); }

  std::string questId;
};
REGISTER(ObstacleGroupUpdate)

}  // namespace
