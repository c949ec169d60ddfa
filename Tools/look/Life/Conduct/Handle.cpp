#include "Tools/look/Life/Conduct/Handle.h"

#include <optional>
#include <stdexcept>

#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Controls.h"
#include "Scripts/UI/Framework/InteractableUIElement.h"
#include "Tools/look/Sight.h"

namespace {

std::optional<Vector2> PointOf(const Sight& sight) {
  if (!sight.control || !sight.takesTouches || !sight.IsInView()) return {};
  if (!sight.control->IsInteractable()) return {};
  try {
    return Fingertip::Spot(sight.object).Pixels();
  } catch (const std::runtime_error&) {  // something lies over it
    return {};
  }
}

bool IsCalled(const SceneObject& object, std::string_view step) {
  if (object.Name() == step) return true;
  const Class* type = Class::Find(step);
  return type && object.FindComponent(*type);
}

}  // namespace

std::vector<Handle> Handle::All() {
  std::vector<Handle> handles;
  for (const Sight& sight : Sight::All()) {
    if (std::optional<Vector2> point = PointOf(sight)) handles.push_back({sight.object, *point});
  }
  return handles;
}

bool Handle::Is(std::string_view path) const {
  Ref<SceneObject> place = object;
  for (bool isControl = true; !path.empty(); isControl = false) {
    std::size_t slash = path.rfind('/');
    std::string_view step = path.substr(slash == path.npos ? 0 : slash + 1);
    while (place && !IsCalled(*place, step)) place = isControl ? nullptr : place->Parent();
    if (!place) return false;
    place = place->Parent();
    path = path.substr(0, slash == path.npos ? 0 : slash);
  }
  return true;
}

std::string Handle::Name() const {
  Ref<InteractableUIElement> holder = object->GetAbove<InteractableUIElement>();
  if (!holder || holder->Object() == object) return object->Name();
  return std::string(holder->GetClass().Name()) + "/" + object->Name();
}
