#include "Scripts/UI/Lists/ListOnlookers.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"

REGISTER(ListOnlookers)

void ListOnlookers::Fit() {
  constexpr float SmallestScale = 0.6f;
  float room = _window->Height() - _rows->Height();
  float scale = _sizeBeside > 0 ? _sizeBeside : std::min(room / Get<Rectangle>()->Height(), 1.f);
  bool isEmpty = _rows->Height() < 1;
  bool isTaken = _instead && _instead->IsActive();
  Get<CanvasGroup>()->SetAlpha(isEmpty || isTaken || scale < SmallestScale ? 0 : 1);
  Object()->SetLocalScale({scale, scale, 1});
}
