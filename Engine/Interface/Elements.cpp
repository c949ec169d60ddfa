#include "Engine/Interface/Elements.h"

#include <algorithm>
#include <cmath>
#include <optional>
#include <ranges>
#include <vector>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Parts.h"

namespace {

/// The width of a fingertip in units of the canvas: 7 mm on a phone.
constexpr float WidthOfFinger = 112;

/// A finger beside a control.
struct NearTouch {
  Ref<Graphic> control;
  Vector2 edge;   ///< the nearest point of the control, in pixels
  float way = 0;  ///< to there, in units of the canvas
};

/// None if a finger at `point`, in the control's own points, is too far away to mean the control.
/// `unit` is the scale of the canvas.
std::optional<NearTouch> TouchBeside(const Rectangle& control, Vector2 point, float unit) {
  const SceneObject& object = *control.Object();
  const float scale = std::abs(object.Scale().x) / unit;
  const Rect area = control.Area();
  if (!(scale * std::min(area.width, area.height) > 0)) return {};  // it has shrunk to nothing
  const Vector2 edge{std::clamp(point.x, area.x, area.Right()),
                     std::clamp(point.y, area.y, area.Top())};
  const float across = std::abs(point.x - edge.x) * scale;
  const float upright = std::abs(point.y - edge.y) * scale;
  auto isInReach = [&](float way, float size) {
    return way <= std::max((WidthOfFinger - size * scale) / 2, 0.f);
  };
  if (!isInReach(across, area.width) || !isInReach(upright, area.height)) return {};
  const Vector2 inwards = Lerp(edge, area.Center(), 0.01f);  // no rounding may move it outside
  return NearTouch{.edge = Elements::ToScreen(object, inwards), .way = std::max(across, upright)};
}

float UnitOf(const Canvas& canvas) { return canvas.Outermost().Object()->Scale().x; }

/// Visits elements in drawing order, so the last one found is on top.
class ElementSearch {
 public:
  /// Also notes in `beside` the controls that take touches beside them, unless it is null.
  ElementSearch(const Camera& camera, Vector2 screen, std::vector<NearTouch>* beside)
      : _point(camera.ScreenToWorld(screen)), _beside(beside) {}

  Graphic* Find(const Canvas& canvas) {
    if (_beside) _unit = UnitOf(canvas);
    Visit(*canvas.Object(), true, &canvas);
    return _found;
  }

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
      if (rectangle && rectangle->Contains(_point))
        _found = graphic;
      else if (rectangle && _beside && control && control->TakesNearTouches())
        LookBeside(*graphic, *rectangle);
    }
    if (mask && !mask->Area().Contains(object.ToLocal(_point).Flat())) return;
    for (const SceneObject* child : object.AllChildren()) Visit(*child, takesTouches);
  }

  void LookBeside(Graphic& graphic, const Rectangle& control) {
    auto touch = TouchBeside(control, control.Object()->ToLocal(_point).Flat(), _unit);
    if (!touch) return;
    touch->control = &graphic;
    _beside->push_back(*touch);
  }

  /// An object that is only drawn near the view has no parts farther away than that.
  bool IsNear(const SceneObject& object) const {
    auto* rectangle = FindPart<Rectangle>(object, InterfacePart::Rectangle);
    return !rectangle ||
           rectangle->Area().Grown(CanvasGroup::SeenAhead).Contains(object.ToLocal(_point).Flat());
  }

  const Vector3 _point;
  std::vector<NearTouch>* _beside;
  float _unit = 1;  // of the canvas, in the world
  Graphic* _found = nullptr;
};

Graphic* TopmostAt(Vector2 screen, std::vector<NearTouch>* beside = nullptr) {
  for (const auto& [camera, renderer] : SceneDrawing::CanvasesInOrder() | std::views::reverse) {
    const auto* canvas = dynamic_cast<const Canvas*>(renderer.Get());
    if (!canvas || !(canvas->HasOwnSorting() || canvas->IsOutermost())) continue;
    if (Graphic* found = ElementSearch(*camera, screen, beside).Find(*canvas)) return found;
  }
  return nullptr;
}

/// The object that is told of touches on an element. May be none.
Ref<SceneObject> TargetOf(const Graphic* element) {
  Ref<SceneObject> at = element ? element->Object() : nullptr;
  while (at && !at->As<TouchTarget>()) at = at->Parent();
  return at;
}

}  // namespace

Ref<Graphic> Elements::At(Vector2 screen) {
  std::vector<NearTouch> beside;
  Graphic* found = TopmostAt(screen, &beside);
  if (beside.empty()) return found;
  const Ref<SceneObject> target = TargetOf(found);
  std::ranges::stable_sort(beside, {}, &NearTouch::way);
  for (const NearTouch& touch : beside) {
    const Ref<SceneObject> control = touch.control->Object();
    const bool isTaken = target && !control->IsBelow(*target);
    // What covers the control's edge also covers what is beside it.
    if (!isTaken && TargetOf(TopmostAt(touch.edge)) == control) return touch.control;
  }
  return found;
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

bool Elements::IsMeant(const SceneObject& element, Vector2 screen) {
  const auto* rectangle = FindPart<Rectangle>(element, InterfacePart::Rectangle);
  const Vector2 point = FromScreen(element, screen);
  if (rectangle->Area().Contains(point)) return true;
  const auto* control = FindPart<Control>(element, InterfacePart::Control);
  return control && control->TakesNearTouches() &&
         TouchBeside(*rectangle, point, UnitOf(*Canvas::Of(element)));
}
