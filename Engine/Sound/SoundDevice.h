#pragma once

#include <cstdint>
#include <memory>
#include <span>

#include "Engine/Sound/SoundClip.h"

/// Where sounds go: the machine's output, or nowhere. The silent one keeps time, so that sounds end
/// when they should.
class SoundDevice {
 public:
  struct Voice {
    std::shared_ptr<const SoundClip> clip;
    float volume = 1, pitch = 1;
    bool loop = false;
    float start = 0;  ///< seconds into the clip
  };

  virtual ~SoundDevice() = default;
  /// Keeps samples for a clip, for as long as the answer lives. Any thread may ask.
  virtual std::shared_ptr<const void> Store(std::span<const std::int16_t> samples, int channels,
                                            int rate) = 0;
  /// A number for the voice; 0 when there is no room for another one.
  virtual int Start(const Voice& voice) = 0;
  virtual void Change(int voice, float volume, float pitch, bool loop) = 0;
  virtual void Pause(int voice, bool paused) = 0;
  virtual void Stop(int voice) = 0;
  virtual bool IsPlaying(int voice) = 0;  ///< also while it is paused
  virtual float Time(int voice) = 0;
  virtual void SetTime(int voice, float seconds) = 0;
  virtual void PauseAll(bool paused) = 0;
};

/// The silent one, after a log line, when the machine has no output.
std::unique_ptr<SoundDevice> OpenSoundDevice();
std::unique_ptr<SoundDevice> MakeSilentSoundDevice();
/// Whether nothing that it plays is heard: it needs no samples.
bool IsSilent(const SoundDevice& device);
