#include "Engine/Walking/NavMap.h"

#include <algorithm>
#include <limits>
#include <queue>

#include "Engine/Data/Register.h"
#include "Engine/Scene/World.h"
#include "Engine/Walking/MapSight.h"

REGISTER(NavMap)
REGISTER(NavObstacle)

namespace {

constexpr int Start = -1, End = -2;

/// A way to a node. Unless `isSure`, it has not been tested yet whether the way is clear.
struct Step {
  float total = 0;  // with the straight line to the end
  float way = 0;
  int to = 0, from = 0;
  bool isSure = false;

  friend bool operator>(const Step& a, const Step& b) { return a.total > b.total; }
};

std::vector<PolygonMap::Polygon> Obstacles() {
  std::vector<PolygonMap::Polygon> outlines;
  for (const Ref<NavObstacle>& obstacle : World::FindAll<NavObstacle>()) {
    if (obstacle->IsActive()) outlines.push_back(obstacle->Outline());
  }
  return outlines;
}

}  // namespace

void NavMap::SetMap(std::shared_ptr<const PolygonMap> map) {
  _sight = map ? std::make_shared<MapSight>(*map) : nullptr;
}

void NavMap::SetNodes(Nodes nodes) {
  _nodes = std::move(nodes);
  _places.clear();
  for (int i = 0; i < std::ssize(_nodes); ++i) _places[_nodes[i]->id] = i;
}

/// Nearly always, a node's id is its index.
int NavMap::PlaceOf(int id) const {
  if (id >= 0 && id < std::ssize(_nodes) && _nodes[id]->id == id) return id;
  auto found = _places.find(id);
  return found == _places.end() ? -1 : found->second;
}

bool NavMap::CheckLOS(Vector2 from, Vector2 to) const {
  if (_sight && !_sight->IsClear(from, to)) return false;
  return std::ranges::none_of(
      Obstacles(), [&](const auto& outline) { return MapSight::Crosses(outline, from, to); });
}

bool NavMap::IsOpen(Vector2 point) const {
  if (_sight && !_sight->IsOpen(point)) return false;
  return std::ranges::none_of(
      Obstacles(), [&](const auto& outline) { return MapSight::Contains(outline, point); });
}

std::vector<Vector2> NavMap::FindPath(Vector2 from, Vector2 to) const {
  if (!IsOpen(to)) return {};
  if (IsOpen(from) && CheckLOS(from, to)) return {to};
  std::vector<Vector2> corners = Search(from, to), path;
  // Where regions meet, ways lead through corners that are not needed. This leaves them out.
  for (std::size_t i = 0; i < corners.size(); ++i) {
    std::size_t seen = corners.size() - 1;
    while (seen > i && !CheckLOS(path.empty() ? from : path.back(), corners[seen])) --seen;
    path.push_back(corners[i = seen]);
  }
  return path;
}

std::vector<Vector2> NavMap::Search(Vector2 from, Vector2 to) const {
  std::priority_queue<Step, std::vector<Step>, std::greater<>> steps;
  auto placeOf = [&](int node) {
    return node == Start ? from : node == End ? to : _nodes[static_cast<std::size_t>(node)]->pos;
  };
  auto add = [&](int before, float way, int node, bool isSure) {
    way += (placeOf(node) - placeOf(before)).Length();
    steps.push({way + (to - placeOf(node)).Length(), way, node, before, isSure});
  };
  int count = static_cast<int>(_nodes.size());
  if (IsOpen(from)) {
    for (int node = 0; node < count; ++node) add(Start, 0, node, false);
  } else if (count > 0) {
    auto distance = [&](const auto& node) { return (node->pos - from).Length(); };
    add(Start, 0, static_cast<int>(std::ranges::min_element(_nodes, {}, distance) - _nodes.begin()),
        true);
  }

  bool areLinksSure = Obstacles().empty();
  std::vector<int> before(_nodes.size(), End);  // for those whose shortest way is known
  std::vector<float> best(_nodes.size(), std::numeric_limits<float>::max());
  while (!steps.empty()) {
    Step step = steps.top();
    steps.pop();
    if (step.to >= 0 && before[step.to] != End) continue;
    if (!step.isSure && !CheckLOS(placeOf(step.from), placeOf(step.to))) continue;
    if (step.to == End) {
      std::vector<Vector2> path{to};
      for (int node = step.from; node != Start; node = before[node]) path.push_back(placeOf(node));
      std::ranges::reverse(path);
      return path;
    }
    before[step.to] = step.from;
    add(step.to, step.way, End, false);
    for (int link : _nodes[step.to]->links) {
      int next = PlaceOf(link);
      if (next < 0 || before[next] != End) continue;
      float way = step.way + (_nodes[next]->pos - placeOf(step.to)).Length();
      if (way >= best[next]) continue;
      if (areLinksSure) best[next] = way;
      add(step.to, step.way, next, areLinksSure);
    }
  }
  return {};
}

PolygonMap::Polygon NavObstacle::Outline() const {
  PolygonMap::Polygon outline;
  for (Vector2 point : _points) outline.push_back(Object()->ToWorld(point).Flat());
  return outline;
}
