#include "Engine/Sound/SoundSource.h"

#include "Engine/App/Engine.h"
#include "Engine/Data/Register.h"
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
}

void SoundSource::Play(float delay) {
  Stop();
  if (!_clip) return;
  _waits = true;
  _begins = Clock::Unscaled() + delay;
  if (!_clip.IsLoaded()) _load = _clip.Load();
  BeginIfDue();
}

void SoundSource::BeginIfDue() {
  if (!_waits || _paused || Clock::Unscaled() + 1e-6 < _begins) return;
  if (_load && _load->IsRunning()) return;
  _waits = false;
  if (_clip.Get()) _voice = Device().Start({_clip.Get(), HeardVolume(), _pitch, _loop, _startTime});
  _load.reset();
  _startTime = 0;
}

void SoundSource::Stop() {
  if (_voice) Device().Stop(_voice);
  _voice = 0;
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

float SoundSource::HeardVolume() const { return _volume * Mixer::Gain(_group); }

void SoundSource::OnStarted() {
  if (_playsOnStart) Play();
}

void SoundSource::LateTick() {
  BeginIfDue();
  if (_voice) Device().Change(_voice, HeardVolume(), _pitch, _loop);
}
