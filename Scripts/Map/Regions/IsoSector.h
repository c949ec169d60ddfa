#pragma once

#include <vector>

#include "Engine/Scene/SceneObject.h"

class CustomPropGroup;
class RegionAssetLoader;
struct IsoSectorRefreshEvent;

/// The root component of a sector. Sorts the things on its ground among those of all other sectors.
class IsoSector : public Component {
  FIELDS(Component, propGroups, isoParentTransform, regionAssetLoader)

 protected:
  void OnCreated() override;
  void OnDestroyed() override;

 private:
  void OnIsoSectorRefresh(const IsoSectorRefreshEvent& event);

  std::vector<Ref<CustomPropGroup>> propGroups;  // in the order in which they begin
  Ref<SceneObject> isoParentTransform;           // the parent of all things
  Ref<RegionAssetLoader> regionAssetLoader;
};
