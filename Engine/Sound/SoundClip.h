#pragma once

#include <cstdint>
#include <string>
#include <vector>

/// A sound in memory, ready to play. An asset: `Asset<SoundClip>("button")`.
struct SoundClip {
  std::string name;
  int rate = 0, channels = 0;
  std::vector<std::int16_t> samples;

  float Length() const {
    return rate && channels
               ? static_cast<float>(samples.size()) / static_cast<float>(channels * rate)
               : 0;
  }
};
