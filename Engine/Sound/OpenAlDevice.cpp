#include <chrono>
#include <cstdlib>
#include <map>
#include <thread>
#include <utility>

#include <AL/alc.h>
#include <AL/alext.h>
#include <dlfcn.h>

#include "Engine/Core/Log.h"
#include "Engine/Sound/OpenAlVoice.h"
#include "Engine/Sound/SoundDevice.h"

namespace {

/// OpenAL glides to a new volume, and what it has mixed takes a while to the speakers.
constexpr std::chrono::milliseconds FadeTime(100);

/// Sounds through OpenAL, on the output that the machine prefers when it is opened.
class OpenAlDevice : public SoundDevice {
 public:
  OpenAlDevice(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {}
  ~OpenAlDevice() override {
    _playing.clear();
    if (alcGetCurrentContext() == _context) alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
  }

  int Start(const Voice& voice) override {
    std::erase_if(_playing, [](const auto& entry) { return !entry.second.voice->IsPlaying(); });
    if (voice.clip->takes.empty()) return 0;
    std::unique_ptr<OpenAlVoice> started = OpenAlVoice::Make(voice);
    if (!started) return 0;
    started->SetPaused(_allPaused);
    _playing[++_last] = {std::move(started)};
    return _last;
  }
  void Change(int number, float volume, float pitch, bool loop) override {
    if (OpenAlVoice* voice = Find(number)) voice->Change(volume, pitch, loop);
  }
  void Pause(int number, bool paused) override {
    auto found = _playing.find(number);
    if (found == _playing.end()) return;
    found->second.isPaused = paused;
    found->second.voice->SetPaused(paused || _allPaused);
  }
  void Stop(int number) override { _playing.erase(number); }
  bool IsPlaying(int number) override {
    const OpenAlVoice* voice = Find(number);
    return voice && voice->IsPlaying();
  }
  float Time(int number) override {
    const OpenAlVoice* voice = Find(number);
    return voice ? voice->Time() : 0;
  }
  void SetTime(int number, float seconds) override {
    if (OpenAlVoice* voice = Find(number)) voice->SetTime(seconds);
  }
  /// Sounds would click if they broke off, so they fade first.
  void PauseAll(bool paused) override {
    if (_allPaused == paused) return;
    _allPaused = paused;
    if (!paused) SetResting(false);
    if (paused) alListenerf(AL_GAIN, 0);
    if (paused && !_playing.empty()) std::this_thread::sleep_for(FadeTime);
    for (auto& [number, playing] : _playing) playing.voice->SetPaused(playing.isPaused || paused);
    if (!paused) alListenerf(AL_GAIN, 1);
  }
  void Rest() override { SetResting(_allPaused); }
  void Update() override {
    for (auto& [number, playing] : _playing) playing.voice->Update();
  }
  bool IsLost() const override {
    ALCint isConnected = 1;
    alcGetIntegerv(_device, ALC_CONNECTED, 1, &isConnected);
    return !isConnected;
  }

 private:
  struct Playing {
    std::unique_ptr<OpenAlVoice> voice;
    bool isPaused = false;
  };
  /// Does nothing if OpenAL cannot pause its output. It then goes on mixing silence.
  void SetResting(bool resting) {
    if (std::exchange(_isResting, resting) == resting) return;
    auto change = reinterpret_cast<LPALCDEVICEPAUSESOFT>(
        alcGetProcAddress(_device, resting ? "alcDevicePauseSOFT" : "alcDeviceResumeSOFT"));
    if (change) change(_device);
  }
  OpenAlVoice* Find(int number) const {
    auto found = _playing.find(number);
    return found == _playing.end() ? nullptr : found->second.voice.get();
  }

  ALCdevice* _device;
  ALCcontext* _context;
  std::map<int, Playing> _playing;
  int _last = 0;
  bool _allPaused = false, _isResting = false;
};

void Ignore(const char* file, int line, const char* function, int code, const char* format, ...) {}

/// On a machine without sound, OpenAL and the library below it would fill the terminal with
/// complaints.
void Hush() {
  setenv("ALSOFT_LOGLEVEL", "0", false);
  void* alsa = dlopen("libasound.so.2", RTLD_LAZY);
  void* setHandler = alsa ? dlsym(alsa, "snd_lib_error_set_handler") : nullptr;
  if (setHandler) reinterpret_cast<int (*)(decltype(&Ignore))>(setHandler)(Ignore);
}

std::unique_ptr<SoundDevice> OpenOutput() {
  ALCdevice* device = alcOpenDevice(nullptr);
  if (!device) return nullptr;
  ALCcontext* context = alcCreateContext(device, nullptr);
  if (context && alcMakeContextCurrent(context))
    return std::make_unique<OpenAlDevice>(device, context);
  if (context) alcDestroyContext(context);
  alcCloseDevice(device);
  return nullptr;
}

}  // namespace

std::unique_ptr<SoundDevice> OpenSoundDevice() {
  Hush();
  std::unique_ptr<SoundDevice> output = OpenOutput();
  if (!output) Log::Message("This machine plays no sound now; the game goes on without");
  return MakeSteadySoundDevice(std::move(output), OpenOutput);
}
