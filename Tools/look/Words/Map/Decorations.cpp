#include "Engine/Depth/IsoObject.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Interface/Rectangle.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Decorations/Selection/ItemSelectPopupController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tools/look/Visit.h"

namespace {

Ref<CustomPropGroup> FindSlot(Visit& visit, const std::string& name) {
  Ref<CustomPropGroup> slot;
  visit.Await([&] {
    for (const Ref<CustomPropGroup>& group : World::FindAll<CustomPropGroup>()) {
      if (group->PropName == name) slot = group;
    }
    return slot ? "" : "There is no decoration " + name;
  });
  return slot;
}

/// Upwards, in shares of the screen.
float HeightOf(const Vector3& corner, const Rectangle& screen) {
  const auto corners = screen.WorldCorners();
  return (corner.y - corners[0].y) / (corners[2].y - corners[0].y);
}

void AwaitClear(Visit& visit, const std::string& name) {
  Ref<CustomPropGroup> slot = FindSlot(visit, name);
  visit.Await([&]() -> std::string {
    for (const auto& popup : World::FindAll<ItemSelectPopupController>()) {
      float covered =
          HeightOf(popup->Label()->Get<Rectangle>()->WorldCorners()[2], *popup->Get<Rectangle>());
      Ref<Camera> camera = MapGeometryManager::Instance()->MapCamera()->Get<Camera>();
      for (const Ref<IsoObject>& place : slot->GetLocators(0)) {
        if (camera->WorldToViewport(place->Object()->Position()).y < covered)
          return name + " stands behind the sheet";
      }
    }
    return "";
  });
}

const Words decorationWords(
    "The map's decorations",
    {
        {"open looks SLOT", "as a hold on it does: open looks R1_Fountain",
         [](Visit& v, Arguments a) { FindSlot(v, a[0].text)->EnablePropSelection(false, -1); }},
        {"clear-of-sheet SLOT", "must come true while its looks are open",
         [](Visit& v, Arguments a) { AwaitClear(v, a[0].text); }},
        {"open new-looks SLOT", "as the reward of a quest",
         [](Visit& v, Arguments a) { FindSlot(v, a[0].text)->EnablePropSelection(true, -1); }},
    });

}  // namespace
