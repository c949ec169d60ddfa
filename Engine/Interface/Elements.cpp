#include "Engine/Interface/Elements.h"

#include <cmath>
#include <ranges>
#include <utility>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Parts.h"

namespace {

/// The width of a fingertip in units of the canvas: 7 mm on a phone.
constexpr float WidthOfFinger = 112;

/// Visits elements in drawing order, so the last one found is on top.
class ElementSearch {
 public:
  ElementSearch(const Camera& camera, Vector2 screen) : _point(camera.ScreenToWorld(screen)) {}

  void Visit(const Canvas& canvas) {
    _unit = canvas.Outermost().Object()->Scale().x;
    Visit(*canvas.Object(), true, &canvas);
  }

  Graphic* Found() const { return _found; }
  /// The nearest control that takes touches beside it, unless something is drawn over it there.
  Graphic* Near() const { return _near; }

 private:
  void Visit(const SceneObject& object, bool takesTouches, const Canvas* start = nullptr) {
    if (!object.IsActive() || object.IsMarked()) return;
    const Mask* mask = nullptr;
    const Control* control = nullptr;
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
      if (part == InterfacePart::Control) control = static_cast<Control*>(component);
      if (part == InterfacePart::Graphic && static_cast<Graphic*>(component)->TakesTouches())
        graphic = static_cast<Graphic*>(component);
    }
    if (takesTouches && graphic) {
      auto* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
      if (rectangle && rectangle->Contains(_point)) {
        _found = graphic;
        _near = nullptr;
      } else if (rectangle && control && control->TakesNearTouches()) {
        LookBeside(*graphic, *rectangle);
      }
    }
    if (mask && !mask->Area().Contains(object.ToLocal(_point).Flat())) return;
    const Mask* outer = std::exchange(_mask, mask ? mask : _mask);
    for (const SceneObject* child : object.AllChildren()) Visit(*child, takesTouches);
    _mask = outer;
  }

  void LookBeside(Graphic& graphic, const Rectangle& rectangle) {
    const SceneObject& object = *graphic.Object();
    const float scale = object.Scale().x / _unit;
    if (!(scale > 0)) return;  // it has shrunk to nothing
    const Rect area = rectangle.Area();
    const Vector2 point = object.ToLocal(_point).Flat();
    const Vector2 nearest{std::max(area.x, std::min(point.x, area.Right())),
                          std::max(area.y, std::min(point.y, area.Top()))};
    const Vector2 way =
        Vector2{std::abs(point.x - nearest.x), std::abs(point.y - nearest.y)} * scale;
    auto isInReach = [&](float distance, float size) {
      return distance <= 0 || distance <= (WidthOfFinger - size * scale) / 2;
    };
    const float farther = std::max(way.x, way.y);
    if (!isInReach(way.x, area.width) || !isInReach(way.y, area.height) ||
        (_near && _wayToNear < farther) || IsCutAway(object.ToWorld(nearest)))
      return;
    _near = &graphic;
    _wayToNear = farther;
  }

  bool IsCutAway(Vector3 point) const {
    return _mask && !_mask->Area().Contains(_mask->Object()->ToLocal(point).Flat());
  }

  /// An object that is only drawn near the view has no parts farther away than that.
  bool IsNear(const SceneObject& object) const {
    auto* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
    return !rectangle ||
           rectangle->Area().Grown(CanvasGroup::SeenAhead).Contains(object.ToLocal(_point).Flat());
  }

  const Vector3 _point;
  float _unit = 1;              // of the canvas, in the world
  const Mask* _mask = nullptr;  // the nearest above what is visited
  Graphic *_found = nullptr, *_near = nullptr;
  float _wayToNear = 0;
};

/// Whether `found` belongs to a target of which `near` is no part.
bool IsTaken(const Graphic& found, const Graphic& near) {
  for (Ref<SceneObject> at = found.Object(); at; at = at->Parent()) {
    if (at->As<TouchTarget>()) return !near.Object()->IsBelow(*at);
  }
  return false;
}

}  // namespace

Ref<Graphic> Elements::At(Vector2 screen) {
  Graphic* near = nullptr;
  for (const auto& [camera, renderer] : SceneDrawing::CanvasesInOrder() | std::views::reverse) {
    const auto* canvas = dynamic_cast<const Canvas*>(renderer.Get());
    if (!canvas || !(canvas->HasOwnSorting() || canvas->IsOutermost())) continue;
    ElementSearch search(*camera, screen);
    search.Visit(*canvas);
    if (!near) near = search.Near();
    if (Graphic* found = search.Found()) return near && !IsTaken(*found, *near) ? near : found;
  }
  return near;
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
