#include "Scripts/Map/Characters/RegionNavGenerator.h"

#include <algorithm>
#include <iterator>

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
  if (_navMap) _navMap->Object()->Destroy();
  _navMap = SceneObject::Make("Ways")->Add<NavMap>();
  _navMap->SetMap(std::make_shared<PolygonMap>(_map.map));

  int id = 0;
  for (const Region& region : regions) {
    SerializedRegionNodes baked{.nodes = NodesOf(region.obstacles), .Region = region.id};
    std::ranges::move(NodesOf(region.heaps), std::back_inserter(baked.nodes));
    for (const Portal& portal : region.portals) {
      PathNodePortal& made = baked.portals.emplace_back();
      made.linkId = portal.linkID, made.questID = portal.questID;
      for (Vector2 point : portal.points) made.nodes.push_back({.pos = point});
    }
    for (PathNode* node : AllNodes(baked)) node->id = id++;
    LinkRegionNodes(baked);
    _regionNodes.push_back(std::move(baked));
  }
  for (const Region& region : regions) {
    for (const Polygon& heap : region.heaps)
      SceneObject::Make("Heap", _navMap->Object())->Add<NavObstacle>()->SetPoints(heap);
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

/// The nodes of the map's first region and of this one, joined where they meet.
NavMap::Nodes RegionNavGenerator::OpenNodes(const SerializedRegionNodes& region) const {
  const SerializedRegionNodes& first = _regionNodes.front();
  NavMap::Nodes open;
  auto add = [&](const std::vector<PathNode>& nodes, const std::vector<PathNode>& joined) {
    for (const PathNode& node : nodes) {
      open.push_back(std::make_shared<PathNode>(node));
      for (const PathNode& other : joined) open.back()->links.push_back(other.id);
    }
  };
  auto addPortals = [&](const SerializedRegionNodes& here, const SerializedRegionNodes& there) {
    for (const PathNodePortal& portal : here.portals) {
      auto other = std::ranges::find(there.portals, portal.linkId, &PathNodePortal::linkId);
      add(portal.nodes, other == there.portals.end() ? std::vector<PathNode>() : other->nodes);
    }
  };
  add(first.nodes, {});
  addPortals(first, region);
  if (&region == &first) return open;
  add(region.nodes, {});
  addPortals(region, first);
  return open;
}

std::vector<RegionNavGenerator::Spot> RegionNavGenerator::FindLost(
    const std::vector<Spot>& spots) const {
  std::vector<Spot> lost;
  for (const SerializedRegionNodes& region : _regionNodes) {
    _navMap->SetNodes(OpenNodes(region));
    for (const Spot& spot : spots) {
      if (spot.region != region.Region) continue;
      bool isReached =
          _navMap->IsOpen(spot.at) && !_navMap->FindPath(spots.front().at, spot.at).empty();
      if (!isReached) lost.push_back(spot);
    }
  }
  return lost;
}
