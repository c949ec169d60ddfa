#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A sound that is ready to play. An asset: `Asset<SoundClip>("button")`. It may have several
/// takes, so that a sound that is often heard is never the same twice in a row.
struct SoundClip {
  struct Take {
    float length = 0;  ///< in seconds
    int channels = 1, rate = 0;
    std::vector<std::int16_t> samples;  ///< none of a long one, which is read while it plays
  };

  float LengthOf(int take) const {
    return takes.empty() ? length : takes[static_cast<std::size_t>(take)].length;
  }

  std::string name;
  float length = 0;  ///< in seconds, of its longest take
  std::vector<Take> takes;
  bool climbs = false;  ///< each take is higher than the last; after a pause, a low one comes
  std::shared_ptr<const std::string> file;  ///< from which long takes are read
};
