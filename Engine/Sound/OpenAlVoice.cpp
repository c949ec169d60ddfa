#include "Engine/Sound/OpenAlVoice.h"

#include <utility>
#include <vector>

namespace {

constexpr int PiecesInSecond = 4, PiecesAtStart = 4, PiecesAhead = 12;

}  // namespace

std::unique_ptr<OpenAlVoice> OpenAlVoice::Make(const SoundDevice::Voice& voice) {
  ALuint source = 0;
  alGetError();
  alGenSources(1, &source);
  if (alGetError() != AL_NO_ERROR) return nullptr;
  return std::unique_ptr<OpenAlVoice>(new OpenAlVoice(source, voice));
}

OpenAlVoice::OpenAlVoice(ALuint source, const SoundDevice::Voice& voice)
    : _source(source), _clip(voice.clip), _take(voice.take) {
  alSourcei(_source, AL_SOURCE_RELATIVE, AL_TRUE);
  const std::vector<std::int16_t>& samples = Take().samples;
  if (samples.empty())
    _file = SoundFile::Open(_clip->file);
  else
    Queue(samples, 0);
  Change(voice.volume, voice.pitch, voice.loop);
  SetTime(voice.start);
  alSourcePlay(_source);
}

OpenAlVoice::~OpenAlVoice() {
  alDeleteSources(1, &_source);
  for (const Piece& piece : _pieces) alDeleteBuffers(1, &piece.buffer);
}

const SoundClip::Take& OpenAlVoice::Take() const {
  return _clip->takes[static_cast<std::size_t>(_take)];
}

ALint OpenAlVoice::Ask(ALenum what) const {
  ALint answer = 0;
  alGetSourcei(_source, what, &answer);
  return answer;
}

void OpenAlVoice::Change(float volume, float pitch, bool loop) {
  _loop = loop;
  alSourcef(_source, AL_GAIN, volume);
  alSourcef(_source, AL_PITCH, pitch);
  alSourcei(_source, AL_LOOPING, loop && !_file);
}

void OpenAlVoice::SetPaused(bool paused) {
  _paused = paused;
  ALint state = Ask(AL_SOURCE_STATE);
  if (paused && state == AL_PLAYING) alSourcePause(_source);
  if (!paused && state == AL_PAUSED) alSourcePlay(_source);
}

bool OpenAlVoice::IsPlaying() const {
  return Ask(AL_SOURCE_STATE) != AL_STOPPED || (_file && !_isRead);
}

float OpenAlVoice::Time() const {
  float seconds = 0;
  alGetSourcef(_source, AL_SEC_OFFSET, &seconds);
  for (const Piece& piece : _pieces) {
    if (seconds < piece.length) return piece.start + seconds;
    seconds -= piece.length;
  }
  return 0;
}

void OpenAlVoice::SetTime(float seconds) {
  if (!_file) return alSourcef(_source, AL_SEC_OFFSET, seconds);
  ALint state = Ask(AL_SOURCE_STATE);
  alSourceStop(_source);
  DropPlayed();
  _moment = static_cast<std::int64_t>(seconds * static_cast<float>(Take().rate));
  _file->GoTo(_take, _moment);
  _isRead = false;
  for (int i = 0; i < PiecesAtStart; ++i) ReadPiece();
  if (state != AL_INITIAL) alSourcePlay(_source);
  if (_paused) alSourcePause(_source);
}

void OpenAlVoice::Update() {
  if (!_file || _paused) return;
  DropPlayed();
  if (std::ssize(_pieces) < PiecesAhead) ReadPiece();
  // A frame may have lasted longer than what was read ahead.
  if (!_pieces.empty() && Ask(AL_SOURCE_STATE) == AL_STOPPED) alSourcePlay(_source);
}

void OpenAlVoice::ReadPiece() {
  const SoundClip::Take& take = Take();
  std::vector<std::int16_t> samples(
      static_cast<std::size_t>(take.rate / PiecesInSecond * take.channels));
  std::size_t size = _file->Read(samples);
  if (!size && _loop) {
    _file->GoTo(_take, _moment = 0);
    size = _file->Read(samples);
  }
  samples.resize(size);
  _isRead = samples.empty();
  if (_isRead) return;
  Queue(samples, static_cast<float>(_moment) / static_cast<float>(take.rate));
  _moment += static_cast<std::int64_t>(size) / take.channels;
}

void OpenAlVoice::Queue(std::span<const std::int16_t> samples, float start) {
  const SoundClip::Take& take = Take();
  auto moments = static_cast<float>(samples.size() / static_cast<std::size_t>(take.channels));
  Piece piece{.start = start, .length = moments / static_cast<float>(take.rate)};
  alGenBuffers(1, &piece.buffer);
  alBufferData(piece.buffer, take.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16,
               samples.data(), static_cast<ALsizei>(samples.size_bytes()), take.rate);
  alSourceQueueBuffers(_source, 1, &piece.buffer);
  _pieces.push_back(piece);
}

void OpenAlVoice::DropPlayed() {
  for (ALint played = Ask(AL_BUFFERS_PROCESSED); played > 0; --played) {
    alSourceUnqueueBuffers(_source, 1, &_pieces.front().buffer);
    alDeleteBuffers(1, &_pieces.front().buffer);
    _pieces.pop_front();
  }
}
