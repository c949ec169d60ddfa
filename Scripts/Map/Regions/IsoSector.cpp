#include "Scripts/Map/Regions/IsoSector.h"

#include "Engine/Data/Register.h"
#include "Scripts/Content/Lookup/SectorAddressablesBinder.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Regions/RegionAssetLoader.h"

REGISTER(IsoSector)

void IsoSector::OnCreated() {
  Events::AddListener(this, &IsoSector::OnIsoSectorRefresh);
  for (const auto& binder : Object()->GetAllBelow<SectorAddressablesBinder>(true))
    binder->BindAssetsRuntime({});
  if (regionAssetLoader) regionAssetLoader->Init();
  if (isoParentTransform) isoParentTransform->SetParent(MapGeometryManager::Instance()->Object());
  for (const Ref<CustomPropGroup>& group : propGroups) {
    if (group) group->Init();
  }
}

void IsoSector::OnDestroyed() {
  if (isoParentTransform) isoParentTransform->Destroy();
}

void IsoSector::OnIsoSectorRefresh(const IsoSectorRefreshEvent&) {
  for (const Ref<CustomPropGroup>& group : propGroups) {
    if (group) group->Refresh(false);
  }
}
