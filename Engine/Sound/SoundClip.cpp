#include "Engine/Sound/SoundClip.h"

#include <algorithm>

#include "Engine/App/Engine.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Sound/ComingSounds.h"
#include "Engine/Sound/Decoding.h"
#include "Engine/Sound/SoundFile.h"
#include "Engine/Storage/ComingFiles.h"
#include "Engine/Storage/Files.h"

namespace {

constexpr float LongestHeld = 12;  // seconds; a minute of music would take ten megabytes

std::string PathOf(const std::string& key) {
  return Files::Packaged("build/content/Sounds/" + key + ".ogg");
}

float Seconds(const SoundFile::Take& take) {
  return static_cast<float>(take.moments) / static_cast<float>(take.rate);
}

SoundClip::Take ReadTake(SoundFile& file, int number, bool isHeard) {
  const SoundFile::Take& heads = file.Takes()[static_cast<std::size_t>(number)];
  SoundClip::Take take{
      .length = Seconds(heads), .channels = heads.channels, .rate = heads.rate, .samples = {}};
  if (!isHeard || take.length > LongestHeld) return take;
  take.samples.resize(static_cast<std::size_t>(heads.moments * heads.channels));
  file.GoTo(number, 0);
  take.samples.resize(file.Read(take.samples));
  return take;
}

std::shared_ptr<const SoundClip> Decode(std::string bytes, const std::string& key) {
  Engine* engine = Engine::Running();
  return DecodeSound(std::move(bytes), key, engine && !engine->Sound().IsSilent());
}

const AssetKind<SoundClip> soundClips(
    "sound",
    [](const std::string& key) -> std::shared_ptr<const SoundClip> {
      if (auto bundled = ContentFiles::Read("Sounds", key)) return Decode(bundled->bytes, key);
      std::optional<std::string> bytes = Files::Read(PathOf(key));
      return bytes ? Decode(std::move(*bytes), key) : nullptr;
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

std::shared_ptr<const SoundClip> DecodeSound(std::string bytes, const std::string& key,
                                             bool isHeard) {
  auto clip = std::make_shared<SoundClip>();
  clip->name = key;
  clip->file = std::make_shared<const std::string>(std::move(bytes));
  std::unique_ptr<SoundFile> file = SoundFile::Open(clip->file);
  if (!file) {
    ContentFiles::Report("Sound " + key, "it cannot be read");
    return nullptr;
  }
  clip->climbs = file->HasNote("TAKES=climb");
  for (int i = 0; i < std::ssize(file->Takes()); ++i) {
    clip->takes.push_back(ReadTake(*file, i, isHeard));
    clip->length = std::max(clip->length, clip->takes.back().length);
  }
  return clip;
}
