#pragma once

#include <memory>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Walking/NavMap.h"

/// Some nodes of one region that are joined with those of another when a quest is done.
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

/// Puts the ways of the open regions together, for the characters to walk on.
class CollisionManager : public Component {
  FIELDS(Component)

 public:
  void Init() {}
  void SetMasterPolyMap(int mapId) {}
  void Refresh(int region, bool resetLinks) {}
  /// Not twice.
  void AddRegionNodes(const Asset<SerializedRegionNodes>& nodes) {}
};
