#include <cmath>
#include <map>

#include "Engine/Sound/SoundDevice.h"
#include "Engine/Time/Clock.h"

namespace {

/// Plays nothing for as long as the sounds would last, by the engine's clock.
class SilentSoundDevice : public SoundDevice {
 public:
  int Start(const Voice& voice) override {
    Playing& playing = _playing[++_last];
    playing = {voice, Clock::Unscaled() - voice.start / voice.pitch};
    Follow(playing);
    return _last;
  }
  void Change(int number, float volume, float pitch, bool loop) override {
    auto playing = _playing.find(number);
    if (playing == _playing.end()) return;
    float elapsed = Elapsed(playing->second);
    playing->second.voice.volume = volume;
    playing->second.voice.pitch = pitch;
    playing->second.voice.loop = loop;
    SetTime(number, elapsed);
  }
  void Pause(int number, bool paused) override {
    auto playing = _playing.find(number);
    if (playing == _playing.end()) return;
    playing->second.paused = paused;
    Follow(playing->second);
  }
  void Stop(int number) override { _playing.erase(number); }
  bool IsPlaying(int number) override {
    auto playing = _playing.find(number);
    if (playing == _playing.end()) return false;
    const Voice& voice = playing->second.voice;
    return voice.loop || Elapsed(playing->second) < voice.clip->LengthOf(voice.take);
  }
  float Time(int number) override {
    if (!IsPlaying(number)) return 0;
    const Playing& playing = _playing.at(number);
    float length = playing.voice.clip->LengthOf(playing.voice.take);
    return length > 0 ? std::fmod(Elapsed(playing), length) : 0;
  }
  void SetTime(int number, float seconds) override {
    auto playing = _playing.find(number);
    if (playing != _playing.end())
      playing->second.since = Now(playing->second) - seconds / playing->second.voice.pitch;
  }
  void PauseAll(bool paused) override {
    _allPaused = paused;
    for (auto& [number, playing] : _playing) Follow(playing);
  }
  bool IsSilent() const override { return true; }

 private:
  struct Playing {
    Voice voice;
    double since = 0, pausedAt = -1;
    bool paused = false;
  };
  void Follow(Playing& playing) const {
    bool pauses = playing.paused || _allPaused;
    if (pauses == (playing.pausedAt >= 0)) return;
    if (!pauses) playing.since += Clock::Unscaled() - playing.pausedAt;
    playing.pausedAt = pauses ? Clock::Unscaled() : -1;
  }
  static double Now(const Playing& playing) {
    return playing.pausedAt >= 0 ? playing.pausedAt : Clock::Unscaled();
  }
  static float Elapsed(const Playing& playing) {
    return static_cast<float>(Now(playing) - playing.since) * playing.voice.pitch;
  }

  std::map<int, Playing> _playing;
  int _last = 0;
  bool _allPaused = false;
};

}  // namespace

std::unique_ptr<SoundDevice> MakeSilentSoundDevice() {
  return std::make_unique<SilentSoundDevice>();
}
