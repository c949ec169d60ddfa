#pragma once

#include <functional>
#include <memory>

#include "Engine/Sound/SoundClip.h"

/// Where sounds go: the machine's output, or nowhere. The silent one keeps time, so that sounds end
/// when they should.
class SoundDevice {
 public:
  struct Voice {
    std::shared_ptr<const SoundClip> clip;
    int take = 0;
    float volume = 1, pitch = 1;
    bool loop = false;
    float start = 0;  ///< seconds into the take
  };

  virtual ~SoundDevice() = default;
  /// Returns the voice's number; 0 if there is no room for another one.
  virtual int Start(const Voice& voice) = 0;
  virtual void Change(int voice, float volume, float pitch, bool loop) = 0;
  virtual void Pause(int voice, bool paused) = 0;
  virtual void Stop(int voice) = 0;
  virtual bool IsPlaying(int voice) = 0;  ///< also while it is paused
  virtual float Time(int voice) = 0;
  virtual void SetTime(int voice, float seconds) = 0;
  virtual void PauseAll(bool paused) = 0;
  /// Called when all has been paused for a while. The output need not mix silence until it plays
  /// again.
  virtual void Rest() {}
  /// Called once a frame.
  virtual void Update() {}
  /// Whether the output is gone for good.
  virtual bool IsLost() const { return false; }
  /// Whether nothing is heard, so that no samples are needed.
  virtual bool IsSilent() const { return false; }
};

/// The machine's output. If it has none, this is logged, and one that comes later is used.
std::unique_ptr<SoundDevice> OpenSoundDevice();
std::unique_ptr<SoundDevice> MakeSilentSoundDevice();

/// Opens an output. Returns null if the machine has none now.
using OutputOpener = std::function<std::unique_ptr<SoundDevice>()>;
/// Plays through `output` and, when that is lost, through the next one that can be opened. Until
/// then, sounds continue in silence.
std::unique_ptr<SoundDevice> MakeSteadySoundDevice(std::unique_ptr<SoundDevice> output,
                                                   OutputOpener open);
