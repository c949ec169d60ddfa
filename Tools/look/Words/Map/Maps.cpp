#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Tools/look/Visit.h"

namespace {

void GoToMap(Visit&, Arguments words) {
  MapController::Instance()->LoadNewMap(static_cast<int>(words[0].Number()), {});
}

void OpenNextRegion(Visit&, Arguments) {
  RegionDataManager& regions = RegionDataManager::Instance();
  int region = regions.CurrentRegion()->DataId;
  ThePlayer().SetHighestCompletedRegionId(region);
  regions.RefreshCurrentRegion();
  RegionSectorManager::Instance()->LoadRegionSector(region + 1, {}, true, true);
}

void ShowStage(Visit&, Arguments words) {
  MapController::Instance()->EnableEventSector(true, words[0].text, {});
}

const Words mapWords("The map",
                     {
                         {"map NUMBER", "the ferry goes to the other one", GoToMap},
                         {"region-opens", "the player has finished theirs", OpenNextRegion},
                         {"stage SECTOR", "an event's scene takes the map's place", ShowStage},
                         {"stage-ends", "and gives it back",
                          [](Visit&, Arguments) {
                            MapController::Instance()->EnableEventSector(false, "", {});
                          }},
                     });

}  // namespace
