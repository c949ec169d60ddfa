#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

/// A sound that is ready to play. An asset: `Asset<SoundClip>("button")`. It may have several
/// takes: what is heard often then never sounds the same twice in a row.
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
  bool climbs =
      false;  ///< each take lies above the one before; after a pause one of the lower ones comes
  std::shared_ptr<const std::string> file;  ///< from which long takes are read
};
