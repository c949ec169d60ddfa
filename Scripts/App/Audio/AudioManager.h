#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Sound/SoundSource.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/App/Core/Singletons.h"
#include "Scripts/App/Root/AppEvents.h"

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

/// Plays sound effects by their identifiers, through sources that it reuses. Does not repeat a
/// sound that has just begun, so that a cascade sounds once and not thirty times.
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
  /// For code that also runs without a manager, such as the board in tools.
  static void TryPlaySound(AudioIdentifier audioID, float delay = 0) {
    if (Exists()) Instance()->PlaySound(audioID, delay);
  }
  void PlaySound(AudioIdentifier audioID, float delay = 0, bool loop = false, float duration = 0,
                 float timeOffset = 0, float fadeInDuration = 0, float volumeToStartFade = 0);
  /// Plays a sound by its name, in upper or lower case, with an optional duration:
  /// "BASE_MATCH,2.5".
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
  static std::string_view GetAudioMixerGroup(AudioIdentifier audioID);
  static bool IsUserPlayingExternalMusic() { return false; }

  const Ref<MusicPlayer>& GlobalMusicPlayer() const { return _musicPlayer; }

 protected:
  void OnStarted() override;
  void OnDestroyed() override;

 private:
  /// A source. `request` tells late fades whether it still plays their sound.
  struct ActiveSoundInfo {
    Ref<SoundSource> audioSource;
    std::int64_t frame = -1;  // of the request
    float delay = 0;
    int request = 0;
  };

  void Init();
  const AudioClipEntry* Find(AudioIdentifier audioID) const;
  /// The source for a new request. Null if the sound has just begun or all are busy.
  ActiveSoundInfo* TakeSource(const Asset<SoundClip>& clip, float delay);
  const ActiveSoundInfo* FindPlaying(std::string_view clip) const;

  Task<> FadeOut(int request, float delay);
  Task<> Ramp(int request, float to, float duration, float delay);
  Task<> RampMixer(float to, float preDelay, float duration);

  void OnApplicationRestart(const ApplicationRestartEvent& event);
  void OnSoundDisabled(const PlayerSoundDisabledEvent& event);

  std::vector<AudioClipEntry> _soundList;
  Ref<MusicPlayer> _musicPlayer;
  std::vector<ActiveSoundInfo> _audioSourceSoundList;
  Task<> _mixerRamp;
  float _savedSfxVolume = 0;
  int _lastRequest = 0;
  bool _soundOff = false;
};
