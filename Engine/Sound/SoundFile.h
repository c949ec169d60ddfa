#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include <vorbis/vorbisfile.h>

/// Reads the samples in the bytes of an Ogg file. Several recordings in a row make one file: the
/// takes of a clip.
class SoundFile {
 public:
  struct Take {
    int channels, rate;
    std::int64_t moments;  ///< samples of each channel
  };

  /// Null if the bytes hold no sound, or one of an unusual kind.
  static std::unique_ptr<SoundFile> Open(std::shared_ptr<const std::string> bytes);
  ~SoundFile() { ov_clear(&_file); }
  SoundFile(const SoundFile&) = delete;

  const std::vector<Take>& Takes() const { return _takes; }
  /// Whether the file has this comment, such as "TAKES=climb".
  bool HasNote(std::string_view note);
  void GoTo(int take, std::int64_t moment);
  /// Fills `samples` from the present moment on. Returns how many were read: fewer only at the end
  /// of the take.
  std::size_t Read(std::span<std::int16_t> samples);

 private:
  explicit SoundFile(std::shared_ptr<const std::string> bytes) : _bytes(std::move(bytes)) {}
  bool ReadHeads();

  static std::size_t ReadBytes(void* into, std::size_t size, std::size_t count, void* self);
  static int SeekByte(void* self, ogg_int64_t offset, int whence);
  static long TellByte(void* self);

  std::shared_ptr<const std::string> _bytes;
  std::size_t _at = 0;
  OggVorbis_File _file{};
  std::vector<Take> _takes;
  int _take = 0;
};
