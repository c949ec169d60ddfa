#include "Scripts/UI/Lists/ListOnlookers.h"

#include <algorithm>
#include <utility>

#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Time/Clock.h"

REGISTER(ListOnlookers)

void ListOnlookers::LateTick() {
  constexpr double SecondsToCome = 0.2;
  constexpr float Speed = 10;  // shares in a second
  if (std::exchange(_size, _window->Size()) != _window->Size()) _cameAt = Clock::Now();
  const bool haveJustCome = Clock::Now() - _cameAt < SecondsToCome;
  Fit(haveJustCome ? 1 : std::min(Speed * Clock::Delta(), 1.0f));
}

void ListOnlookers::Fit(float share) {
  constexpr float SmallestScale = 0.6f;
  float room = _window->Height() - _rows->Height();
  float scale = _sizeBeside > 0 ? _sizeBeside : std::min(room / Get<Rectangle>()->Height(), 1.f);
  bool isEmpty = _rows->Height() < 1 && !_keepCompany;
  bool isTaken = _instead && _instead->IsActive();
  const bool areGone = isEmpty || isTaken || scale < SmallestScale;
  const float alpha = Get<CanvasGroup>()->Alpha(), size = Object()->LocalScale().x;
  Get<CanvasGroup>()->SetAlpha(alpha + ((areGone ? 0.0f : 1.0f) - alpha) * share);
  if (areGone) return;
  if (alpha > 0.01f) scale = size + (scale - size) * share;  // hidden ones change at once
  Object()->SetLocalScale({scale, scale, 1});
}
