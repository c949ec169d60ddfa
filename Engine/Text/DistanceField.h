#pragma once

#include <cstdint>
#include <vector>

#include "Engine/Math/Vector.h"

/// A closed line. A point is ink if such lines run around it, in either direction.
using Contour = std::vector<Vector2>;

/// How far each pixel lies from the edge of some ink: 255 deep inside, 0 far outside, half-way on
/// the edge itself. Letters drawn from this stay sharp at any size, and get outlines and soft
/// shadows at no cost.
struct DistanceField {
  int width = 0, height = 0;
  int left = 0, bottom = 0;          ///< where the lower left pixel's corner lies
  std::vector<std::uint8_t> pixels;  ///< rows from the top
};

/// Reaches `spread` pixels to both sides of the edge. Empty when there is no ink.
DistanceField MakeDistanceField(const std::vector<Contour>& contours, int spread);
