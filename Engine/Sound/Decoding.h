#pragma once

#include <memory>
#include <string>

struct SoundClip;

/// The sound in the bytes of an Ogg file, or none after a log line. Decoding takes long: what
/// nobody will hear gets no samples.
std::shared_ptr<const SoundClip> DecodeSound(std::string bytes, const std::string& key,
                                             bool isHeard);
