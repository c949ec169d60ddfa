#include "Scripts/UI/Framework/PanelCorner.h"

#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Rectangle.h"

REGISTER(PanelCorner)

void PanelCorner::Hang() {
  constexpr float WidestWithinRibbon = 1100, Depth = 82;
  Ref<Rectangle> popup = Object()->Parent() ? Object()->Parent()->Get<Rectangle>() : nullptr;
  bool isLow = popup && popup->Width() > WidestWithinRibbon;
  if (std::exchange(_isLow, isLow) == isLow) return;
  Ref<Rectangle> own = Get<Rectangle>();
  own->SetAnchoredPosition(own->AnchoredPosition() + Vector2{0, isLow ? -Depth : Depth});
}
