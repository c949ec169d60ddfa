#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "Engine/Data/Fields.h"
#include "Engine/Scene/SceneObject.h"

class MapSight;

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

/// The ground on which agents find their ways. One without a map is open everywhere.
class NavMap : public Component {
  FIELDS(Component)

 public:
  using Nodes = std::vector<std::shared_ptr<PathNode>>;

  void SetMap(std::shared_ptr<const PolygonMap> map);
  /// Their links may change later.
  void SetNodes(Nodes nodes);
  const Nodes& GetNodes() const { return _nodes; }

  /// Whether the line between two points crosses nothing.
  bool CheckLOS(Vector2 from, Vector2 to) const;
  bool IsOpen(Vector2 point) const;
  /// The corners of the shortest way, ending with `to`; empty if no way leads there. From inside an
  /// obstacle, the way first leads out.
  std::vector<Vector2> FindPath(Vector2 from, Vector2 to) const;

 private:
  /// -1 if there is none.
  int PlaceOf(int id) const;
  std::vector<Vector2> Search(Vector2 from, Vector2 to) const;

  std::shared_ptr<const MapSight> _sight;
  Nodes _nodes;
  std::unordered_map<int, int> _places;  // by id
};

/// Closes a piece of ground for as long as it is shown, in addition to the map's obstacles.
class NavObstacle : public Component {
  FIELDS(Component, _points)

 public:
  void SetPoints(PolygonMap::Polygon points) { _points = std::move(points); }
  /// The corners in the world.
  PolygonMap::Polygon Outline() const;

 private:
  PolygonMap::Polygon _points;
};
