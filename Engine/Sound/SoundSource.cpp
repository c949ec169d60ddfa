#include "Engine/Sound/SoundSource.h"

#include <utility>

#include "Engine/App/Engine.h"
#include "Engine/Data/Register.h"
#include "Engine/Sound/Ensemble.h"
#include "Engine/Sound/Mixer.h"
#include "Engine/Time/Clock.h"

REGISTER(SoundSource)

namespace {

SoundDevice& Device() { return Engine::Running()->Sound(); }

}  // namespace

void SoundSource::SetClip(const Asset<SoundClip>& clip) {
  Stop();
  _clip = clip;
  _startTime = 0;
  _startTake.reset();
}

void SoundSource::Play(float delay) {
  Stop();
  if (!_clip) return;
  _waits = true;
  _begins = Clock::Unscaled() + delay;
  if (!_clip.IsLoaded()) _load = _clip.Load();
  BeginIfDue();
}

void SoundSource::PlayFrom(Place place) {
  Stop();
  _startTake = place.take;
  _startTime = place.time;
  Play();
}

void SoundSource::BeginIfDue() {
  if (!_waits || _paused || Clock::Unscaled() + 1e-6 < _begins) return;
  if (_load && _load->IsRunning()) return;
  _waits = false;
  if (_clip.Get()) Begin(_clip.Get());
  _load.reset();
  _startTime = 0;
  _startTake.reset();
}

void SoundSource::Begin(const std::shared_ptr<const SoundClip>& clip) {
  _take = _startTake ? *_startTake : Ensemble::NextTake(*clip);
  _heard = clip;
  Ensemble::Join(*clip);
  _voice = Device().Start({clip, _take, HeardVolume(), _pitch, _loop, _startTime});
  if (!_voice) EndVoice();
}

void SoundSource::EndVoice() {
  if (_voice) Device().Stop(std::exchange(_voice, 0));
  if (_heard) Ensemble::Leave(*std::exchange(_heard, nullptr));
}

void SoundSource::Stop() {
  EndVoice();
  _load.reset();
  _waits = _paused = false;
}

void SoundSource::Pause() {
  _paused = true;
  if (_voice) Device().Pause(_voice, true);
}

void SoundSource::Resume() {
  _paused = false;
  if (_voice) Device().Pause(_voice, false);
}

bool SoundSource::IsPlaying() const {
  return !_paused && (_waits || (_voice && Device().IsPlaying(_voice)));
}

float SoundSource::Time() const { return _voice ? Device().Time(_voice) : _startTime; }

void SoundSource::SetTime(float seconds) {
  if (_voice)
    Device().SetTime(_voice, seconds);
  else
    _startTime = seconds;
}

float SoundSource::HeardVolume() const {
  return _volume * Mixer::Gain(_group) * (_heard ? Ensemble::Share(*_heard) : 1);
}

void SoundSource::OnStarted() {
  if (_playsOnStart) Play();
}

void SoundSource::LateTick() {
  BeginIfDue();
  if (!_voice) return;
  if (Device().IsPlaying(_voice))
    Device().Change(_voice, HeardVolume(), _pitch, _loop);
  else
    EndVoice();
}
