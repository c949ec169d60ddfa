#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"

/// A sound in memory, ready to play.
struct SoundClip {
  std::string name;
  int rate = 0, channels = 0;
  std::vector<std::int16_t> samples;

  float Length() const {
    return rate ? static_cast<float>(samples.size()) / static_cast<float>(channels * rate) : 0;
  }
};

/// Plays one sound at a time.
class SoundSource : public Component {
  FIELDS(Component, _clip, _group, _volume, _pitch, _loop, _playsOnStart)

 public:
  const Asset<SoundClip>& GetClip() const { return _clip; }
  void SetClip(const Asset<SoundClip>& clip);
  float Volume() const { return _volume; }
  void SetVolume(float volume);
  void SetPitch(float pitch);
  bool Loops() const { return _loop; }
  void SetLoop(bool loop);
  void SetGroup(std::string_view group);

  /// Counts as playing from now on, also while it waits for its delay.
  void Play(float delay = 0);
  void Stop();
  void Pause();
  void Resume();
  bool IsPlaying() const;
  float Time() const;
  void SetTime(float seconds);

 protected:
  void OnStarted() override;
  void OnDeactivated() override;

 private:
  Asset<SoundClip> _clip;
  std::string _group = "Effects";
  float _volume = 1, _pitch = 1;
  bool _loop = false, _playsOnStart = false;
  int _voice = 0;
};

/// The mixer: groups with a volume in decibels, and snapshots that move several volumes over a
/// time. Both stand in Content/Data/Mixer.json.
namespace Mixer {

void SetVolume(std::string_view group, float decibels);
float Volume(std::string_view group);
void MoveTo(std::string_view snapshot, float seconds);

}  // namespace Mixer

/// Where sounds go: the machine's output, or nowhere. The silent one keeps time, so that sounds end
/// when they should.
class SoundDevice {
 public:
  struct Voice {
    std::shared_ptr<const SoundClip> clip;
    float volume = 1, pitch = 1;
    bool loop = false;
  };
  virtual ~SoundDevice() = default;
  /// A number for the voice; 0 when it cannot be played.
  virtual int Start(const Voice& voice) = 0;
  virtual void Change(int voice, float volume, float pitch, bool loop) = 0;
  virtual void Pause(int voice, bool paused) = 0;
  virtual void Stop(int voice) = 0;
  virtual bool IsPlaying(int voice) = 0;
  virtual float Time(int voice) = 0;
  virtual void SetTime(int voice, float seconds) = 0;
  virtual void PauseAll(bool paused) = 0;
  virtual void Update() = 0;
};
std::unique_ptr<SoundDevice> OpenSoundDevice();  ///< the silent one when there is no output
std::unique_ptr<SoundDevice> MakeSilentSoundDevice();
