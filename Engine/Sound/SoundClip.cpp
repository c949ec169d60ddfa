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

std::shared_ptr<const SoundClip> Decode(const std::string& bytes, const std::string& key) {
  Bytes source{bytes};
  OggVorbis_File file;
  if (ov_open_callbacks(&source, &file, nullptr, 0, {&Bytes::Read, nullptr, nullptr, nullptr}) !=
      0) {
    Log::Warning("Sound " + key + " cannot be read");
    return nullptr;
  }
  int rate = static_cast<int>(ov_info(&file, -1)->rate), channels = ov_info(&file, -1)->channels;
  std::vector<std::int16_t> samples;
  std::array<std::int16_t, 8192> piece;
  int section = 0;
  for (;;) {
    long size =
        ov_read(&file, reinterpret_cast<char*>(piece.data()), sizeof(piece), 0, 2, 1, &section);
    if (size <= 0) break;
    samples.insert(samples.end(), piece.begin(), piece.begin() + size / 2);
  }
  ov_clear(&file);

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
