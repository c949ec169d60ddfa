#pragma once

#include <cstdint>

/// When something was last done, for those who wait until it may be done again: the stored moment,
/// or 0, as if it had never been done, while that lies in the future. Then the clock has stood
/// ahead, and they would wait for a date that may be years off. Not for moments at which something
/// ends.
constexpr std::int64_t LastDone(std::int64_t stored, std::int64_t now) {
  constexpr std::int64_t Grace = 60'000;  // no two clocks agree to the second
  return stored > now + Grace ? 0 : stored;
}
