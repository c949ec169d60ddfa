#include "Engine/Input/PointedTargets.h"

#include "Engine/Interface/Elements.h"
#include "Engine/Scene/HookCall.h"

namespace {

bool HasTarget(const SceneObject& object) {
  for (Component* component : object.Components()) {
    if (component->IsActive() && dynamic_cast<MouseTarget*>(component)) return true;
  }
  return false;
}

/// The nearest object at a point that has mouse targets.
Ref<SceneObject> TargetAt(Vector2 point) {
  Ref<Graphic> element = Elements::At(point);
  Ref<SceneObject> at = element ? element->Object() : nullptr;
  while (at && !HasTarget(*at)) at = at->Parent();
  return at;
}

void Tell(const Ref<SceneObject>& object, const char* name, void (MouseTarget::*call)()) {
  if (!object) return;
  for (Component* component : std::vector(object->Components())) {
    auto* target = dynamic_cast<MouseTarget*>(component);
    if (target && component->IsActive()) CallHook(*component, name, [&] { (target->*call)(); });
  }
}

}  // namespace

void PointedTargets::MoveTo(std::optional<Vector2> point) {
  _point = point;
  Ref<SceneObject> now = point ? TargetAt(*point) : nullptr;
  if (now == _pointed) return;
  Tell(std::exchange(_pointed, now), "OnPointerLeave", &MouseTarget::OnPointerLeave);
  Tell(now, "OnPointerEnter", &MouseTarget::OnPointerEnter);
}

void PointedTargets::Refresh() {
  if (_point && !(_pointed && _pointed->IsActive())) MoveTo(_point);
}

void PointedTargets::Press(const std::string& button, Vector2 point) {
  _pressed[button] = TargetAt(point);
}

void PointedTargets::Release(const std::string& button, Vector2 point) {
  Ref<SceneObject> pressed = std::exchange(_pressed[button], nullptr);
  if (!pressed || TargetAt(point) != pressed) return;
  if (button == Mouse::RightButton)
    Tell(pressed, "OnRightClick", &MouseTarget::OnRightClick);
  else
    Tell(pressed, "OnMiddleClick", &MouseTarget::OnMiddleClick);
}
