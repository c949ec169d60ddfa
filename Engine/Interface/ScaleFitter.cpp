#include "Engine/Interface/ScaleFitter.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(ScaleFitter)

void ScaleFitter::Fit() {
  if (Object()->LocalScale() != _shown) _plain = Object()->LocalScale();
  _shown = _plain * Factor();
  if (Object()->LocalScale() != _shown) Object()->SetLocalScale(_shown);
}

float ScaleFitter::Factor() const {
  Ref<Rectangle> own = Get<Rectangle>();
  Ref<SceneObject> parent = Object()->Parent();
  Ref<Rectangle> around = parent ? parent->Get<Rectangle>() : nullptr;
  if (!own || !around) return 1;
  Rect area = own->Area(), room = around->Area();
  if (_mode == Mode::Cover) return std::max(room.width / area.width, room.height / area.height);
  // Each side has its own way to go from where the element is held.
  Vector3 place = Object()->LocalPosition();
  return std::min({1.f, (room.Right() - place.x) / (area.Right() + _margins.right),
                   (place.x - room.x) / (_margins.left - area.x),
                   (room.Top() - place.y) / (area.Top() + _margins.top),
                   (place.y - room.y) / (_margins.bottom - area.y)});
}
