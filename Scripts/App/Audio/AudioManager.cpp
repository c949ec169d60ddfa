#include "Scripts/App/Audio/AudioManager.h"

#include <algorithm>
#include <cmath>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"

REGISTER(AudioManager)

namespace {

constexpr std::string_view SfxGroup = "Effects";

}  // namespace

// The table.

void AudioManager::OnStarted() {
  Events::AddListener(this, &AudioManager::OnApplicationRestart);
  Events::AddListener(this, &AudioManager::OnSoundDisabled);
  Control::SoundWanted().Add(Bind([this](const std::string& sound) {
    sound.empty() ? PlaySound(AudioIdentifier::BUTTON_CLICK) : PlaySound(sound);
  }));
  _savedSfxVolume = Mixer::Volume(SfxGroup);
  Init();
}

void AudioManager::Init() {
  for (auto row = _soundList.begin(); row != _soundList.end(); ++row) {
    if (!row->audioClip) {
      DebugLog::LogError(Format("ERROR: Null clip found for Audio ID: {0}", row->audioID));
    } else if (Find(row->audioID) != &*row) {
      DebugLog::LogError(
          Format("Duplicate key detected: {0}. Check AudioManager Settings.", row->audioID));
    }
  }
  bool isEditing = LevelEditorManager::IsEditMode;
  if (_musicPlayer) {
    _musicPlayer->Init();
    _musicPlayer->DisableMusic(isEditing || PlayerPersistenceManager::MusicDisabled());
    if (!_musicPlayer->IsMusicDisabled()) _musicPlayer->Play(AudioIdentifier::TITLE_MUSIC, true);
  }
  DisableSound(isEditing || PlayerPersistenceManager::SoundDisabled());
}

const AudioManager::AudioClipEntry* AudioManager::Find(AudioIdentifier audioID) const {
  auto found = std::ranges::find_if(_soundList, [&](const AudioClipEntry& row) {
    return row.audioID == audioID && row.audioClip;
  });
  return found == _soundList.end() ? nullptr : &*found;
}

float AudioManager::GetSoundLength(AudioIdentifier audioID) const {
  const AudioClipEntry* entry = Find(audioID);
  return entry && entry->audioClip.Get() ? entry->audioClip->length : 0;
}

std::string_view AudioManager::GetAudioMixerGroup(AudioIdentifier) { return SfxGroup; }

// Playing.

void AudioManager::PlaySound(AudioIdentifier audioID, float delay, bool loop, float duration,
                             float timeOffset, float fadeInDuration, float volumeToStartFade) {
  if (_soundOff) return;
  const AudioClipEntry* entry = Find(audioID);
  if (!entry)
    return DebugLog::LogWarning(Format("Could not find sound for requested audioId: {0}", audioID));
  ActiveSoundInfo* sound = TakeSource(entry->audioClip, delay);
  if (!sound) return;

  sound->frame = Clock::Frame();
  sound->delay = std::max(delay, 0.0f);
  sound->request = ++_lastRequest;
  SoundSource& source = *sound->audioSource;
  source.SetClip(entry->audioClip);
  source.SetVolume(fadeInDuration > 0 ? volumeToStartFade : entry->volume);
  source.SetLoop(loop);
  source.SetTime(std::max(entry->startTime + timeOffset, 0.0f));
  source.Play(delay);
  if (duration > 0) StartRoutine(&AudioManager::FadeOut, sound->request, delay + duration);
  if (fadeInDuration > 0)
    StartRoutine(&AudioManager::Ramp, sound->request, entry->volume, fadeInDuration, delay);
}

void AudioManager::PlaySound(std::string_view audioIDString) {
  std::size_t comma = audioIDString.find(',');
  float duration = 0;
  if (comma != std::string_view::npos && !ParseNumber(audioIDString.substr(comma + 1), duration))
    return;
  std::string_view name = audioIDString.substr(0, comma);
  auto audioID = ParseEnum<AudioIdentifier>(name);
  if (!audioID && !name.empty())
    DebugLog::LogWarning(Format("Could not find sound by the name of {0}", name));
  if (audioID && *audioID != AudioIdentifier::INVALID_AUDIO_ID)
    PlaySound(*audioID, 0, false, duration);
}

AudioManager::ActiveSoundInfo* AudioManager::TakeSource(const Asset<SoundClip>& clip, float delay) {
  ActiveSoundInfo* free = nullptr;
  for (ActiveSoundInfo& sound : _audioSourceSoundList) {
    bool hasJustBegun = sound.audioSource->Clip() == clip && Clock::Frame() - sound.frame <= 1 &&
                        std::abs(sound.delay - delay) < 0.05f;
    if (hasJustBegun) return nullptr;
    if (!free && !sound.audioSource->IsPlaying() && sound.frame != Clock::Frame()) free = &sound;
  }
  if (free || _audioSourceSoundList.size() >= Constants::MaxSimulanteousAudioSources) return free;
  Ref<SoundSource> source = Object()->Add<SoundSource>();
  source->SetGroup(SfxGroup);
  return &_audioSourceSoundList.emplace_back(ActiveSoundInfo{.audioSource = source});
}

