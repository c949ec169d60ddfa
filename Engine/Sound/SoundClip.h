#pragma once

#include <memory>
#include <string>

/// A sound that is ready to play. An asset: `Asset<SoundClip>("button")`.
struct SoundClip {
  std::string name;
  float length = 0;                    ///< in seconds
  std::shared_ptr<const void> stored;  ///< what the sound device has made of its samples
};
