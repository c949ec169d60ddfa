#pragma once

#include <memory>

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
