#pragma once

#include <cstdint>

/// Returns when something was last done, for code that waits until it may be done again. 0 if
/// `stored` is in the future: the clock was wrong then, and the wait could take years. Not for
/// moments at which something ends.
constexpr std::int64_t LastDone(std::int64_t stored, std::int64_t now) {
  constexpr std::int64_t Grace = 60'000;  // no two clocks agree to the second
  return stored > now + Grace ? 0 : stored;
}
