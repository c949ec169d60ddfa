#pragma once

#include <algorithm>

#include "Engine/Math/Vector.h"

/// An upright rectangle: its lower left corner and its size.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  friend constexpr bool operator==(const Rect&, const Rect&) = default;

  static constexpr Rect Between(Vector2 low, Vector2 high) {
    return {low.x, low.y, high.x - low.x, high.y - low.y};
  }

  constexpr float Right() const { return x + width; }
  constexpr float Top() const { return y + height; }
  constexpr Vector2 Low() const { return {x, y}; }
  constexpr Vector2 High() const { return {x + width, y + height}; }
  constexpr Vector2 Size() const { return {width, height}; }
  constexpr Vector2 Center() const { return {x + width / 2, y + height / 2}; }
  constexpr bool Contains(Vector2 p) const {
    return p.x >= x && p.y >= y && p.x < Right() && p.y < Top();
  }
  constexpr bool Overlaps(const Rect& r) const {
    return x < r.Right() && r.x < Right() && y < r.Top() && r.y < Top();
  }
  constexpr Rect Grown(float by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
  /// The largest centred rectangle inside this one that has the proportions of `size`.
  constexpr Rect Fitted(Vector2 size) const {
    size *= std::min(width / size.x, height / size.y);
    return {x + (width - size.x) / 2, y + (height - size.y) / 2, size.x, size.y};
  }
  constexpr Rect Common(const Rect& r) const {
    Vector2 low{std::max(x, r.x), std::max(y, r.y)};
    Vector2 high{std::min(Right(), r.Right()), std::min(Top(), r.Top())};
    return Between(low, {std::max(low.x, high.x), std::max(low.y, high.y)});
  }
};

/// Distances from the four sides: margins, paddings, nine-slice insets, safe areas.
struct Insets {
  float left = 0, bottom = 0, right = 0, top = 0;

  friend constexpr bool operator==(const Insets&, const Insets&) = default;
};
