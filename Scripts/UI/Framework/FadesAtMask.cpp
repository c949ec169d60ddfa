#include "Scripts/UI/Framework/FadesAtMask.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Rectangle.h"

REGISTER(FadesAtMask)

void FadesAtMask::LateTick() {
  auto group = Get<CanvasGroup>();
  auto mask = Object()->GetAbove<Mask>();
  if (!group || !mask) return;
  Rect window = mask->Area();
  float room = _distance;
  for (const Vector3& corner : Get<Rectangle>()->WorldCorners()) {
    float x = mask->Object()->ToLocal(corner).x;
    room = std::min({room, x - window.x, window.Right() - x});
  }
  group->SetAlpha(std::clamp(room / _distance, 0.f, 1.f));
  group->SetTakesTouches(room > 0);
}
