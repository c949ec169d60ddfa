#include "Scripts/Map/Regions/RegionSectorManager.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Core/Utilities/ListExtensions.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Regions/IsoSector.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionAssetLoader.h"
#include "Scripts/Map/Regions/RegionDataManager.h"
#include "Scripts/Map/Scenery/CloudLayer.h"
#include "Scripts/Map/Scenery/MapOverlayMaterialSet.h"
#include "Scripts/Quests/QuestGraph/QuestManager.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Scripts/UI/Framework/UIManager.h"

REGISTER(RegionSectorManager)

namespace {

/// The main sector of the first map. The scene of an event takes its place.
constexpr const char* MainSector = "MapScene_Sector_00";
constexpr int FirstMap = 1;

RegionDataManager& RegionsOfGame() { return RegionDataManager::Instance(); }

std::string ProxyOf(int regionId) { return Format("MapScene_Sector_{0:00}_Proxy", regionId); }

}  // namespace

int RegionSectorManager::GetMinRegion(int mapId) { return RegionsOfGame().GetMinRegionId(mapId); }

void RegionSectorManager::SetLoaded(bool isLoaded) {
  if (std::exchange(_isLoaded, isLoaded) != isLoaded && isLoaded)
    Events::Raise(RegionSectorsLoadedEvent());
}

// At start-up.

void RegionSectorManager::OnCreated() {
  if (!GameManager::Exists() || !RegionsOfGame().CurrentRegion())
    return DebugLog::LogError("RegionDataManager is still loading");
  MapGeometryManager::Instance()->collisionManager->Init();
  for (const auto& [name, isBuiltIn] : RegionsOfGame().RegionSectorNames()) {
    if (Ref<CloudLayer> clouds = CloudsOver(name)) clouds->Show();
    if (isBuiltIn) _startupSectors.push_back(name);
  }
}

void RegionSectorManager::LoadStartupSectors() { StartRoutine(&RegionSectorManager::LoadStartup); }

Task<> RegionSectorManager::LoadStartup() {
  co_await LoadSectors(std::move(_startupSectors));
  SetLoaded(true);
  co_await LoadRegionProxies();
}

// The land.

void RegionSectorManager::RegisterSectorAsset(int, const std::shared_ptr<const Template>& sector,
                                              const Completion<bool>& callback) {
  if (sector) _sectorAssets[sector->Root().name] = sector;
  callback(sector != nullptr);
}

void RegionSectorManager::LoadRegionSector(int regionId, const Completion<bool>& onComplete,
                                           bool loadUiContent, bool skipFtue) {
  StartRoutine(&RegionSectorManager::LoadRegion, regionId, onComplete, loadUiContent, skipFtue);
}

Task<> RegionSectorManager::LoadRegion(int regionId, Completion<bool> onComplete,
                                       bool loadUiContent, bool skipFtue) {
  Answer<RegionDataManager::Region> read;
  RegionsOfGame().GetDataById(regionId, read);
  RegionDataManager::Region region = co_await read;
  if (!region) {
    DebugLog::LogError("Cannot load region data for " + ToText(regionId));
    onComplete(false);
    co_return;
  }
  if (loadUiContent)
    ContentManager::Instance()->LoadFromResources(region->GetUIContentName(), false);
  co_await LoadMapSectors(region->SceneName);
  if (!skipFtue) TryAddZoneLoadCommand(*region);
  onComplete(true);
}

/// Only the newest part of the map has a tutorial.
void RegionSectorManager::TryAddZoneLoadCommand(const RegionData& region) {
  int map = RegionsOfGame().GetMapId(RegionsOfGame().CurrentRegion()->DataId);
  if (region.DataId != RegionsOfGame().GetMaxRegion(map)) return;
  bool isOnMap = GameManager::Instance()->IsStartUpCompleted() &&
                 GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene;
  CommandQueue::Instance().AddCommand(
      Make<ZoneLoadFtueCommand>(region.DataId, QuestManager::GetInProgressQuests(region)), isOnMap,
      CommandQueue::ExclusivityType::KeepNewOnly);
}

Task<> RegionSectorManager::LoadMapSectors(std::vector<std::string> names) {
  co_await Until([this] { return !IsEventSceneLoaded(); });  // land would take the event's camera
  for (const std::string& name : names) {
    if (IsSectorLoaded(name)) continue;
    Unload(_proxySectors, name + "_Proxy");
    if (Ref<CloudLayer> clouds = CloudsOver(name)) clouds->Show();
  }
  co_await LoadSectors(std::move(names));
}

Task<> RegionSectorManager::LoadSectors(std::vector<std::string> names) {
  for (const std::string& name : names) {
    Lock::Guard turn = co_await _loading.Take();
    if (IsSectorLoaded(name)) continue;
    Ref<SceneObject> sector = co_await LoadObject(name);
    if (!sector) continue;
    _mapSectors.push_back(sector);
    if (Ref<CloudLayer> clouds = CloudsOver(name)) clouds->DriftApart();
  }
}

