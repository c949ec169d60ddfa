#pragma once

#include <span>
#include <vector>

#include "Engine/Math/Vector.h"

/// Where a thing's foot touches the ground, from left to right.
using FootLine = std::vector<Vector2>;

/// Decides which thing is in front of which.
namespace DepthOrder {

/// All distances from the viewer lie between these.
constexpr float Nearest = 1, Farthest = 39;

/// Compares the lines where both are, or at the ends that face each other.
bool IsBehind(std::span<const Vector2> a, std::span<const Vector2> b);
/// The lines' numbers, those farthest back first.
std::vector<int> Sort(const std::vector<FootLine>& lines);

/// Things that stand still, with their distances. Walkers get theirs among them.
class Standing {
 public:
  void Add(FootLine line, float distance);
  void KeepFirst(std::size_t count) { _things.resize(count); }
  /// The distance that puts a walker in front of all things behind it, and behind all that hide it.
  float DistanceOf(const FootLine& walker) const;

 private:
  struct Thing {
    FootLine line;
    float distance;
  };
  std::vector<Thing> _things;
};

}  // namespace DepthOrder
