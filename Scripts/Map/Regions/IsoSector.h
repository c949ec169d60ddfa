#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

class CustomPropGroup;
class RegionAssetLoader;
struct IsoSectorRefreshEvent;

/// Stands at the root of a sector and joins it to the map: what stands on its ground takes its turn
/// among the things of all other sectors.
class IsoSector : public Component {
  FIELDS(Component, propGroups, isoParentTransform, regionAssetLoader)

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnIsoSectorRefresh(const IsoSectorRefreshEvent& event);

  std::vector<Ref<CustomPropGroup>> propGroups;  // in the order in which they begin
  Ref<SceneObject> isoParentTransform;           // of all that stands
  Ref<RegionAssetLoader> regionAssetLoader;
};
