#include "Engine/Interface/Elements.h"

#include <ranges>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/Parts.h"

namespace {

/// Visits elements in drawing order, so the last one found is on top.
class ElementSearch {
 public:
  ElementSearch(const Camera& camera, Vector2 screen) : _point(camera.ScreenToWorld(screen)) {}

  Graphic* Find(const Canvas& canvas) {
    Visit(*canvas.Object(), true, &canvas);
    return _found;
  }

 private:
  void Visit(const SceneObject& object, bool takesTouches, const Canvas* start = nullptr) {
    if (!object.IsActive() || object.IsMarked()) return;
    const Mask* mask = nullptr;
    Graphic* graphic = nullptr;
    for (Component* component : object.Components()) {
      if (!component->IsActive() || !component->GetLife()->Tests()) continue;
      InterfacePart part = PartOf(*component);
      if (part == InterfacePart::Canvas && component != start &&
          static_cast<Canvas*>(component)->HasOwnSorting())
        return;
      if (part == InterfacePart::CanvasGroup) {
        auto* group = static_cast<CanvasGroup*>(component);
        if (group->IsOnlyNearView() && !IsNear(object)) return;
        takesTouches = group->TakesTouches() && (takesTouches || group->IgnoresParents());
      }
      if (part == InterfacePart::Mask) mask = static_cast<Mask*>(component);
      if (part == InterfacePart::Graphic && static_cast<Graphic*>(component)->TakesTouches())
        graphic = static_cast<Graphic*>(component);
    }
    if (takesTouches && graphic) {
      auto* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
      if (rectangle && rectangle->Contains(_point)) _found = graphic;
    }
    if (mask && !mask->Area().Contains(object.ToLocal(_point).Flat())) return;
    for (const SceneObject* child : object.AllChildren()) Visit(*child, takesTouches);
  }

  /// An object that is only drawn near the view has no parts farther away than that.
  bool IsNear(const SceneObject& object) const {
    auto* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
    return !rectangle ||
           rectangle->Area().Grown(CanvasGroup::SeenAhead).Contains(object.ToLocal(_point).Flat());
  }

  const Vector3 _point;
  Graphic* _found = nullptr;
};

}  // namespace

Ref<Graphic> Elements::At(Vector2 screen) {
  for (const auto& [camera, renderer] : SceneDrawing::CanvasesInOrder() | std::views::reverse) {
    const auto* canvas = dynamic_cast<const Canvas*>(renderer.Get());
    if (!canvas || !(canvas->HasOwnSorting() || canvas->IsOutermost())) continue;
    if (Graphic* found = ElementSearch(*camera, screen).Find(*canvas)) return found;
  }
  return nullptr;
}

bool Elements::IsInteractable(const SceneObject& object) {
  for (const SceneObject* at = &object; at; at = at->Parent().IfAny()) {
    auto* group = FindPart<CanvasGroup>(*at, InterfacePart::CanvasGroup);
    if (group && group->IsActive()) {
      if (!group->IsInteractable()) return false;
      if (group->IgnoresParents()) return true;
    }
    auto* canvas = FindPart<Canvas>(*at, InterfacePart::Canvas);
    if (canvas && canvas->HasOwnSorting()) return true;
  }
  return true;
}

static const Camera* CameraOf(const SceneObject& element) {
  Ref<Canvas> canvas = Canvas::Of(element);
  return canvas && canvas->GetCamera() ? canvas->GetCamera().Get() : Camera::Main().OrNull();
}

Vector2 Elements::FromScreen(const SceneObject& element, Vector2 pixels) {
  const Camera* camera = CameraOf(element);
  return camera ? element.ToLocal(camera->ScreenToWorld(pixels)).Flat() : pixels;
}

Vector2 Elements::ToScreen(const SceneObject& element, Vector2 own) {
  const Camera* camera = CameraOf(element);
  return camera ? camera->WorldToScreen(element.ToWorld(own)) : own;
}
