#pragma once

#include <cstdint>

/// Random numbers for looks, such as particles and idle moments, for some of the game's rules, and
/// for the seeds of the game's own random streams.
namespace Chance {

void Seed(std::uint64_t seed);
/// How many numbers were drawn since the last `Seed`.
std::int64_t Draws();
/// At least `from`, and less than `to`.
int Range(int from, int to);
float Range(float from, float to);
/// At least 0, and less than 1.
float Share();

}  // namespace Chance
