#include <map>
#include <vector>

#include <AL/al.h>
#include <AL/alc.h>

#include "Engine/Core/Log.h"
#include "Engine/Sound/SoundDevice.h"

namespace {

/// The machine's output; open for as long as anything is stored in it.
struct Output {
  ALCdevice* device;
  ALCcontext* context;

  ~Output() {
    if (alcGetCurrentContext() == context) alcMakeContextCurrent(nullptr);
    alcDestroyContext(context);
    alcCloseDevice(device);
  }
};

/// The samples of one clip, in buffers that play one after another.
struct Buffers {
  std::shared_ptr<Output> output;
  std::vector<ALuint> names;

  ~Buffers() {
    if (alcGetCurrentContext() == output->context)
      alDeleteBuffers(static_cast<ALsizei>(names.size()), names.data());
  }
};

/// Sounds through OpenAL.
class OpenAlDevice : public SoundDevice {
 public:
  explicit OpenAlDevice(std::shared_ptr<Output> output) : _output(std::move(output)) {}
  ~OpenAlDevice() override {
    for (auto& [number, source] : _sources) alDeleteSources(1, &source.name);
  }

  std::shared_ptr<const void> Store(std::span<const std::int16_t> samples, int channels,
                                    int rate) override {
    auto buffers = std::make_shared<Buffers>(_output);
    // OpenAL lets nobody begin a sound while it takes samples in, so it gets a second at a time.
    auto second = static_cast<std::size_t>(channels * rate);
    for (; !samples.empty(); samples = samples.subspan(std::min(second, samples.size()))) {
      auto piece = samples.first(std::min(second, samples.size()));
      alGenBuffers(1, &buffers->names.emplace_back());
      alBufferData(buffers->names.back(), channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
                   piece.data(), static_cast<ALsizei>(piece.size_bytes()), rate);
    }
    return buffers;
  }
  int Start(const Voice& voice) override {
    ForgetEnded();
    ALuint name = 0;
    const auto* buffers = static_cast<const Buffers*>(voice.clip->stored.get());
    if (!buffers) return 0;
    alGetError();
    alGenSources(1, &name);
    if (alGetError() != AL_NO_ERROR) return 0;
    alSourceQueueBuffers(name, static_cast<ALsizei>(buffers->names.size()), buffers->names.data());
    alSourcei(name, AL_SOURCE_RELATIVE, AL_TRUE);
    alSourcef(name, AL_SEC_OFFSET, voice.start);
    _sources[++_last] = {name, voice.clip, false};
    Change(_last, voice.volume, voice.pitch, voice.loop);
    alSourcePlay(name);
    if (_allPaused) alSourcePause(name);
    return _last;
  }
  void Change(int number, float volume, float pitch, bool loop) override {
    ALuint name = NameOf(number);
    if (!name) return;
    alSourcef(name, AL_GAIN, volume);
    alSourcef(name, AL_PITCH, pitch);
    alSourcei(name, AL_LOOPING, loop);
  }
  void Pause(int number, bool paused) override {
    auto found = _sources.find(number);
    if (found == _sources.end()) return;
    found->second.paused = paused;
    Follow(found->second);
  }
  void Stop(int number) override {
    if (ALuint name = NameOf(number)) alDeleteSources(1, &name);
    _sources.erase(number);
  }
  bool IsPlaying(int number) override {
    return NameOf(number) && StateOf(NameOf(number)) != AL_STOPPED;
  }
  float Time(int number) override {
    float seconds = 0;
    if (ALuint name = NameOf(number)) alGetSourcef(name, AL_SEC_OFFSET, &seconds);
    return seconds;
  }
  void SetTime(int number, float seconds) override {
    if (ALuint name = NameOf(number)) alSourcef(name, AL_SEC_OFFSET, seconds);
  }
  void PauseAll(bool paused) override {
    _allPaused = paused;
    for (auto& [number, source] : _sources) Follow(source);
  }

 private:
  struct Source {
    ALuint name = 0;
    std::shared_ptr<const SoundClip> clip;
    bool paused = false;
  };
  static ALint StateOf(ALuint name) {
    ALint state = AL_STOPPED;
    alGetSourcei(name, AL_SOURCE_STATE, &state);
    return state;
  }
  ALuint NameOf(int number) const {
    auto found = _sources.find(number);
    return found == _sources.end() ? 0 : found->second.name;
  }
  void Follow(const Source& source) {
    ALint state = StateOf(source.name);
    bool pauses = source.paused || _allPaused;
    if (pauses && state == AL_PLAYING) alSourcePause(source.name);
    if (!pauses && state == AL_PAUSED) alSourcePlay(source.name);
  }

  void ForgetEnded() {
    std::erase_if(_sources, [](auto& entry) {
      if (StateOf(entry.second.name) != AL_STOPPED) return false;
      alDeleteSources(1, &entry.second.name);
      return true;
    });
  }

  std::shared_ptr<Output> _output;
  std::map<int, Source> _sources;
  int _last = 0;
  bool _allPaused = false;
};

}  // namespace

std::unique_ptr<SoundDevice> OpenSoundDevice() {
  if (ALCdevice* device = alcOpenDevice(nullptr)) {
    ALCcontext* context = alcCreateContext(device, nullptr);
    if (context && alcMakeContextCurrent(context))
      return std::make_unique<OpenAlDevice>(std::make_shared<Output>(device, context));
    alcCloseDevice(device);
  }
  Log::Message("This machine plays no sound; the game goes on without");
  return MakeSilentSoundDevice();
}
