#pragma once

#include <string>
#include <vector>

#include "Engine/Math/Color.h"
#include "Engine/Scene/SceneObject.h"

/// What moves over the land, such as birds and the shadows of clouds, and the tint of regions that
/// the player has not reached.
class MapBackgroundOverlay : public Component {
  FIELDS(Component, _overlays, _inactiveColor, _materialGroups)

 public:
  /// The materials with which a region's art is drawn, by name.
  struct RegionMaterialGroup {
    std::vector<std::string> materials;
    int regionID = 0;
    RECORD(materials, regionID)
  };

  void Refresh(int currentRegion, float time);
  void LoadOverlay(int idx, bool replaceActive);
  void RefreshMaterials(int currentRegion, float timer);
  /// Adds a material that arrives late, in its region's current colour. Materials of a region that
  /// is not listed keep their own.
  void AddMaterialAtRuntime(int regionId, const std::string& material);
  static void SetColor(const std::vector<std::string>& materials, const Color& color);

 protected:
  void OnCreated() override;

 private:
  RegionMaterialGroup* FindGroup(int regionId);

  std::vector<std::string> _overlays;  // templates, by region
  Color _inactiveColor;
  std::vector<RegionMaterialGroup> _materialGroups;
  std::vector<RegionMaterialGroup> _lateGroups;  // of regions that are not listed
  Ref<SceneObject> _activeOverlay;
};
