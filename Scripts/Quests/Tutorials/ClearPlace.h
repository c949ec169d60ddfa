#pragma once

#include <vector>

#include "Engine/Math/Rect.h"

/// A box that is to be seen together with other things on one screen.
struct BoxToPlace {
  Vector2 size, wanted;  ///< where its middle is wanted
  Rect screen;
  std::vector<Rect> others;

  /// The nearest place for its middle at which it covers nothing of the others; on a crowded
  /// screen, the one at which it covers least.
  Vector2 FindClearPlace() const;
  /// How much of the others it covers, with its middle there.
  float CoveredAt(Vector2 middle) const;
};
