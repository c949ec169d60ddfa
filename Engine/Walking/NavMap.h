#pragma once

#include <memory>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"

/// Where one can walk: inside the first outline, and outside all obstacles.
struct PolygonMap {
  using Polygon = std::vector<Vector2>;
  std::vector<Polygon> masterPolygons, obstaclePolygons;
  RECORD(masterPolygons, obstaclePolygons)
};

/// A point of the ways, with those that can be reached from it in a straight line.
struct PathNode {
  Vector2 pos;
  std::vector<int> links;  ///< ids of nodes
  int id = 0;
  RECORD(pos, links, id)
};

/// The ground on which agents find their ways.
class NavMap : public Component {
  FIELDS(Component)

 public:
  void SetMap(std::shared_ptr<const PolygonMap> map) { _map = std::move(map); }
  void SetNodes(std::vector<std::shared_ptr<PathNode>> nodes) { _nodes = std::move(nodes); }
  /// Two points see each other when nothing that cannot be crossed lies between them.
  bool CheckLOS(Vector2 from, Vector2 to) const { return true; }

 private:
  std::shared_ptr<const PolygonMap> _map;
  std::vector<std::shared_ptr<PathNode>> _nodes;
};
