#pragma once

#include <memory>

#include "Engine/Content/Asset.h"
#include "Engine/Sound/SoundClip.h"

/// Replaces a recording, which may not have been built, by silence.
inline Asset<SoundClip> SilentClip(const char* key, float seconds) {
  auto clip = std::make_shared<SoundClip>();
  clip->name = key;
  clip->length = seconds;
  Assets::Put(typeid(SoundClip), key, clip);
  return Asset<SoundClip>(key);
}
