#include "Engine/Sound/SoundClip.h"

#include <algorithm>
#include <array>
#include <cstdio>
#include <cstring>
#include <vector>

#include <vorbis/vorbisfile.h>

#include "Engine/App/Engine.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Sound/ComingSounds.h"
#include "Engine/Sound/Decoding.h"
#include "Engine/Storage/ComingFiles.h"
#include "Engine/Storage/Files.h"

namespace {

std::string PathOf(const std::string& key) {
  return Files::Packaged("build/content/Sounds/" + key + ".ogg");
}

// A few hostile bytes could otherwise ask for days of sound.
constexpr int HighestRate = 192'000, MostChannels = 2;
constexpr std::ptrdiff_t MostSamples = 100'000'000;  // nearly twenty minutes

/// Bytes in memory in place of a file.
struct Bytes {
  const std::string& bytes;
  std::size_t at = 0;

  static std::size_t Read(void* into, std::size_t size, std::size_t count, void* source) {
    auto& self = *static_cast<Bytes*>(source);
    std::size_t taken = std::min(size * count, self.bytes.size() - self.at);
    std::memcpy(into, self.bytes.data() + self.at, taken);
    self.at += taken;
    return size ? taken / size : 0;
  }
  static int Seek(void* source, ogg_int64_t offset, int whence) {
    auto& self = *static_cast<Bytes*>(source);
    auto size = static_cast<ogg_int64_t>(self.bytes.size());
    ogg_int64_t from = whence == SEEK_END ? size : whence == SEEK_CUR ? Tell(source) : 0;
    if (from + offset < 0 || from + offset > size) return -1;
    self.at = static_cast<std::size_t>(from + offset);
    return 0;
  }
  static long Tell(void* source) { return static_cast<long>(static_cast<Bytes*>(source)->at); }
};

std::nullptr_t Refuse(const std::string& key) {
  ContentFiles::Report("Sound " + key, "it cannot be read");
  return nullptr;
}

/// Stops soon after too many.
std::vector<std::int16_t> ReadSamples(OggVorbis_File& file) {
  std::vector<std::int16_t> samples;
  std::array<std::int16_t, 8192> piece;
  int section = 0;
  while (std::ssize(samples) <= MostSamples) {
    long size =
        ov_read(&file, reinterpret_cast<char*>(piece.data()), sizeof(piece), 0, 2, 1, &section);
    if (size <= 0) break;
    samples.insert(samples.end(), piece.begin(), piece.begin() + size / 2);
  }
  return samples;
}

std::shared_ptr<const SoundClip> Decode(const std::string& bytes, const std::string& key) {
  Engine* engine = Engine::Running();
  bool isHeard = engine && !IsSilent(engine->Sound());
  return DecodeSound(bytes, key, isHeard ? &engine->Sound() : nullptr);
}

const AssetKind<SoundClip> soundClips(
    "sound",
    [](const std::string& key) -> std::shared_ptr<const SoundClip> {
      if (auto bundled = ContentFiles::Read("Sounds", key)) return Decode(bundled->bytes, key);
      std::optional<std::string> bytes = Files::Read(PathOf(key));
      return bytes ? Decode(*bytes, key) : nullptr;
    },
    {.has =
         [](const std::string& key) {
           return ContentFiles::Has("Sounds", key) || Files::Exists(PathOf(key)) ||
                  IsSoundComing(key);
         },
     .anyThread = true});

}  // namespace

bool IsSoundComing(const std::string& key) {
  return Files::IsComing(Files::Packaged("build/content"), "Sounds/" + key + ".ogg");
}

std::shared_ptr<const SoundClip> DecodeSound(const std::string& bytes, const std::string& key,
                                             SoundDevice* device) {
  Bytes source{bytes};
  OggVorbis_File file;
  if (ov_open_callbacks(&source, &file, nullptr, 0,
                        {&Bytes::Read, &Bytes::Seek, nullptr, &Bytes::Tell}) != 0)
    return Refuse(key);
  std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> end(&file, ov_clear);
  const vorbis_info& info = *ov_info(&file, -1);
  if (info.rate > HighestRate || info.channels > MostChannels) return Refuse(key);
  std::vector<std::int16_t> samples = device ? ReadSamples(file) : std::vector<std::int16_t>();
  auto moments = device ? std::ssize(samples) / info.channels : ov_pcm_total(&file, -1);
  if (moments < 0 || moments > MostSamples / info.channels) return Refuse(key);

  auto clip = std::make_shared<SoundClip>();
  clip->name = key;
  clip->length = static_cast<float>(moments) / static_cast<float>(info.rate);
  if (device) clip->stored = device->Store(samples, info.channels, static_cast<int>(info.rate));
  return clip;
}
