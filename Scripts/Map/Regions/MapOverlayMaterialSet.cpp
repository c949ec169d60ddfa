#include "Scripts/Map/Regions/MapOverlayMaterialSet.h"

#include "Engine/Data/Register.h"
#include "Scripts/Map/Regions/MapBackgroundOverlay.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"

REGISTER(MapOverlayMaterialSet)

void MapOverlayMaterialSet::RegisterInMapBackgroundOverlay() const {
  if (!MapGeometryManager::Exists()) return;
  for (const MaterialEntry& entry : entries)
    MapGeometryManager::Instance()->MapOverlay()->AddMaterialAtRuntime(entry.regionId,
                                                                       entry.material);
}
