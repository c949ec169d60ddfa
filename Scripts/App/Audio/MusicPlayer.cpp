#include "Scripts/App/Audio/MusicPlayer.h"

#include <algorithm>

#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Records.h"
#include "Engine/Data/Register.h"
#include "Engine/Sound/ComingSounds.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Storage/Settings.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/App/Core/DebugLog.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerPersistenceManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Settings/SettingsPopupController.h"

REGISTER(MusicPlayer)

namespace {

constexpr float PauseEffectDuration = 0.1f;

float FadeOr(float duration, float usual) { return duration < 0 ? usual : duration; }

std::string PlaceKey(AudioIdentifier audioID) { return Format("Music.{0}", audioID); }

}  // namespace

void MusicPlayer::Init() {
  for (auto row = _musicList.begin(); row != _musicList.end(); ++row) {
    if (Find(row->audioID) != &*row) {
      DebugLog::LogError(
          Format("Duplicate key detected: {0}. Check music list entries.", row->audioID));
    }
  }
  RecallPlaces();
  Events::AddListener(this, &MusicPlayer::OnMusicDisabled);
  Events::AddListener(this, &MusicPlayer::OnPopupEvent);
  Events::AddListener(this, &MusicPlayer::OnApplicationRestart);
  Events::AddListener(this, &MusicPlayer::OnMapSceneLoaded);
}

const MusicPlayer::MusicClipEntry* MusicPlayer::Find(AudioIdentifier audioID) const {
  auto found = std::ranges::find(_musicList, audioID, &MusicClipEntry::audioID);
  return found == _musicList.end() ? nullptr : &*found;
}

float MusicPlayer::GetMusicLength(AudioIdentifier audioID) const {
  const MusicClipEntry* entry = Find(audioID);
  return entry ? entry->length : 0;
}

bool MusicPlayer::IsMusicPlaying(AudioIdentifier audioID) const {
  return std::ranges::any_of(_channels, [&](const Channel& channel) {
    return channel.state == MusicState::Playing && channel.audioID == audioID;
  });
}

// Playing.

void MusicPlayer::Play(AudioIdentifier audioID, bool loop, bool interruptIfSameAudio, float delay,
                       float fadeInDuration, EndCallback callback) {
  if (!interruptIfSameAudio && IsMusicPlaying(audioID)) return;
  _lastMusicLoopFlag = loop;
  _lastMusicID = audioID;
  _lastMusicEnded = callback;
  if (audioID == AudioIdentifier::INVALID_AUDIO_ID || _musicDisabled) {
    if (callback) callback(audioID);
    return;
  }
  const MusicClipEntry* entry = Find(audioID);
  if (!entry)
    return DebugLog::LogError(Format("Could not find music for requested audioId: {0}", audioID));

  int index = TakeChannel();
  Channel& channel = _channels[static_cast<std::size_t>(index)];
  channel.audioID = audioID;
  channel.volume = entry->volume;
  channel.ended = std::move(callback);
  channel.request = ++_lastRequest;
  channel.source->SetLoop(loop);
  Run(index, MusicState::Starting, [this, index, clip = entry->assetRef, delay, fadeInDuration] {
    return LoadAndPlay(index, clip, delay, fadeInDuration);
  });
}

void MusicPlayer::PlayMapMusic(float delay) {
  Play(AudioIdentifier::MAP_MUSIC, true, false, delay);
}

void MusicPlayer::PlayMusicThenMapMusic(AudioIdentifier audioID) {
  Play(audioID, false, false, 0, 0, Bind([this](AudioIdentifier) { PlayMapMusic(); }));
}

void MusicPlayer::PlayLastMusic() {
  if (EndCallback next = std::exchange(_lastMusicEnded, nullptr)) return next(_lastMusicID);
  Play(_lastMusicID, _lastMusicLoopFlag);
}

void MusicPlayer::PlayModeSpecificMusic() {
  if (!BoardManager::Exists()) return;
  auto session = BoardManager::Instance()->CurrentSession();
  bool isCollection = session && session->Mode() == GameMode::Collection;
  Play(isCollection ? AudioIdentifier::GAMEBOARD_MUSIC_COLLECTION
                    : AudioIdentifier::GAMEBOARD_MUSIC_GENERIC,
       true);
}

int MusicPlayer::TakeChannel() {
  auto free =
      std::ranges::find_if(_channels, [](const Channel& channel) { return !channel.IsOn(); });
  if (free != _channels.end()) return static_cast<int>(free - _channels.begin());
  Ref<SoundSource> source = Object()->Add<SoundSource>();
  source->SetGroup("Music");
  _channels.push_back({.source = source});
  return static_cast<int>(_channels.size()) - 1;
}

