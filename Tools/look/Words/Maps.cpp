#include "Scripts/Map/Regions/MapController.h"
#include "Tools/look/Visit.h"

namespace {

void GoToMap(Visit&, Arguments words) {
  MapController::Instance()->LoadNewMap(static_cast<int>(words[0].Number()), {});
}

void ShowStage(Visit&, Arguments words) {
  MapController::Instance()->EnableEventSector(true, words[0].text, {});
}

const Words mapWords("The map",
                     {
                         {"map NUMBER", "the ferry goes to the other one", GoToMap},
                         {"stage SECTOR", "an event's scene takes the map's place", ShowStage},
                         {"stage-ends", "and gives it back",
                          [](Visit&, Arguments) {
                            MapController::Instance()->EnableEventSector(false, "", {});
                          }},
                     });

}  // namespace
