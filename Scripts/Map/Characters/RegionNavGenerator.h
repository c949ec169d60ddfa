#pragma once

#include <string>
#include <vector>

#include "Scripts/Map/Characters/CollisionManager.h"

/// Finds the ways of a map for the content build: what the characters walk around, which corners
/// they pass, and whether they can get wherever they are sent.
class RegionNavGenerator {
 public:
  using Polygon = PolygonMap::Polygon;

  struct Portal {
    Polygon points;
    int linkID = 0;
    std::string questID;
    RECORD(points, linkID, questID)
  };
  struct Region {
    int id = 0;
    std::vector<Polygon> obstacles;
    std::vector<Polygon> heaps;  ///< lie in the way until a quest is done
    std::vector<Portal> portals;
    RECORD(id, obstacles, heaps, portals)
  };
  /// Where characters are sent, with the place to report if they cannot get there.
  struct Spot {
    int region = 0;
    Vector2 at;
    std::string place;
    RECORD(region, at, place)
  };

  /// The first region is the one that the others border on.
  void GenerateMap(const std::vector<Polygon>& outline, const std::vector<Region>& regions);
  const SerializedPolyMap& Map() const { return _map; }
  const std::vector<SerializedRegionNodes>& RegionNodes() const { return _regionNodes; }

  /// The spots that cannot be reached from the first one while all heaps lie there, and only the
  /// map's first region and the spot's own are open.
  std::vector<Spot> FindLost(const std::vector<Spot>& spots) const;

 private:
  std::vector<PathNode> NodesOf(const std::vector<Polygon>& obstacles) const;
  void LinkRegionNodes(SerializedRegionNodes& region) const;
  NavMap::Nodes OpenNodes(const SerializedRegionNodes& region) const;

  SerializedPolyMap _map;
  std::vector<SerializedRegionNodes> _regionNodes;
  Ref<NavMap> _navMap;
};
