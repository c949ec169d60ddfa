#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"

struct QuestCompletedEvent;

/// A place at which an idle character stands.
struct WaypointInfo {
  Ref<SceneObject> WaypointObject;
  std::string EnableAfterQuest = "0";  ///< "0": as soon as its region is open
  std::vector<int> Region;             ///< for which it is handed out
  RECORD(WaypointObject, EnableAfterQuest, Region)

  bool Serves(int region) const;
};

class RegionWaypoints : public Component {
  FIELDS(Component, Waypoints, Region)

 public:
  std::vector<WaypointInfo> Waypoints;
  int Region = 0;
};

class MapWaypoints : public Component {
  FIELDS(Component, ListOfRegionWaypoints)

 public:
  std::vector<Ref<RegionWaypoints>> ListOfRegionWaypoints;
};

/// Gives idle characters places to stand, each to one at a time. These are the places of the
/// regions that the player has completed, and those of the current one whose quest is done.
class WaypointManager : public Component {
  FIELDS(Component, _mapWaypoints)

 public:
  using Waypoint = const WaypointInfo*;
  using Waypoints = std::vector<Waypoint>;

  /// 0 for the map that is shown. All places are free afterwards.
  const Waypoints& RefreshWaypoints(int mapId);
  const Waypoints& AvailableWaypoints() const { return _availableWaypoints; }

  /// Takes a free place, if possible one of this region, and with `ignoreVisibleWaypoints` one out
  /// of sight. It stays taken until it is freed. Null if none is free.
  Waypoint GetNewWaypoint(int region, bool ignoreVisibleWaypoints);
  void FreeWaypoint(const Ref<SceneObject>& waypointObject);
  void FreeAllWaypoints();

 protected:
  void OnStarted() override;

 private:
  Waypoint Find(int region, bool ignoreVisibleWaypoints) const;
  void OnQuestCompleted(const QuestCompletedEvent& event);

  std::vector<Ref<MapWaypoints>> _mapWaypoints;  // map by map
  Waypoints currentRegionWaypoints;              // while not all regions are completed
  Waypoints _availableWaypoints, _occupiedWaypoints;
};