void MusicPlayer::Run(int index, MusicState state, std::function<Task<>()> routine) {
  _channels[static_cast<std::size_t>(index)].routine.Stop();
  _channels[static_cast<std::size_t>(index)].state = state;
  Task<> started = StartRoutine(routine);
  _channels[static_cast<std::size_t>(index)].routine = started;
}

void MusicPlayer::Stop(Channel& channel) {
  NotePlace(channel);
  channel.source->Stop();
  channel.state = MusicState::Stopped;
}

/// The task is stopped if music is switched off or a newer track begins.
Task<> MusicPlayer::LoadAndPlay(int index, Asset<SoundClip> clip, float delay, float fadeIn) {
  while (IsSoundComing(clip.Key())) co_await RealSeconds(1);
  std::shared_ptr<const SoundClip> loaded = co_await clip.Load();
  Channel& channel = _channels[static_cast<std::size_t>(index)];
  if (!loaded) {
    Stop(channel);
    co_return;
  }
  channel.source->SetClip(Asset<SoundClip>(loaded));
  channel.source->SetVolume(0);
  co_await FadeIn(index, delay, fadeIn);
}

Task<> MusicPlayer::FadeIn(int index, float delay, float duration) {
  co_await Delay(delay);
  auto at = static_cast<std::size_t>(index);
  _channels[at].state = MusicState::Started;
  // A newer request that still waits for its clip or its delay takes over later.
  for (std::size_t other = 0; other < _channels.size(); ++other) {
    if (_channels[other].request < _channels[at].request) FadeAway(static_cast<int>(other), 0);
  }
  if (duration == 0) _channels[at].source->SetVolume(_channels[at].volume);  // from its first beat
  if (_channels[at].source->IsPlaying() || _channels[at].source->Time() > 0)
    _channels[at].source->Resume();
  else
    Begin(_channels[at]);
  _channels[at].state = MusicState::Playing;
  co_await Ramp(index, _channels[at].volume, FadeOr(duration, Constants::MusicFadeInDuration));
}

/// A loop goes on where it was. After a whole take comes the next one.
void MusicPlayer::Begin(Channel& channel) {
  auto left = _bookmarks.find(channel.audioID);
  std::shared_ptr<const SoundClip> clip = channel.source->Clip().Get();
  channel.heard = 0;
  if (!channel.source->Loops() || left == _bookmarks.end() || !clip) return channel.source->Play();
  auto [take, time, heard] = left->second;
  int takes = std::max(1, static_cast<int>(clip->takes.size()));
  bool isThere = take < takes && time < clip->LengthOf(take);
  if (!isThere) return channel.source->Play();  // the piece has changed since the last start
  if (heard < clip->LengthOf(take)) {
    channel.heard = heard;
    channel.source->PlayFrom({take, time});
  } else {
    channel.source->PlayFrom({(take + 1) % takes});
  }
}

/// The next start of the game remembers the place, too, except for the title's music.
void MusicPlayer::NotePlace(const Channel& channel) {
  if (!channel.source->Loops() || channel.source->Time() <= 0) return;
  auto [take, time] = channel.source->Where();
  Bookmark& place = _bookmarks[channel.audioID] = {take, time, channel.heard};
  if (channel.audioID != AudioIdentifier::TITLE_MUSIC)
    Settings::Set(PlaceKey(channel.audioID), WriteJson(ToValue(place)));
}

void MusicPlayer::RecallPlaces() {
  for (const MusicClipEntry& row : _musicList) {
    if (std::string place = Settings::GetText(PlaceKey(row.audioID)); !place.empty())
      _bookmarks.try_emplace(row.audioID, ToRecord<Bookmark>(ParseJson(place)));
  }
}

/// The game may end in the background.
void MusicPlayer::OnAppPause(bool paused) {
  if (!paused) return;
  for (const Channel& channel : _channels) {
    if (channel.IsOn()) NotePlace(channel);
  }
  Settings::Save();
}

Task<> MusicPlayer::FadeOut(int index, float delay, float duration, bool pauses) {
  co_await Delay(delay);
  co_await Ramp(index, 0, FadeOr(duration, Constants::MusicFadeOutDuration));
  Channel& channel = _channels[static_cast<std::size_t>(index)];
  if (pauses)
    channel.source->Pause();
  else
    Stop(channel);
}

Task<> MusicPlayer::Ramp(int index, float to, float duration) {
  Ref<SoundSource> source = _channels[static_cast<std::size_t>(index)].source;
  float from = source->Volume();
  for (float elapsed = 0; elapsed < duration; elapsed += Clock::UnscaledDelta()) {
    source->SetVolume(from + (to - from) * elapsed / duration);
    co_await NextFrame();
  }
  source->SetVolume(to);
}

void MusicPlayer::Tick() {
  for (std::size_t i = 0; i < _channels.size(); ++i) {
    if (_channels[i].source->IsPlaying()) _channels[i].heard += Clock::UnscaledDelta();
    if (_channels[i].state != MusicState::Playing || _channels[i].source->IsPlaying()) continue;
    _channels[i].routine.Stop();
    Stop(_channels[i]);
    AudioIdentifier audioID = _channels[i].audioID;
    if (EndCallback ended = std::exchange(_channels[i].ended, nullptr)) ended(audioID);
  }
}

