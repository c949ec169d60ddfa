#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/PhotoPopupController.h"
#include "Scripts/Map/Hud/WorldMapPopupController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Teams/Service/TeamManager.h"
#include "Tools/look/Opening.h"
#include "Tools/look/Visit.h"

namespace {

/// Opens the world map like the quest that leads to the second map.
void RevealSecondMap(Visit& visit, Arguments) {
  constexpr const char* Opening = WorldMapPopupController::MAP1_LAST_QUEST_SET_SAIL;
  auto region = RegionDataManager::Instance().CurrentRegion();
  if (!region->Quests.contains(Opening)) region->Quests[Opening] = {.QuestContentId = "Quest_1"};
  QuestManager::Instance().GetQuestTemplate(Opening);
  Open<WorldMapPopupController>(visit)->Init();
}

void ShowEverything(Visit&, Arguments) {
  MapHUD& display = *UIManager::Instance()->MapHUD();
  TeamManager::Instance().SetTeamRemoteConfig("{}");
  display.UpdateHUD();
  display.RefreshMapButton(true);
  display.UpdateNewTaskIcon(true);
  display.UpdateNewGuildIcon(true);
}

const Words mapDisplayWords(
    "The map's display",
    {
        {"show all-buttons", "those that the player has not earned too, with their badges",
         ShowEverything},
        {"look-at X,Y", "a point of the map, at the zoom that it has",
         [](Visit& v, Arguments a) {
           Ref<MapCamera> camera = MapGeometryManager::Instance()->MapCamera();
           camera->MatchCinematicTarget(a[0].Pair());
         }},
        {"open world-map", "",
         [](Visit& v, Arguments) { Open<WorldMapPopupController>(v)->Init(); }},
        {"open map-reveal", "the world map while the way to the second one opens", RevealSecondMap},
        {"open photo KEY", "",
         [](Visit& v, Arguments a) { Open<PhotoPopupController>(v)->Init(a[0].text, {}); }},
    });

}  // namespace
