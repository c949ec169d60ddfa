#pragma once

#include <span>
#include <vector>

#include "Engine/Math/Vector.h"

/// Where a thing's foot touches the ground, from left to right.
using FootLine = std::vector<Vector2>;

/// Tells who stands before whom.
namespace DepthOrder {

/// The distances from the viewer between which all have theirs.
constexpr float Nearest = 1, Farthest = 39;

/// Compared where both are, or at the ends that face each other.
bool IsBehind(std::span<const Vector2> a, std::span<const Vector2> b);
/// The lines' numbers, those farthest back first.
std::vector<int> Sort(const std::vector<FootLine>& lines);

/// Still things with their distances, among which others find theirs.
class Standing {
 public:
  void Add(FootLine line, float distance);
  void KeepFirst(std::size_t count) { _things.resize(count); }
  /// In front of all that it stands before, and behind all that hide it.
  float DistanceOf(const FootLine& walker) const;

 private:
  struct Thing {
    FootLine line;
    float distance;
  };
  std::vector<Thing> _things;
};

}  // namespace DepthOrder
