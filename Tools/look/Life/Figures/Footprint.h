#pragma once

#include <array>
#include <ostream>
#include <string>
#include <vector>

/// What the game keeps on the device and in memory, measured once a week: it must not grow for
/// ever.
class Footprint {
 public:
  /// Call it between sittings. Returns what has grown too large.
  std::vector<std::string> Measure();
  void WriteTo(std::ostream& text) const;

 private:
  static constexpr int Parts = 4;
  struct Week {
    std::string when;
    std::array<int, Parts> kilobytes{};
  };

  std::vector<Week> _weeks;
  double _nextDay = 0;
};
