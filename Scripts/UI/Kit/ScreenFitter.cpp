#include "Scripts/UI/Kit/ScreenFitter.h"

#include <algorithm>
#include <cmath>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"

REGISTER(ScreenFitter)

void ScreenFitter::Fit() {
  Ref<Rectangle> own = Get<Rectangle>();
  Ref<SceneObject> parent = Object()->Parent();
  Ref<Rectangle> around = parent ? parent->Get<Rectangle>() : nullptr;
  if (!own || !around || around->Height() <= 0) return;
  Vector2 room = around->Size();
  float scale = std::min(1.f, room.x / own->Width());
  if (_leastHeight > 0) scale = std::min(scale, room.y / _leastHeight);
  if (Object()->LocalScale().x != scale) Object()->SetLocalScale({scale, scale, 1});
  if (std::abs(own->Height() - room.y / scale) > 0.5f) own->SetHeight(room.y / scale);
}
