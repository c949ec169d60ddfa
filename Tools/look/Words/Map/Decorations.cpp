#include "Engine/Drawing/Camera.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Map/Camera/MapCamera.h"
#include "Scripts/Map/Decorations/Arrivals/Shape.h"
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

/// The popup's upper edge, as a share of the screen's height.
float TopOfSheet(const ItemSelectPopupController& popup) {
  const SceneObject& label = *popup.Label();
  const auto corners = label.Get<Rectangle>()->WorldCorners();
  return Canvas::Of(label)->GetCamera()->WorldToViewport(corners[2]).y;
}

void AwaitClear(Visit& visit, const std::string& name) {
  Ref<CustomPropGroup> slot = FindSlot(visit, name);
  visit.Await([&]() -> std::string {
    Ref<ItemSelectPopupController> popup = World::FindAny<ItemSelectPopupController>();
    if (!popup || !popup->Label()->IsOn()) return "No look of " + name + " is chosen";
    Ref<Camera> camera = MapGeometryManager::Instance()->MapCamera()->Get<Camera>();
    const Rect seen = Shape::Of(*slot->Object());
    if (camera->WorldToViewport(seen.Low()).y < TopOfSheet(*popup))
      return name + " stands behind the sheet";
    const Rect view = camera->View();
    const bool isWhole = seen.x > view.x && seen.Right() < view.Right() && seen.Top() < view.Top();
    return isWhole ? "" : name + " is cut off";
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
