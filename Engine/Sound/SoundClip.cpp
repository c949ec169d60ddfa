#include "Engine/Sound/SoundClip.h"

#include <algorithm>
#include <array>
#include <cstring>
#include <vector>

#include <vorbis/vorbisfile.h>

#include "Engine/App/Engine.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Storage/Files.h"

namespace {

std::string PathOf(const std::string& key) {
  return Files::Packaged("build/content/Sounds/" + key + ".ogg");
}

// A few hostile bytes could otherwise ask for days of sound.
constexpr int HighestRate = 192'000, MostChannels = 2;
constexpr std::size_t MostSamples = 100'000'000;  // nearly twenty minutes

/// Reads bytes in memory in place of a file.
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
};

std::nullptr_t Refuse(const std::string& key) {
  Log::Warning("Sound " + key + " cannot be read");
  return nullptr;
}

std::shared_ptr<const SoundClip> Decode(const std::string& bytes, const std::string& key) {
  Bytes source{bytes};
  OggVorbis_File file;
  if (ov_open_callbacks(&source, &file, nullptr, 0, {&Bytes::Read, nullptr, nullptr, nullptr}) != 0)
    return Refuse(key);
  std::unique_ptr<OggVorbis_File, int (*)(OggVorbis_File*)> end(&file, ov_clear);
  const vorbis_info& info = *ov_info(&file, -1);
  if (info.rate > HighestRate || info.channels > MostChannels) return Refuse(key);
  int rate = static_cast<int>(info.rate), channels = info.channels;
  std::vector<std::int16_t> samples;
  std::array<std::int16_t, 8192> piece;
  int section = 0;
  for (;;) {
    long size =
        ov_read(&file, reinterpret_cast<char*>(piece.data()), sizeof(piece), 0, 2, 1, &section);
    if (size <= 0) break;
    if (samples.size() > MostSamples) return Refuse(key);
    samples.insert(samples.end(), piece.begin(), piece.begin() + size / 2);
  }

  auto clip = std::make_shared<SoundClip>();
  clip->name = key;
  clip->length = static_cast<float>(samples.size()) / static_cast<float>(channels * rate);
  if (Engine* engine = Engine::Running())
    clip->stored = engine->Sound().Store(samples, channels, rate);
  return clip;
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
           return ContentFiles::Has("Sounds", key) || Files::Exists(PathOf(key));
         },
     .anyThread = true});

}  // namespace
