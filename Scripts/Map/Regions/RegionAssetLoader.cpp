#include "Scripts/Map/Regions/RegionAssetLoader.h"

#include "Engine/Data/Register.h"
#include "Engine/Input/Collider.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Camera/MapCinematicCamera.h"
#include "Scripts/Map/Characters/CharacterManager.h"
#include "Scripts/Map/Characters/CollisionManager.h"
#include "Scripts/Map/Characters/WaypointManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(RegionAssetLoader)

void RegionAssetLoader::Init() {
  Ref<ContentManager> content = ContentManager::Instance();
  content->LoadFromResources(_regionStaticContent.Key(), false);
  content->LoadFromResourcesAsync(_regionStaticContentReference.Key(), {}, false);
  LoadCharacters();
  if (_regionNodes) MapGeometryManager::Instance()->collisionManager->AddRegionNodes(_regionNodes);
  SetCameraBounds();
}

void RegionAssetLoader::LoadCharacters() {
  const std::string& name = _regionCharacterContent.Key();
  CharacterContentManager& characters = CharacterManager::Instance()->Content();
  if (name.empty() || characters.IsAssetBundleLoaded(name)) return;
  MapGeometryManager::Instance()->waypointManager->RefreshWaypoints(0);
  characters.LoadFromContentCollection(_regionCharacterContent.Get(), false);
  if (!_reloadCharacterContent)
    characters.RegisterLoadedAssetBundle(name, nullptr, _regionCharacterContent.Get());
}

void RegionAssetLoader::SetCameraBounds() {
  if (!_cameraCollider) return;
  MapGeometryManager::Instance()->MapCamera()->SetNewCameraBounds(_cameraCollider);
  MapGeometryManager::Instance()->CinematicCamera()->SetBounds(_cameraCollider);
}

void RegionAssetLoader::OnDestroyed() {
  if (_reloadCharacterContent && _regionCharacterContent.IsLoaded() && CharacterManager::Exists())
    CharacterManager::Instance()->Content().UnloadContentCollection(*_regionCharacterContent.Get());
}
