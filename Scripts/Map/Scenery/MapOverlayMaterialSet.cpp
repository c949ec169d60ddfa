#include "Scripts/Map/Scenery/MapOverlayMaterialSet.h"

#include "Engine/Data/Register.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Scenery/MapBackgroundOverlay.h"

REGISTER(MapOverlayMaterialSet)

void MapOverlayMaterialSet::RegisterInMapBackgroundOverlay() const {
  if (!MapGeometryManager::Exists()) return;
  for (const MaterialEntry& entry : entries)
    MapGeometryManager::Instance()->MapOverlay()->AddMaterialAtRuntime(entry.regionId,
                                                                       entry.material);
}
