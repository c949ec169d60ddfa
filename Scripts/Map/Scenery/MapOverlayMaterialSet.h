#pragma once

#include <string>
#include <vector>

#include "Engine/Scene/SceneObject.h"

/// Adds the materials of a late sector to the map's overlay, which tints them like the rest of
/// their regions.
class MapOverlayMaterialSet : public Component {
  FIELDS(Component, entries)

 public:
  struct MaterialEntry {
    int regionId = 0;
    std::string material;
    RECORD(regionId, material)
  };

  void RegisterInMapBackgroundOverlay() const;

 private:
  std::vector<MaterialEntry> entries;
};
