/*
 * Gives out pseudo-random numbers from one shared generator behind a mutex; the same seed and
 * order of draws give the same numbers.
 */
#include "Engine/Core/Chance.h"

#include <mutex>
#include <random>

#include "Engine/Core/Reset.h"

namespace Chance {
namespace {

std::mutex turn;
std::mt19937 generator(1);
std::int64_t draws = 0;
const Reset resetChance([] { Seed(1); });

/// 32 evenly spread bits.
std::uint64_t Next() {
  std::scoped_lock lock(turn);
  ++draws;
  return generator();
}

}  // namespace

void Seed(std::uint64_t seed) {
  std::scoped_lock lock(turn);
  generator.seed(static_cast<std::uint32_t>(seed));
  draws = 0;
}

std::int64_t Draws() {
  std::scoped_lock lock(turn);
  return draws;
}

int Range(int from, int to) {
  if (to <= from) return from;
  auto count = static_cast<std::uint64_t>(std::int64_t{to} - from);
  // With `from` 3 and `to` 7, `count` is 4, and a draw of 2^31 gives 2^33 >> 32 = 2, so the result
  // is 5. `to` itself is not reached.
  return static_cast<int>(from + static_cast<std::int64_t>(Next() * count >> 32));
}

float Range(float from, float to) {
  float value = from + (to - from) * Share();
  return value == to ? from : value;  // rounding can reach the end
}

// A float holds 24 bits exactly, so the share stays below 1.
float Share() { return static_cast<float>(Next() >> 8) / (1 << 24); }

}  // namespace Chance
