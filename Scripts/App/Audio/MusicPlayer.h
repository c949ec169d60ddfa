#pragma once

#include <functional>
#include <map>
#include <vector>

#include "Engine/Content/Asset.h"
#include "Engine/Sound/SoundSource.h"
#include "Scripts/App/Audio/AudioIdentifier.h"
#include "Scripts/App/Root/AppEvents.h"

struct MapSceneLoadedEvent;
struct PlayerMusicDisabledEvent;
struct PopupEvent;

/// Plays the game's music: each new track fades in while all others fade out. Music follows the
/// player's preference and goes on when sound effects are switched off.
class MusicPlayer : public Component {
 public:
  /// A row of the table of music.
  struct MusicClipEntry {
    AudioIdentifier audioID = AudioIdentifier::INVALID_AUDIO_ID;
    Asset<SoundClip> assetRef;
    float length = 0;
    float volume = 1;
    RECORD(audioID, assetRef, length, volume)
  };
  using EndCallback = std::function<void(AudioIdentifier)>;

 private:
  FIELDS(Component, _musicList)

 public:
  /// Called again at every restart of the game.
  void Init();

  /// A negative fade takes the usual time, 0 none. Calls back when the track has ended.
  void Play(AudioIdentifier audioID, bool loop, bool interruptIfSameAudio = false, float delay = 0,
            float fadeInDuration = -1, EndCallback callback = {});
  void PlayMapMusic(float delay = 0);
  void PlayMusicThenMapMusic(AudioIdentifier audioID);
  /// Plays the last track again, or what was to follow it.
  void PlayLastMusic();
  /// The music of the running level.
  void PlayModeSpecificMusic();
  bool IsMusicPlaying(AudioIdentifier audioID) const;

  /// Fades out all tracks but `exception`. Without `force`, only those that have not begun, and
  /// returns how many seconds the playing one has left.
  float StopMusic(AudioIdentifier exception = AudioIdentifier::INVALID_AUDIO_ID, float delay = 0,
                  bool force = true);
  void PauseMusic(float delay = 0, float fadeOutDuration = -1);
  void FadeOutMusic(float delay = 0, float duration = -1) { PauseMusic(delay, duration); }
  void UnPauseMusic(float delay = 0, float fadeInDuration = -1);
  void StopPausedMusic();
  /// Frees a track's clip, unless several channels use it.
  void ReleaseAudio(AudioIdentifier audioID);

  void DisableMusic(bool disabled);
  bool IsMusicDisabled() const { return _musicDisabled; }
  float GetMusicLength(AudioIdentifier audioID) const;
  AudioIdentifier LastMusicId() const { return _lastMusicID; }
  /// Muffles the music while the settings are open.
  void SetMusicPauseEffect(bool paused);

 protected:
  void Tick() override;
  void OnAppPause(bool paused) override;
  void OnDestroyed() override;

 private:
  enum class MusicState { Starting, Started, Stopping, Stopped, Playing, Pausing, Unpausing };
  /// One playing track. A stopped channel is free.
  struct Channel {
    Ref<SoundSource> source;
    MusicState state = MusicState::Stopped;
    AudioIdentifier audioID = AudioIdentifier::INVALID_AUDIO_ID;
    float volume = 1;
    EndCallback ended;
    Task<> routine;
    int request = 0;  // of two tracks, the later request stays
    float heard = 0;  // seconds of the take that were played, also before a pause

    bool IsOn() const { return state != MusicState::Stopped; }
  };
  /// Where a loop was when it stopped.
  struct Bookmark {
    int take = 0;
    float time = 0;
    float heard = 0;
    RECORD(take, time, heard)
  };

  const MusicClipEntry* Find(AudioIdentifier audioID) const;
  int TakeChannel();
  /// Ends what the channel was doing and does this instead.
  void Run(int channel, MusicState state, std::function<Task<>()> routine);
  void Stop(Channel& channel);
  void FadeAway(int channel, float delay);
  void Begin(Channel& channel);
  void NotePlace(const Channel& channel);
  void RecallPlaces();

  Task<> LoadAndPlay(int channel, Asset<SoundClip> clip, float delay, float fadeIn);
  Task<> FadeIn(int channel, float delay, float duration);
  Task<> FadeOut(int channel, float delay, float duration, bool pauses);
  Task<> Ramp(int channel, float to, float duration);

  void OnMusicDisabled(const PlayerMusicDisabledEvent& event);
  void OnPopupEvent(const PopupEvent& event);
  void OnApplicationRestart(const ApplicationRestartEvent& event);
  void OnMapSceneLoaded(const MapSceneLoadedEvent& event);

  std::vector<MusicClipEntry> _musicList;
  std::vector<Channel> _channels;
  std::map<AudioIdentifier, Bookmark> _bookmarks;
  AudioIdentifier _lastMusicID = AudioIdentifier::INVALID_AUDIO_ID;
  bool _lastMusicLoopFlag = false;
  EndCallback _lastMusicEnded;
  bool _musicDisabled = false;
  int _lastRequest = 0;
};
