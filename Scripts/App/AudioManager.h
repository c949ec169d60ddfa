#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Sound/SoundSource.h"
#include "Scripts/App/AppEvents.h"
#include "Scripts/App/AudioIdentifier.h"
#include "Scripts/App/Singletons.h"

class MusicPlayer;

struct AudioEvent : GameEvent {
  enum class EventType { SOUND_ENABLED, SOUND_DISABLED };
  EventType Event = EventType::SOUND_ENABLED;
  std::string Name;
};
struct PlayerSoundDisabledEvent : GameEvent {
  bool Disabled = false;
};
struct PlayerMusicDisabledEvent : GameEvent {
  bool Disabled = false;
};

/// Plays every sound effect by its identifier, through sources that it keeps and reuses. What
/// repeats a sound that has just begun is dropped, so that a cascade sounds once and not thirty
/// times.
class AudioManager : public SceneSingleton<AudioManager> {
 public:
  /// A row of the table of sounds.
  struct AudioClipEntry {
    AudioIdentifier audioID = AudioIdentifier::INVALID_AUDIO_ID;
    Asset<SoundClip> audioClip;
    float volume = 0.5f;
    float startTime = 0;
    RECORD(audioID, audioClip, volume, startTime)
    bool operator==(const AudioClipEntry&) const = default;
  };

 private:
  FIELDS(SceneSingleton<AudioManager>, _soundList, _musicPlayer)

 public:
  void PlaySound(AudioIdentifier audioID, float delay = 0, bool loop = false, float duration = 0,
                 float timeOffset = 0, float fadeInDuration = 0, float volumeToStartFade = 0);
  /// By name, in any case, with an optional duration after a comma: "BASE_MATCH,2.5".
  void PlaySound(std::string_view audioIDString);
  void StopSound(AudioIdentifier audioID, float delay = 0, bool immediate = false);
  void StopSound(std::string_view audioClipName, float delay = 0, bool immediate = false);
  bool IsClipPlaying(AudioIdentifier audioID) const;
  void DisableSound(bool disabled);
  bool ToggleSoundOnOff();
  void StopAllSounds();
  void FadeOutSfxMixer(float preDelay, float duration);
  void FadeInSfxMixer(float preDelay, float duration);
  float GetSoundLength(AudioIdentifier audioID) const;
  int NumberOfCurrentSoundsPlaying() const;

  const Ref<MusicPlayer>& GlobalMusicPlayer() const { return _musicPlayer; }

 protected:
  void OnStarted() override;
  void Tick() override;
  void OnDestroyed() override;

 private:
  std::vector<AudioClipEntry> _soundList;
  Ref<MusicPlayer> _musicPlayer;
};
