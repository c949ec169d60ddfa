#pragma once

#include <memory>
#include <string>

struct SoundClip;

/// Decodes the bytes of an Ogg file. Null, after a log line, if they cannot be read. The clip only
/// gets samples if `isHeard`, because decoding takes long.
std::shared_ptr<const SoundClip> DecodeSound(std::string bytes, const std::string& key,
                                             bool isHeard);
