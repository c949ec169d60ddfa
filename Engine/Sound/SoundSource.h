#pragma once

#include <optional>
#include <string>

#include "Engine/Content/Asset.h"
#include "Engine/Scene/SceneObject.h"
#include "Engine/Sound/SoundClip.h"

/// Plays one sound at a time.
class SoundSource : public Component {
  FIELDS(Component, _clip, _group, _volume, _pitch, _loop, _playsOnStart)
  METHODS(Play, Stop)

 public:
  /// A moment in one of a clip's takes.
  struct Place {
    int take = 0;
    float time = 0;
  };

  const Asset<SoundClip>& Clip() const { return _clip; }
  /// Also ends what the source plays.
  void SetClip(const Asset<SoundClip>& clip);
  const std::string& Group() const { return _group; }
  void SetGroup(std::string_view group) { _group = group; }
  float Volume() const { return _volume; }
  void SetVolume(float volume) { _volume = volume; }
  bool Loops() const { return _loop; }
  void SetLoop(bool loop) { _loop = loop; }

  /// The source counts as playing from now on, even while it waits for its delay or for the clip.
  void Play(float delay = 0);
  /// Plays from this place, not from the clip's next take.
  void PlayFrom(Place place);
  void Stop();
  void Pause();
  void Resume();
  bool IsPlaying() const;
  Place Where() const { return {_take, Time()}; }
  /// The time in the clip at which the source plays, or will begin.
  float Time() const;
  void SetTime(float seconds);

 protected:
  void OnStarted() override;
  void OnDeactivated() override { Stop(); }
  void LateTick() override;

 private:
  void BeginIfDue();
  void Begin(const std::shared_ptr<const SoundClip>& clip);
  void EndVoice();
  float HeardVolume() const;

  Asset<SoundClip> _clip;
  std::string _group = "Effects";
  float _volume = 1, _pitch = 1;
  bool _loop = false, _playsOnStart = false;

  std::optional<AssetLoad<SoundClip>> _load;  // holds what it has read until the sound begins
  std::shared_ptr<const SoundClip> _heard;    // while there is a voice
  int _voice = 0, _take = 0;
  bool _waits = false, _paused = false;
  double _begins = 0;
  float _startTime = 0;
  std::optional<int> _startTake;
};
