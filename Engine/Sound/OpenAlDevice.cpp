#include <map>
#include <unordered_map>

#include <AL/al.h>
#include <AL/alc.h>

#include "Engine/Core/Log.h"
#include "Engine/Sound/SoundDevice.h"

namespace {

/// Sounds through OpenAL. Buffers are kept for as long as their clip lives.
class OpenAlDevice : public SoundDevice {
 public:
  OpenAlDevice(ALCdevice* device, ALCcontext* context) : _device(device), _context(context) {
    alListenerf(AL_GAIN, 1);
  }
  ~OpenAlDevice() override {
    for (auto& [number, source] : _sources) alDeleteSources(1, &source.name);
    for (auto& [clip, buffer] : _buffers) alDeleteBuffers(1, &buffer.name);
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(_context);
    alcCloseDevice(_device);
  }

  int Start(const Voice& voice) override {
    ForgetEnded();
    ALuint name = 0;
    alGetError();
    alGenSources(1, &name);
    if (alGetError() != AL_NO_ERROR) return 0;
    alSourcei(name, AL_BUFFER, static_cast<ALint>(BufferOf(voice.clip)));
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
  struct Buffer {
    ALuint name = 0;
    std::weak_ptr<const SoundClip> clip;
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

  ALuint BufferOf(const std::shared_ptr<const SoundClip>& clip) {
    Buffer& buffer = _buffers[clip.get()];
    if (buffer.name && !buffer.clip.expired()) return buffer.name;
    if (buffer.name) alDeleteBuffers(1, &buffer.name);  // of an earlier clip in the same place
    alGenBuffers(1, &buffer.name);
    alBufferData(buffer.name, clip->channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
                 clip->samples.data(),
                 static_cast<ALsizei>(clip->samples.size() * sizeof(std::int16_t)), clip->rate);
    buffer.clip = clip;
    return buffer.name;
  }

  void ForgetEnded() {
    std::erase_if(_sources, [](auto& entry) {
      if (StateOf(entry.second.name) != AL_STOPPED) return false;
      alDeleteSources(1, &entry.second.name);
      return true;
    });
    std::erase_if(_buffers, [](auto& entry) {
      if (!entry.second.clip.expired()) return false;
      alDeleteBuffers(1, &entry.second.name);
      return true;
    });
  }

  ALCdevice* _device;
  ALCcontext* _context;
  std::map<int, Source> _sources;
  std::unordered_map<const SoundClip*, Buffer> _buffers;
  int _last = 0;
  bool _allPaused = false;
};

}  // namespace

std::unique_ptr<SoundDevice> OpenSoundDevice() {
  if (ALCdevice* device = alcOpenDevice(nullptr)) {
    ALCcontext* context = alcCreateContext(device, nullptr);
    if (context && alcMakeContextCurrent(context))
      return std::make_unique<OpenAlDevice>(device, context);
    alcCloseDevice(device);
  }
  Log::Message("This machine plays no sound; the game goes on without");
  return MakeSilentSoundDevice();
}