// Stopping.

const AudioManager::ActiveSoundInfo* AudioManager::FindPlaying(std::string_view clip) const {
  auto found = std::ranges::find_if(_audioSourceSoundList, [&](const ActiveSoundInfo& sound) {
    return sound.audioSource->IsPlaying() && sound.audioSource->Clip().Key() == clip;
  });
  return found == _audioSourceSoundList.end() ? nullptr : &*found;
}

void AudioManager::StopSound(AudioIdentifier audioID, float delay, bool immediate) {
  if (const AudioClipEntry* entry = Find(audioID))
    StopSound(entry->audioClip.Key(), delay, immediate);
}

void AudioManager::StopSound(std::string_view audioClipName, float delay, bool immediate) {
  const ActiveSoundInfo* sound = FindPlaying(audioClipName);
  if (!sound) return;
  if (immediate)
    sound->audioSource->Stop();
  else
    StartRoutine(&AudioManager::FadeOut, sound->request, delay);
}

bool AudioManager::IsClipPlaying(AudioIdentifier audioID) const {
  const AudioClipEntry* entry = Find(audioID);
  return entry && FindPlaying(entry->audioClip.Key());
}

/// Fades of stopped sounds do nothing. The mixer's fade continues, or it would stay half way.
void AudioManager::StopAllSounds() {
  for (const ActiveSoundInfo& sound : _audioSourceSoundList) sound.audioSource->Stop();
}

int AudioManager::NumberOfCurrentSoundsPlaying() const {
  return static_cast<int>(std::ranges::count_if(
      _audioSourceSoundList,
      [](const ActiveSoundInfo& sound) { return sound.audioSource->IsPlaying(); }));
}

Task<> AudioManager::FadeOut(int request, float delay) {
  co_await Ramp(request, 0, Constants::SoundFadeOutDuration, delay);
  auto sound = std::ranges::find(_audioSourceSoundList, request, &ActiveSoundInfo::request);
  if (sound != _audioSourceSoundList.end()) sound->audioSource->Stop();
}

/// Ends early if the source plays another sound by then.
Task<> AudioManager::Ramp(int request, float to, float duration, float delay) {
  co_await Delay(delay);
  float from = -1;
  for (float elapsed = 0;; elapsed += Clock::UnscaledDelta()) {
    auto sound = std::ranges::find(_audioSourceSoundList, request, &ActiveSoundInfo::request);
    if (sound == _audioSourceSoundList.end()) co_return;
    if (from < 0) from = sound->audioSource->Volume();
    float share = duration > 0 ? std::min(elapsed / duration, 1.0f) : 1;
    sound->audioSource->SetVolume(from + (to - from) * share);
    if (share >= 1) co_return;
    co_await NextFrame();
  }
}

// The switch and the mixer.

void AudioManager::DisableSound(bool disabled) {
  if (disabled == _soundOff) return;
  _soundOff = disabled;
  using Type = AudioEvent::EventType;
  Events::Raise(AudioEvent{.Event = disabled ? Type::SOUND_DISABLED : Type::SOUND_ENABLED});
  if (disabled) StopAllSounds();
  _mixerRamp.Stop();
  Mixer::SetVolume(SfxGroup, disabled ? Mixer::Silence : _savedSfxVolume);
}

bool AudioManager::ToggleSoundOnOff() {
  DisableSound(!_soundOff);
  return _soundOff;
}

void AudioManager::FadeOutSfxMixer(float preDelay, float duration) {
  _mixerRamp.Stop();
  _mixerRamp = StartRoutine(&AudioManager::RampMixer, Mixer::Silence, preDelay, duration);
}

void AudioManager::FadeInSfxMixer(float preDelay, float duration) {
  _mixerRamp.Stop();
  _mixerRamp = StartRoutine(&AudioManager::RampMixer, _savedSfxVolume, preDelay, duration);
}

Task<> AudioManager::RampMixer(float to, float preDelay, float duration) {
  co_await Delay(preDelay);
  float from = Mixer::Volume(SfxGroup);
  for (float elapsed = 0; elapsed < duration; elapsed += Clock::UnscaledDelta()) {
    Mixer::SetVolume(SfxGroup, from + (to - from) * elapsed / duration);
    co_await NextFrame();
  }
  Mixer::SetVolume(SfxGroup, to);
}

// Events.

void AudioManager::OnApplicationRestart(const ApplicationRestartEvent&) { Init(); }
void AudioManager::OnSoundDisabled(const PlayerSoundDisabledEvent& event) {
  bool comesBack = _soundOff && !event.Disabled;
  DisableSound(event.Disabled);
  if (comesBack) PlaySound(AudioIdentifier::BUTTON_CLICK);  // the switch itself made no sound
}

void AudioManager::OnDestroyed() {
  Events::RemoveListener(this, &AudioManager::OnApplicationRestart);
  Events::RemoveListener(this, &AudioManager::OnSoundDisabled);
  SceneSingleton::OnDestroyed();
}
