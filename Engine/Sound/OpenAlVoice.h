#pragma once

#include <deque>
#include <memory>
#include <span>

#include <AL/al.h>

#include "Engine/Sound/SoundDevice.h"
#include "Engine/Sound/SoundFile.h"

/// One sound on its way through OpenAL. Of a long one, only some seconds ahead are read.
class OpenAlVoice {
 public:
  /// None when OpenAL has no room for another one.
  static std::unique_ptr<OpenAlVoice> Make(const SoundDevice::Voice& voice);
  ~OpenAlVoice();
  OpenAlVoice(const OpenAlVoice&) = delete;

  void Change(float volume, float pitch, bool loop);
  void SetPaused(bool paused);
  bool IsPlaying() const;  ///< also while it is paused
  float Time() const;
  void SetTime(float seconds);
  /// Reads the next samples. Called once a frame.
  void Update();

 private:
  struct Piece {
    ALuint buffer = 0;
    float start = 0, length = 0;  // seconds in the take
  };

  OpenAlVoice(ALuint source, const SoundDevice::Voice& voice);
  const SoundClip::Take& Take() const;
  ALint Ask(ALenum what) const;
  void Queue(std::span<const std::int16_t> samples, float start);
  void ReadPiece();
  void DropPlayed();

  ALuint _source;
  std::shared_ptr<const SoundClip> _clip;
  int _take;
  bool _loop = false, _paused = false;
  std::deque<Piece> _pieces;         // a single one when the clip holds the samples
  std::unique_ptr<SoundFile> _file;  // otherwise the samples are read from here
  std::int64_t _moment = 0;          // up to which it has been read
  bool _isRead = false;              // to its end
};
