#include "Engine/Interface/ScaleFitter.h"

#include <algorithm>

#include "Engine/Data/Register.h"

REGISTER(ScaleFitter)

void ScaleFitter::Fit() {
  if (_centersWhenWide) Center();
  if (Object()->LocalScale() != _shown) _plain = Object()->LocalScale();
  _shown = _plain * Factor();
  if (Object()->LocalScale() != _shown) Object()->SetLocalScale(_shown);
}

void ScaleFitter::Center() {
  Ref<Rectangle> own = Get<Rectangle>();
  Ref<SceneObject> parent = Object()->Parent();
  Ref<Rectangle> around = parent ? parent->Get<Rectangle>() : nullptr;
  if (!own || !around) return;
  Vector2 place = own->AnchoredPosition();
  if (Distance(place, _shownPlace) > 0.01f) _plainPlace = place;
  bool isWide = around->Width() > around->Height();
  _shownPlace = isWide ? place + WayToCenter(*own, *around) : _plainPlace;
  if (Distance(place, _shownPlace) > 0.01f) own->SetAnchoredPosition(_shownPlace);
}

Vector2 ScaleFitter::WayToCenter(const Rectangle& own, const Rectangle& around) const {
  Rect area = own.Area(), room = around.Area();
  Vector2 low = area.Low() - Vector2{_margins.left, _margins.bottom};
  Vector2 high = area.High() + Vector2{_margins.right, _margins.top};
  float scale = std::min({1.f, room.width / (high.x - low.x), room.height / (high.y - low.y)});
  Vector2 wanted = room.Center() - (low + high) * (scale / 2);
  return wanted - Object()->LocalPosition().Flat();
}

float ScaleFitter::Factor() const {
  Ref<Rectangle> own = Get<Rectangle>();
  Ref<SceneObject> parent = Object()->Parent();
  Ref<Rectangle> around = parent ? parent->Get<Rectangle>() : nullptr;
  if (!own || !around) return 1;
  Rect area = own->Area(), room = around->Area();
  if (_mode == Mode::Cover) return std::max(room.width / area.width, room.height / area.height);
  // Each side has its own distance from the point about which the element scales.
  Vector3 place = Object()->LocalPosition();
  float fitting = std::min({_largest, (room.Right() - place.x) / (area.Right() + _margins.right),
                            (place.x - room.x) / (_margins.left - area.x),
                            (room.Top() - place.y) / (area.Top() + _margins.top),
                            (place.y - room.y) / (_margins.bottom - area.y)});
  return std::max(fitting, _smallest);
}