// Stopping and pausing.

float MusicPlayer::StopMusic(AudioIdentifier exception, float delay, bool force) {
  float remaining = 0;
  for (int i = 0; i < static_cast<int>(_channels.size()); ++i) {
    const Channel& channel = _channels[static_cast<std::size_t>(i)];
    if (channel.audioID == exception) continue;
    if (force || channel.state == MusicState::Starting)
      FadeAway(i, delay);
    else if (channel.state == MusicState::Playing)
      remaining = GetMusicLength(channel.audioID) - channel.source->Time();
  }
  return remaining;
}

void MusicPlayer::FadeAway(int index, float delay) {
  const Channel& channel = _channels[static_cast<std::size_t>(index)];
  if (!channel.IsOn() || channel.state == MusicState::Stopping) return;
  NotePlace(channel);  // it may be wanted again before it has faded
  Run(index, MusicState::Stopping, [=, this] { return FadeOut(index, delay, -1, false); });
}

void MusicPlayer::PauseMusic(float delay, float fadeOutDuration) {
  for (int i = 0; i < static_cast<int>(_channels.size()); ++i) {
    if (_channels[static_cast<std::size_t>(i)].state != MusicState::Playing) continue;
    Run(i, MusicState::Pausing, [=, this] { return FadeOut(i, delay, fadeOutDuration, true); });
  }
}

void MusicPlayer::UnPauseMusic(float delay, float fadeInDuration) {
  for (int i = 0; i < static_cast<int>(_channels.size()); ++i) {
    if (_channels[static_cast<std::size_t>(i)].state != MusicState::Pausing) continue;
    _channels[static_cast<std::size_t>(i)].request = ++_lastRequest;
    Run(i, MusicState::Unpausing, [=, this] { return FadeIn(i, delay, fadeInDuration); });
  }
}

void MusicPlayer::StopPausedMusic() {
  for (Channel& channel : _channels) {
    if (channel.state != MusicState::Pausing && channel.state != MusicState::Unpausing) continue;
    channel.routine.Stop();
    Stop(channel);
  }
}

void MusicPlayer::ReleaseAudio(AudioIdentifier audioID) {
  auto holdsIt = [&](const Channel& channel) {
    return channel.audioID == audioID && channel.source->Clip();
  };
  if (std::ranges::count_if(_channels, holdsIt) == 1)
    std::ranges::find_if(_channels, holdsIt)->source->SetClip({});
}

void MusicPlayer::DisableMusic(bool disabled) {
  if (disabled == _musicDisabled) return;
  _musicDisabled = disabled;
  if (PlayerPersistenceManager::MusicDisabled() != disabled)
    PlayerPersistenceManager::SetMusicDisabled(disabled);
  if (disabled)
    StopMusic();
  else if (_lastMusicLoopFlag || _lastMusicEnded)  // not a jingle, but what follows it
    PlayLastMusic();
}

void MusicPlayer::SetMusicPauseEffect(bool paused) {
  Mixer::MoveTo(paused ? "QuietMusic" : "Normal", PauseEffectDuration);
}

// Events.

void MusicPlayer::OnMusicDisabled(const PlayerMusicDisabledEvent& event) {
  DisableMusic(event.Disabled);
}
void MusicPlayer::OnApplicationRestart(const ApplicationRestartEvent&) {
  SetMusicPauseEffect(false);
}

void MusicPlayer::OnPopupEvent(const PopupEvent& event) {
  if (!dynamic_cast<SettingsPopupController*>(event.PopupController.OrNull())) return;
  if (event.Type == PopupEvent::EventType::TransitionIn) SetMusicPauseEffect(true);
  if (event.Type == PopupEvent::EventType::TransitionOut) SetMusicPauseEffect(false);
}

void MusicPlayer::OnMapSceneLoaded(const MapSceneLoadedEvent&) {
  // The title's music goes on when the map is first loaded, also if its clip is still being read.
  bool isTitleOn = std::ranges::any_of(_channels, [](const Channel& channel) {
    return channel.audioID == AudioIdentifier::TITLE_MUSIC && channel.IsOn() &&
           channel.state != MusicState::Stopping;
  });
  if (!isTitleOn) PlayMapMusic();
}

void MusicPlayer::OnDestroyed() {
  Events::RemoveListener(this, &MusicPlayer::OnMusicDisabled);
  Events::RemoveListener(this, &MusicPlayer::OnPopupEvent);
  Events::RemoveListener(this, &MusicPlayer::OnApplicationRestart);
  Events::RemoveListener(this, &MusicPlayer::OnMapSceneLoaded);
}
