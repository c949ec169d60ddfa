#include "Scripts/Map/Characters/RegionNavGenerator.h"

#include <algorithm>
#include <set>

namespace {

using Polygon = PolygonMap::Polygon;

constexpr float Margin = 0.05f;  // between an obstacle and the ways around it

float Turn(Vector2 a, Vector2 b, Vector2 c) {
  return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x);
}

Polygon CounterClockwise(Polygon polygon) {
  float area = 0;
  for (std::size_t i = 0; i < polygon.size(); ++i)
    area += Turn({}, polygon[i], polygon[(i + 1) % polygon.size()]);
  if (area < 0) std::ranges::reverse(polygon);
  return polygon;
}

/// The corners that point outwards, a little away from the polygon.
Polygon OuterCorners(const Polygon& polygon) {
  Polygon corners, ring = CounterClockwise(polygon);
  for (std::size_t i = 0; i < ring.size(); ++i) {
    Vector2 before = ring[(i + ring.size() - 1) % ring.size()], corner = ring[i],
            after = ring[(i + 1) % ring.size()];
    if (Turn(before, corner, after) <= 0) continue;
    auto outwards = [](Vector2 from, Vector2 to) {
      Vector3 way = Vector3(to - from).Normalized();
      return Vector2{way.y, -way.x};
    };
    Vector2 a = outwards(before, corner), b = outwards(corner, after), both = a + b;
    corners.push_back(corner + both * (Margin / std::max(Dot(both, a), 0.2f)));
  }
  return corners;
}

std::vector<PathNode*> AllNodes(SerializedRegionNodes& region) {
  std::vector<PathNode*> all;
  for (PathNode& node : region.nodes) all.push_back(&node);
  for (PathNodePortal& portal : region.portals) {
    for (PathNode& node : portal.nodes) all.push_back(&node);
  }
  return all;
}

}  // namespace

void RegionNavGenerator::GenerateMap(const std::vector<Polygon>& outline,
                                     const std::vector<Region>& regions) {
  _map.map = {.masterPolygons = outline};
  _regionNodes.clear();
  for (const Region& region : regions) {
    auto& all = _map.map.obstaclePolygons;
    all.insert(all.end(), region.obstacles.begin(), region.obstacles.end());
  }
  _navMap = SceneObject::Make("Ways")->Add<NavMap>();
  _navMap->SetMap(std::make_shared<PolygonMap>(_map.map));

  int id = 0;
  for (const Region& region : regions) {
    SerializedRegionNodes baked{.nodes = NodesOf(region.obstacles), .Region = region.id};
    for (const Portal& portal : region.portals) {
      PathNodePortal& made = baked.portals.emplace_back();
      made.linkId = portal.linkID, made.questID = portal.questID;
      for (Vector2 point : portal.points) made.nodes.push_back({.pos = point});
    }
    for (PathNode* node : AllNodes(baked)) node->id = id++;
    LinkRegionNodes(baked);
    _regionNodes.push_back(std::move(baked));
  }
}

std::vector<PathNode> RegionNavGenerator::NodesOf(const std::vector<Polygon>& obstacles) const {
  std::vector<PathNode> nodes;
  for (const Polygon& obstacle : obstacles) {
    for (Vector2 corner : OuterCorners(obstacle)) {
      if (_navMap->IsOpen(corner)) nodes.push_back({.pos = corner});
    }
  }
  return nodes;
}

void RegionNavGenerator::LinkRegionNodes(SerializedRegionNodes& region) const {
  std::vector<PathNode*> all = AllNodes(region);
  for (std::size_t i = 0; i < all.size(); ++i) {
    for (std::size_t j = 0; j < i; ++j) {
      if (!_navMap->CheckLOS(all[i]->pos, all[j]->pos)) continue;
      all[i]->links.push_back(all[j]->id);
      all[j]->links.push_back(all[i]->id);
    }
  }
}

std::vector<RegionNavGenerator::Spot> RegionNavGenerator::FindLost(
    const std::vector<Spot>& spots) const {
  std::vector<Spot> lost;
  if (spots.empty()) return lost;
  for (const SerializedRegionNodes& region : _regionNodes) {
    std::map<int, const PathNode*> nodes;
    std::vector<std::pair<const PathNodePortal*, bool>> portals;  // and whether of the first region
    for (const SerializedRegionNodes* open : {&_regionNodes.front(), &region}) {
      for (const PathNode& node : open->nodes) nodes[node.id] = &node;
      for (const PathNodePortal& portal : open->portals) {
        portals.push_back({&portal, open == &_regionNodes.front()});
        for (const PathNode& node : portal.nodes) nodes[node.id] = &node;
      }
    }

    std::set<int> reached;
    std::vector<int> todo;
    auto reach = [&](int id) {
      if (nodes.contains(id) && reached.insert(id).second) todo.push_back(id);
    };
    auto sees = [&](Vector2 from) {
      return [this, from](const auto& node) { return _navMap->CheckLOS(from, node.second->pos); };
    };
    for (const auto& [id, node] : nodes) {
      if (_navMap->CheckLOS(spots.front().at, node->pos)) reach(id);
    }
    while (!todo.empty()) {
      int id = todo.back();
      todo.pop_back();
      for (int link : nodes[id]->links) reach(link);
      for (const auto& [from, isFirst] : portals) {
        if (std::ranges::none_of(from->nodes, [&](const PathNode& n) { return n.id == id; }))
          continue;
        for (const auto& [to, isOther] : portals) {
          if (to->linkId != from->linkId || isFirst == isOther) continue;
          for (const PathNode& node : to->nodes) reach(node.id);
        }
      }
    }
    std::erase_if(nodes, [&](const auto& node) { return !reached.contains(node.first); });

    for (const Spot& spot : spots) {
      if (spot.region != region.Region) continue;
      bool isReached = _navMap->IsOpen(spot.at) && (_navMap->CheckLOS(spots.front().at, spot.at) ||
                                                    std::ranges::any_of(nodes, sees(spot.at)));
      if (!isReached) lost.push_back(spot);
    }
  }
  return lost;
}
