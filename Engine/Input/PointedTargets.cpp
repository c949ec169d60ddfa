#include "Engine/Input/PointedTargets.h"

#include <algorithm>

#include "Engine/Scene/HookCall.h"

namespace {

using Targets = std::vector<TouchedTargets::Target>;

Targets At(Vector2 point) { return TouchedTargets::Nearest(TouchedTargets::Under(point)); }

Ref<SceneObject> ObjectOf(const Targets& targets) {
  return targets.empty() || !targets[0].component ? nullptr : targets[0].component->Object();
}

}  // namespace

void PointedTargets::Tell(const Targets& targets, const char* name, void (TouchTarget::*call)()) {
  for (const auto& [component, target] : targets) {
    if (component && component->IsActive()) CallHook(*component, name, [&] { (target->*call)(); });
  }
}

void PointedTargets::MoveTo(std::optional<Vector2> point) {
  _point = point;
  Targets now = point ? At(*point) : Targets();
  if (ObjectOf(now) == ObjectOf(_pointed)) return;
  Tell(std::exchange(_pointed, now), "OnPointerLeave", &TouchTarget::OnPointerLeave);
  Tell(now, "OnPointerEnter", &TouchTarget::OnPointerEnter);
}

void PointedTargets::Refresh() {
  if (std::ranges::any_of(_pointed, [](const TouchedTargets::Target& one) {
        return !one.component || !one.component->IsActive();
      }))
    MoveTo(_point);
}

void PointedTargets::Press(const std::string& button, Vector2 point) {
  _pressed[button] = ObjectOf(At(point));
}

void PointedTargets::Release(const std::string& button, Vector2 point) {
  Ref<SceneObject> pressed = std::exchange(_pressed[button], nullptr);
  Targets now = At(point);
  if (!pressed || ObjectOf(now) != pressed) return;
  if (button == "Right Button")
    Tell(now, "OnRightClick", &TouchTarget::OnRightClick);
  else
    Tell(now, "OnMiddleClick", &TouchTarget::OnMiddleClick);
}
