#pragma once

#include <memory>
#include <string>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Walking/NavMap.h"
#include "Scripts/App/Core/Events.h"

struct RegionSectorsLoadedEvent;

/// Nodes of one region that are joined with those of another when a quest is done.
struct PathNodePortal {
  std::vector<PathNode> nodes;
  int linkId = 0;       ///< pairs it with a portal of the map's first region
  std::string questID;  ///< empty for one that is always open
  RECORD(nodes, linkId, questID)
};

/// The ways of one region, as the content build has found them.
struct SerializedRegionNodes {
  std::vector<PathNode> nodes;
  int Region = 0;
  std::vector<PathNodePortal> portals;
  RECORD(nodes, Region, portals)
};

/// The outline and the obstacles of a whole map.
struct SerializedPolyMap {
  PolygonMap map;
  RECORD(map)
};

/// A quest has removed or placed an obstacle.
struct ObstacleEvent : GameEvent {
  std::string QuestId;
};

/// Joins the ways of the open regions, on which the characters walk.
class CollisionManager : public Component {
  FIELDS(Component, _polyMaps)

 public:
  void Init();
  /// Drops all ways: the regions must add theirs again.
  void SetMasterPolyMap(int mapId);
  /// Uses all regions up to this one; 0 is the player's current one. `resetLinks` checks again what
  /// can be seen from the portals.
  void Refresh(int region, bool resetLinks);
  /// Ignores nodes that it already has.
  void AddRegionNodes(const Asset<SerializedRegionNodes>& nodes);

 private:
  using Nodes = NavMap::Nodes;
  struct Portal {
    Nodes nodes;
    int linkId = 0;
    std::string questID;
    bool IsOpen() const;
  };
  /// A region's ways with the links that they have now.
  struct RegionWays {
    std::string key;
    int region = 0;
    Nodes nodes;
    std::vector<Portal> portals;
  };

  RegionWays* GetNodesByRegion(int region);
  void RebuildNodeList(int region, bool resetLinks);
  void ResetPortalNodes(const RegionWays& ways) const;
  void LinkPortals(const Portal& portal);
  static void AddLink(PathNode& node, const PathNode& other);
  void VerifyNodeIndex(const Nodes& nodes) const;
  void OnObstacle(const ObstacleEvent& event) { Refresh(0, false); }
  void OnSectorsLoaded(const RegionSectorsLoadedEvent& event) { Refresh(0, false); }

  std::vector<Asset<SerializedPolyMap>> _polyMaps;  // map by map
  std::vector<RegionWays> _regions;
  Ref<NavMap> _navMap;
};

/// Obstacles that come or go with a quest.
class ObstacleGroup : public Component {
  FIELDS(Component, _obstacles, _questId, _activate)

 public:
  /// Applies the player's quests.
  void Refresh();

 protected:
  void OnStarted() override;

 private:
  void OnObstacle(const ObstacleEvent& event);
  void SwitchObstacles();

  std::vector<Ref<NavObstacle>> _obstacles;
  std::string _questId;
  bool _activate = false;
};
