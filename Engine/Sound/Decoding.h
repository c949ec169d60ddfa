#pragma once

#include <memory>
#include <string>

class SoundDevice;
struct SoundClip;

/// The sound in the bytes of an Ogg file, or none after a log line. Decoding takes long: without a
/// device that is to have the samples, only their length is taken.
std::shared_ptr<const SoundClip> DecodeSound(const std::string& bytes, const std::string& key,
                                             SoundDevice* device);
