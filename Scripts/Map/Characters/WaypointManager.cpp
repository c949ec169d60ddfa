#include "Scripts/Map/Characters/WaypointManager.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"

REGISTER(RegionWaypoints)
REGISTER(MapWaypoints)
REGISTER(WaypointManager)

namespace {

using Waypoint = WaypointManager::Waypoint;
using Waypoints = WaypointManager::Waypoints;

bool Contains(const Waypoints& list, Waypoint waypoint) {
  return std::ranges::find(list, waypoint) != list.end();
}

Waypoint OneOf(const Waypoints& list) {
  return list.empty() ? nullptr : list[Chance::Range(0, static_cast<int>(list.size()))];
}

bool IsOutOfShot(Waypoint waypoint) {
  return !MapGeometryManager::Instance()->MapCamera()->IsPointInsideCameraShot(
      waypoint->WaypointObject->Position());
}

}  // namespace

bool WaypointInfo::Serves(int region) const {
  return std::ranges::find(Region, region) != Region.end();
}

void WaypointManager::OnStarted() { Events::AddListener(this, &WaypointManager::OnQuestCompleted); }

const Waypoints& WaypointManager::RefreshWaypoints(int mapId) {
  if (mapId == 0) mapId = MapController::Instance()->CurrentMapId();
  _availableWaypoints.clear();
  _occupiedWaypoints.clear();
  currentRegionWaypoints.clear();
  if (mapId < 1 || mapId > std::ssize(_mapWaypoints)) {
    DebugLog::LogError(Format("There are no waypoints for map {0}", mapId));
    return _availableWaypoints;
  }

  const auto& region = RegionDataManager::Instance().CurrentRegion();
  for (const auto& group :
       _mapWaypoints[static_cast<std::size_t>(mapId - 1)]->ListOfRegionWaypoints) {
    bool isCompleted = group->Region <= ThePlayer().HighestCompletedRegionId();
    bool isCurrent =
        region && group->Region == region->DataId && !ThePlayer().AllRegionsCompleted();
    for (const WaypointInfo& waypoint : group->Waypoints) {
      if (isCompleted) _availableWaypoints.push_back(&waypoint);
      if (isCurrent) currentRegionWaypoints.push_back(&waypoint);
    }
  }
  for (Waypoint waypoint : currentRegionWaypoints) {
    const std::string& quest = waypoint->EnableAfterQuest;
    if (!Contains(_availableWaypoints, waypoint) && (quest == "0" || IsQuestCompleted(quest)))
      _availableWaypoints.push_back(waypoint);
  }
  return _availableWaypoints;
}

void WaypointManager::OnQuestCompleted(const QuestCompletedEvent& event) {
  for (Waypoint waypoint : currentRegionWaypoints) {
    if (waypoint->EnableAfterQuest == event.QuestId && !Contains(_availableWaypoints, waypoint) &&
        !Contains(_occupiedWaypoints, waypoint))
      _availableWaypoints.push_back(waypoint);
  }
}

Waypoint WaypointManager::GetNewWaypoint(int region, bool ignoreVisibleWaypoints) {
  Waypoint found = Find(region, ignoreVisibleWaypoints);
  if (!found) return nullptr;
  std::erase(_availableWaypoints, found);
  _occupiedWaypoints.push_back(found);
  return found;
}

Waypoint WaypointManager::Find(int region, bool ignoreVisibleWaypoints) const {
  Waypoints inRegion = _availableWaypoints;
  std::erase_if(inRegion, [&](Waypoint waypoint) { return !waypoint->Serves(region); });
  if (!ignoreVisibleWaypoints) return OneOf(inRegion.empty() ? _availableWaypoints : inRegion);
  for (const Waypoints& list : {inRegion, _availableWaypoints}) {
    auto hidden = std::ranges::find_if(list, IsOutOfShot);
    if (hidden != list.end()) return *hidden;
  }
  return OneOf(_availableWaypoints);
}

void WaypointManager::FreeWaypoint(const Ref<SceneObject>& waypointObject) {
  if (!waypointObject) return;
  auto found = std::ranges::find(_occupiedWaypoints, waypointObject,
                                 [](Waypoint waypoint) { return waypoint->WaypointObject; });
  if (found == _occupiedWaypoints.end()) return;
  _availableWaypoints.push_back(*found);
  _occupiedWaypoints.erase(found);
}

void WaypointManager::FreeAllWaypoints() {
  _availableWaypoints.insert(_availableWaypoints.end(), _occupiedWaypoints.begin(),
                             _occupiedWaypoints.end());
  _occupiedWaypoints.clear();
}
