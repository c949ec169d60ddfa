#include "Scripts/Map/Characters/CollisionManager.h"

#include <algorithm>

#include "Engine/Content/JsonAsset.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"

REGISTER(CollisionManager)
REGISTER(ObstacleGroup)

namespace {

template <class Record>
auto ReadWays(const Value& file, const std::string& place) {
  return std::make_shared<Record>(ToRecord<Record>(file, place));
}
const JsonAssetKind<SerializedRegionNodes> regionNodes("Data", ReadWays<SerializedRegionNodes>);
const JsonAssetKind<SerializedPolyMap> polyMaps("Data", ReadWays<SerializedPolyMap>);

NavMap::Nodes Copy(const std::vector<PathNode>& nodes) {
  NavMap::Nodes copies;
  for (const PathNode& node : nodes) copies.push_back(std::make_shared<PathNode>(node));
  return copies;
}

void Append(NavMap::Nodes& nodes, const NavMap::Nodes& more) {
  nodes.insert(nodes.end(), more.begin(), more.end());
}

}  // namespace

void CollisionManager::Init() {
  _navMap = MapGeometryManager::Instance()->NavMap();
  SetMasterPolyMap(RegionDataManager::Instance().HighestAvailableMap());
  Events::AddListener(this, &CollisionManager::OnObstacle);
  Events::AddListener(this, &CollisionManager::OnSectorsLoaded);
}

void CollisionManager::SetMasterPolyMap(int mapId) {
  _regions.clear();
  std::shared_ptr<const SerializedPolyMap> ground;
  if (mapId >= 1 && mapId <= std::ssize(_polyMaps))
    ground = _polyMaps[static_cast<std::size_t>(mapId - 1)].Get();
  if (!ground) DebugLog::LogError(Format("There are no ways for map {0}", mapId));
  _navMap->SetMap(ground ? std::shared_ptr<const PolygonMap>(ground, &ground->map)
                         : std::make_shared<PolygonMap>());
  _navMap->SetNodes({});
}

void CollisionManager::AddRegionNodes(const Asset<SerializedRegionNodes>& nodes) {
  auto baked = nodes.Get();
  if (!baked || std::ranges::count(_regions, nodes.Key(), &RegionWays::key) > 0) return;
  RegionWays& ways = _regions.emplace_back(
      RegionWays{.key = nodes.Key(), .region = baked->Region, .nodes = Copy(baked->nodes)});
  for (const PathNodePortal& portal : baked->portals)
    ways.portals.push_back({Copy(portal.nodes), portal.linkId, portal.questID});
}

CollisionManager::RegionWays* CollisionManager::GetNodesByRegion(int region) {
  auto found = std::ranges::find(_regions, region, &RegionWays::region);
  return found == _regions.end() ? nullptr : &*found;
}

void CollisionManager::Refresh(int region, bool resetLinks) {
  if (region == 0) {
    const auto& current = RegionDataManager::Instance().CurrentRegion();
    region = current ? current->DataId : 0;
  }
  RebuildNodeList(region, resetLinks);
}

void CollisionManager::RebuildNodeList(int region, bool resetLinks) {
  Nodes all;
  for (int id = 0; id <= region; ++id) {
    const RegionWays* ways = GetNodesByRegion(id);
    if (!ways) continue;
    if (ways->portals.empty() || std::ranges::any_of(ways->portals, &Portal::IsOpen)) {
      Append(all, ways->nodes);
      for (const Portal& portal : ways->portals) Append(all, portal.nodes);
    }
    if (resetLinks) ResetPortalNodes(*ways);
    for (const Portal& portal : ways->portals) {
      if (id >= 2) LinkPortals(portal);
    }
  }
  VerifyNodeIndex(all);
  _navMap->SetNodes(std::move(all));
}

bool CollisionManager::Portal::IsOpen() const {
  return questID.empty() || IsQuestCompleted(questID);
}

void CollisionManager::ResetPortalNodes(const RegionWays& ways) const {
  for (const Portal& portal : ways.portals) {
    for (const auto& node : portal.nodes) {
      node->links.clear();
      for (const auto& other : ways.nodes) {
        if (_navMap->CheckLOS(node->pos, other->pos)) AddLink(*node, *other);
      }
    }
  }
}

void CollisionManager::LinkPortals(const Portal& portal) {
  int first = RegionSectorManager::GetMinRegion(MapController::Instance()->CurrentMapId());
  const RegionWays* ways = GetNodesByRegion(first);
  if (!ways || !portal.IsOpen()) return;
  auto other = std::ranges::find(ways->portals, portal.linkId, &Portal::linkId);
  if (other == ways->portals.end()) return;
  for (const auto& node : portal.nodes) {
    for (const auto& counterpart : other->nodes) {
      AddLink(*node, *counterpart);
      AddLink(*counterpart, *node);
    }
  }
}

void CollisionManager::AddLink(PathNode& node, const PathNode& other) {
  if (std::ranges::count(node.links, other.id) == 0) node.links.push_back(other.id);
}

void CollisionManager::VerifyNodeIndex(const Nodes& nodes) const {
  for (int i = 0; i < std::ssize(nodes); ++i) {
    int id = nodes[static_cast<std::size_t>(i)]->id;
    if (id != i) return DebugLog::LogWarning(Format("Node id {0} does not match index {1}", id, i));
  }
}

// Obstacles that come and go.

void ObstacleGroup::OnStarted() { Events::AddListener(this, &ObstacleGroup::OnObstacle); }

void ObstacleGroup::OnObstacle(const ObstacleEvent& event) {
  if (event.QuestId == _questId) SwitchObstacles();
}

void ObstacleGroup::Refresh() {
  if (IsQuestCompleted(_questId)) SwitchObstacles();
}

void ObstacleGroup::SwitchObstacles() {
  for (const Ref<NavObstacle>& obstacle : _obstacles) obstacle->Object()->SetActive(_activate);
}
