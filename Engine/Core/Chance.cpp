#include "Engine/Core/Chance.h"

#include <atomic>

#include "Engine/Core/Reset.h"

namespace Chance {
namespace {

constinit std::atomic<std::uint64_t> state = 1;
const Reset reset([] { state = 1; });

/// 32 evenly spread bits.
std::uint64_t Next() {
  constexpr std::uint64_t kStep = 0x9E3779B97F4A7C15;
  std::uint64_t bits = state.fetch_add(kStep, std::memory_order_relaxed) + kStep;
  bits = (bits ^ bits >> 30) * 0xBF58476D1CE4E5B9;
  bits = (bits ^ bits >> 27) * 0x94D049BB133111EB;
  return (bits ^ bits >> 31) >> 32;
}

}  // namespace

void Seed(std::uint64_t seed) { state = seed; }

int Range(int from, int to) {
  if (to <= from) return from;
  auto count = static_cast<std::uint64_t>(std::int64_t{to} - from);
  return static_cast<int>(from + static_cast<std::int64_t>(Next() * count >> 32));
}

float Range(float from, float to) {
  float value = from + (to - from) * Share();
  return value == to ? from : value;  // rounding can reach the end
}

float Share() { return static_cast<float>(Next() >> 8) / (1 << 24); }

}  // namespace Chance