/// What arrives while a level is played waits until the map is shown again.
Task<Ref<SceneObject>> RegionSectorManager::LoadObject(std::string name) {
  auto registered = _sectorAssets.find(name);
  std::shared_ptr<const Template> source;
  if (registered != _sectorAssets.end())
    source = registered->second;
  else
    source = co_await Assets::Load<Template>(name);
  if (!source) {
    DebugLog::LogError("There is no template of the sector " + name);
    co_return nullptr;
  }
  Ref<SceneObject> land = MapGeometryManager::Instance()->Object();
  co_await Until([land] { return land->IsActive(); });
  Ref<SceneObject> made = Templates::Make(source, land);
  if (Ref<MapOverlayMaterialSet> materials = made->Get<MapOverlayMaterialSet>())
    materials->RegisterInMapBackgroundOverlay();
  co_return made;
}

bool RegionSectorManager::IsSectorLoaded(const std::string& name) const {
  return Find(_mapSectors, name) || Find(_eventSectors, name);
}

// Rebuilding the map.

void RegionSectorManager::RefreshLoadedSectors(int mapId, std::function<void()> onComplete) {
  StopRoutines();
  ResetSectors();
  if (mapId == 0) mapId = RegionsOfGame().HighestAvailableMap();
  StartRoutine(&RegionSectorManager::Rebuild, mapId, std::move(onComplete));
}

void RegionSectorManager::ResetSectors() {
  for (Sectors* sectors : {&_mapSectors, &_eventSectors, &_proxySectors}) UnloadAll(*sectors);
  for (const Ref<CloudLayer>& clouds : _loadingLayers) clouds->Hide();
  _startupSectors.clear();
  _eventSceneName.clear();
  SetLoaded(false);
}

Task<> RegionSectorManager::Rebuild(int mapId, std::function<void()> onComplete) {
  co_await NextFrame();  // the old land is destroyed at the end of this one
  int first = GetMinRegion(mapId), last = std::max(first, RegionsOfGame().GetMaxRegion(mapId));
  for (int region = first; region <= last; ++region) co_await LoadRegion(region, {}, false, false);
  SetLoaded(true);
  if (onComplete) onComplete();
  co_await LoadRegionProxies();
}

/// Begins with the map's last region, and leaves out those that the player has reached.
Task<> RegionSectorManager::LoadRegionProxies() {
  const std::vector<int>& lastRegions = ExperimentManager::Instance().maxRegionsPerMap();
  int map = MapController::Instance()->CurrentMapId();
  if (map > std::ssize(lastRegions)) co_return;
  int reached = std::max(GetMinRegion(map), RegionsOfGame().CurrentRegion()->DataId);
  for (int region = lastRegions[map - 1]; region > reached; --region) {
    if (!ListExtensions::Contains(_proxyRegions, region)) continue;
    if (Ref<SceneObject> proxy = co_await LoadObject(ProxyOf(region)))
      _proxySectors.push_back(proxy);
  }
}

// The scenes of events.

void RegionSectorManager::LoadEventScene(bool enabled, const std::string& name,
                                         const Completion<bool>& onComplete) {
  UIManager::Instance()->CloseAllPopups();
  if (enabled)
    StartRoutine(&RegionSectorManager::ShowEventScene, name, onComplete);
  else
    StartRoutine(&RegionSectorManager::LeaveEventScene, onComplete);
}

Task<> RegionSectorManager::ShowEventScene(std::string name, Completion<bool> onComplete) {
  _eventSceneName = name;
  Ref<SceneObject> scene = co_await LoadObject(name);
  if (scene) {
    _eventSectors.push_back(scene);
    if (MapController::Instance()->CurrentMapId() == FirstMap) Unload(_mapSectors, MainSector);
  } else {
    _eventSceneName.clear();
  }
  onComplete(static_cast<bool>(scene));
}

Task<> RegionSectorManager::LeaveEventScene(Completion<bool> onComplete) {
  if (MapController::Instance()->CurrentMapId() == FirstMap) co_await LoadSectors({MainSector});
  _eventSceneName.clear();
  UnloadAll(_eventSectors);
  RestoreCameraBounds();
  onComplete(true);
}

/// The scene had its own bounds.
void RegionSectorManager::RestoreCameraBounds() const {
  for (const Ref<SceneObject>& sector : _mapSectors) {
    if (Ref<RegionAssetLoader> loader = sector->Get<RegionAssetLoader>()) loader->SetCameraBounds();
  }
}

// Helpers.

Ref<SceneObject> RegionSectorManager::Find(const Sectors& sectors, const std::string& name) {
  auto found = std::ranges::find(sectors, name, [](const auto& sector) { return sector->Name(); });
  return found == sectors.end() ? nullptr : *found;
}

void RegionSectorManager::Unload(Sectors& sectors, const std::string& name) {
  Ref<SceneObject> sector = Find(sectors, name);
  if (!sector) return;
  std::erase(sectors, sector);
  sector->Destroy();
}

void RegionSectorManager::UnloadAll(Sectors& sectors) {
  for (const Ref<SceneObject>& sector : std::exchange(sectors, {})) sector->Destroy();
}

bool RegionSectorManager::AreCloudsParting() const {
  return std::ranges::any_of(_loadingLayers,
                             [](const auto& clouds) { return clouds->IsParting(); });
}

Ref<CloudLayer> RegionSectorManager::CloudsOver(const std::string& sector) const {
  auto found = std::ranges::find(_loadingLayers, sector,
                                 [](const auto& clouds) { return clouds->Object()->Name(); });
  return found == _loadingLayers.end() ? nullptr : *found;
}
