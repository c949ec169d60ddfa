#include "Scripts/Map/Scenery/MapBackgroundOverlay.h"

#include <algorithm>
#include <set>

#include "Engine/Content/Template.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Material.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Content/ContentManager.h"

REGISTER(MapBackgroundOverlay)

namespace {

/// The material that all its users share.
std::shared_ptr<Material> SharedMaterial(const std::string& name) {
  return std::const_pointer_cast<Material>(Assets::Get<Material>(name));
}

}  // namespace

void MapBackgroundOverlay::OnCreated() {
  std::set<int> known;
  for (const RegionMaterialGroup& group : _materialGroups) {
    if (!known.insert(group.regionID).second)
      DebugLog::LogError(Format("Already registered MaterialGroup for region {0}", group.regionID));
  }
}

void MapBackgroundOverlay::Refresh(int currentRegion, float time) {
  LoadOverlay(std::clamp(currentRegion - 1, 0, static_cast<int>(_overlays.size()) - 1), false);
  RefreshMaterials(currentRegion, time);
}

void MapBackgroundOverlay::LoadOverlay(int idx, bool replaceActive) {
  if (_activeOverlay) _activeOverlay->Destroy();
  const std::string& key = _overlays[idx];
  Ref<ContentManager> content = ContentManager::Instance();
  bool isCollected = content && content->ContainsItemId(key);
  Asset<Template> overlay = isCollected ? content->GetAsset(key) : Asset<Template>(key);
  _activeOverlay = overlay ? Templates::Make(overlay, Object()) : nullptr;
}

void MapBackgroundOverlay::RefreshMaterials(int currentRegion, float timer) {
  for (const RegionMaterialGroup& group : _materialGroups)
    SetColor(group.materials, group.regionID > currentRegion ? _inactiveColor : Color());
}

MapBackgroundOverlay::RegionMaterialGroup* MapBackgroundOverlay::FindGroup(int regionId) {
  for (std::vector<RegionMaterialGroup>* groups : {&_materialGroups, &_lateGroups}) {
    auto found = std::ranges::find(*groups, regionId, &RegionMaterialGroup::regionID);
    if (found != groups->end()) return &*found;
  }
  return nullptr;
}

void MapBackgroundOverlay::AddMaterialAtRuntime(int regionId, const std::string& material) {
  RegionMaterialGroup* group = FindGroup(regionId);
  if (!group) return _lateGroups.push_back({{material}, regionId});
  if (std::ranges::find(group->materials, material) != group->materials.end()) return;
  auto first = group->materials.empty() ? nullptr : SharedMaterial(group->materials.front());
  group->materials.push_back(material);
  if (first) SetColor({material}, first->upper);
}

void MapBackgroundOverlay::SetColor(const std::vector<std::string>& materials, const Color& color) {
  for (const std::string& name : materials) {
    if (auto material = SharedMaterial(name)) material->upper = material->lower = color;
  }
}
