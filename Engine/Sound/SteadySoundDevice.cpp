#include <map>
#include <utility>

#include "Engine/Core/Log.h"
#include "Engine/Sound/SoundDevice.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr double SecondsBetweenSearches = 3;

/// Also keeps all voices on a silent device, which knows how far they are while there is no output.
class SteadySoundDevice : public SoundDevice {
 public:
  SteadySoundDevice(std::unique_ptr<SoundDevice> output, OutputOpener open)
      : _output(std::move(output)), _open(std::move(open)) {}

  int Start(const Voice& voice) override {
    std::erase_if(_playing, [this](const auto& entry) { return !IsPlaying(entry.first); });
    int heard = _output ? _output->Start(voice) : 0;
    if (_output && !heard) return 0;
    int number = _silent->Start(voice);
    _playing[number] = {voice, heard};
    return number;
  }
  void Change(int number, float volume, float pitch, bool loop) override {
    _silent->Change(number, volume, pitch, loop);
    if (_output) _output->Change(Heard(number), volume, pitch, loop);
    auto found = _playing.find(number);
    if (found == _playing.end()) return;
    Voice& voice = found->second.voice;
    std::tie(voice.volume, voice.pitch, voice.loop) = std::tuple(volume, pitch, loop);
  }
  void Pause(int number, bool paused) override {
    _silent->Pause(number, paused);
    if (_output) _output->Pause(Heard(number), paused);
    auto found = _playing.find(number);
    if (found != _playing.end()) found->second.paused = paused;
  }
  void Stop(int number) override {
    _silent->Stop(number);
    if (_output) _output->Stop(Heard(number));
    _playing.erase(number);
  }
  bool IsPlaying(int number) override {
    return _output ? _output->IsPlaying(Heard(number)) : _silent->IsPlaying(number);
  }
  float Time(int number) override {
    return _output ? _output->Time(Heard(number)) : _silent->Time(number);
  }
  void SetTime(int number, float seconds) override {
    _silent->SetTime(number, seconds);
    if (_output) _output->SetTime(Heard(number), seconds);
  }
  void PauseAll(bool paused) override {
    _allPaused = paused;
    _silent->PauseAll(paused);
    if (_output) _output->PauseAll(paused);
  }
  void Rest() override {
    if (_output) _output->Rest();
  }

  void Update() override {
    if (_output && _output->IsLost()) {
      Log::Message("The sound's output is gone; the game looks for another one");
      _output.reset();
    }
    if (_output) return _output->Update();
    if (!_isSearching && Clock::Unscaled() >= _nextSearch) Search();
  }

 private:
  struct Playing {
    Voice voice;
    int heard = 0;  // its number on the output
    bool paused = false;
  };

  int Heard(int number) const {
    auto found = _playing.find(number);
    return found == _playing.end() ? 0 : found->second.heard;
  }

  /// Runs on another thread, because a sound server may take long to reply.
  void Search() {
    _isSearching = true;
    auto found = std::make_shared<std::unique_ptr<SoundDevice>>();
    Workers::Run([found, open = _open] { *found = open(); },
                 [this, found] { TakeFound(std::move(*found)); });
  }
  void TakeFound(std::unique_ptr<SoundDevice> output) {
    _isSearching = false;
    _nextSearch = Clock::Unscaled() + SecondsBetweenSearches;
    if (!output) return;
    _output = std::move(output);
    _output->PauseAll(_allPaused);
    for (auto& [number, playing] : _playing) {
      playing.voice.start = _silent->Time(number);
      playing.heard = _silent->IsPlaying(number) ? _output->Start(playing.voice) : 0;
      if (playing.paused) _output->Pause(playing.heard, true);
    }
  }

  std::unique_ptr<SoundDevice> _silent = MakeSilentSoundDevice(), _output;
  OutputOpener _open;
  std::map<int, Playing> _playing;
  double _nextSearch = 0;
  bool _isSearching = false, _allPaused = false;
};

}  // namespace

std::unique_ptr<SoundDevice> MakeSteadySoundDevice(std::unique_ptr<SoundDevice> output,
                                                   OutputOpener open) {
  return std::make_unique<SteadySoundDevice>(std::move(output), std::move(open));
}
