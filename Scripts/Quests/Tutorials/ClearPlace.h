#pragma once

#include <vector>

#include "Engine/Math/Rect.h"

/// A box that must not cover other things on the screen.
struct BoxToPlace {
  Vector2 size, wanted;  ///< where its middle is wanted
  Rect screen;
  std::vector<Rect> others;

  /// The middle nearest to `wanted` at which the box covers none of `others` or, on a crowded
  /// screen, the least.
  Vector2 FindClearPlace() const;
  /// The area of `others` that the box covers there.
  float CoveredAt(Vector2 middle) const;
};
