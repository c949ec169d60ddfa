#include "Engine/Drawing/Sprite.h"

#include <mutex>
#include <unordered_map>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentCheck.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/ContentSources.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Drawing/UnheldPages.h"
#include "Engine/Storage/Files.h"

namespace {

struct Page {
  std::string name, file;
  bool isBundled = false;
  int width = 1, height = 1;
  std::weak_ptr<Texture> texture;
  std::weak_ptr<const Texture> lent;  // the same, while somebody holds it
  ContentSources sources;
};

struct Entry {
  Page* page = nullptr;
  Sprite sprite;  // without its texture
};

/// The pictures of one index, by name, and the pages on which they lie.
struct Atlases {
  std::unordered_map<std::string, Page> pages;
  std::unordered_map<std::string, Entry> sprites;
};

std::string PlaceOf(const std::string& file) {
  return Files::Packaged("build/content/Atlases/" + file);
}

Vector2 ToVector(const Value& list, Vector2 fallback) {
  return {list[0].ToFloat(fallback.x), list[1].ToFloat(fallback.y)};
}

Entry ReadEntry(const std::string& name, const Value& data, Page& page) {
  Sprite sprite{.name = name};
  float width = static_cast<float>(page.width), height = static_cast<float>(page.height);
  sprite.texels = {data["x"].ToFloat() / width, data["y"].ToFloat() / height,
                   data["width"].ToFloat() / width, data["height"].ToFloat() / height};
  sprite.size = ToVector(data["size"], sprite.size);
  sprite.pivot = ToVector(data["pivot"], sprite.pivot);
  const Value &offset = data["offset"], &slice = data["slice"];
  sprite.trimmed = Rect::Between({offset[0].ToFloat(), offset[1].ToFloat()},
                                 {offset[2].ToFloat(1), offset[3].ToFloat(1)});
  sprite.slice = {slice[0].ToFloat(), slice[1].ToFloat(), slice[2].ToFloat(), slice[3].ToFloat()};
  return {&page, std::move(sprite)};
}

Atlases ReadAtlases(const std::string& text, bool areBundled) {
  Atlases atlases;
  JsonError error;
  Value index = ParseJson(text, &error);
  if (error) Log::Error("The index of the pictures is broken: " + error.text);
  for (const auto& [name, data] : index["pages"].Entries()) {
    Page& page = atlases.pages[name];
    page.name = name, page.file = data["file"].ToText(), page.isBundled = areBundled;
    page.width = data["width"].ToInt(1), page.height = data["height"].ToInt(1);
  }
  for (const auto& [name, data] : index["sprites"].Entries()) {
    atlases.sprites[name] = ReadEntry(name, data, atlases.pages[data["page"].ToText()]);
  }
  return atlases;
}

Atlases& PackagedAtlases() {
  static Atlases atlases = [] {
    auto text = Files::Read(PlaceOf("index.json"));
    if (!text) Log::Error("The pictures have not been built: there is no " + PlaceOf("index.json"));
    return ReadAtlases(text.value_or("{}"), false);
  }();
  return atlases;
}

/// Looks in the atlases of open bundles. Can be called on any thread.
const Entry* FindBundled(const std::string& name) {
  static std::mutex mutex;
  static std::map<std::string, Atlases> byIndex;  // never shrinks: pages under way point into it
  static std::vector<const Atlases*> open;
  static unsigned version = 0;

  std::lock_guard lock(mutex);
  if (unsigned now = ContentFiles::Version("Atlases"); now != std::exchange(version, now)) {
    open.clear();
    for (const std::string& key : ContentFiles::Keys("Atlases")) {
      auto index = ContentFiles::Read("Atlases", key);
      if (!index) continue;
      auto [atlases, isNew] = byIndex.try_emplace(index->bytes);
      if (isNew) atlases->second = ReadAtlases(index->bytes, true);
      open.push_back(&atlases->second);
    }
  }
  for (const Atlases* atlases : open) {
    if (auto found = atlases->sprites.find(name); found != atlases->sprites.end())
      return &found->second;
  }
  return nullptr;
}

const Entry* FindEntry(const std::string& name) {
  if (const Entry* bundled = FindBundled(name)) return bundled;
  if (ContentCheck::Running()) return nullptr;  // it has added all pictures that there will be
  auto found = PackagedAtlases().sprites.find(name);
  return found == PackagedAtlases().sprites.end() ? nullptr : &found->second;
}

ContentReader FileOf(const Page& page) {
  if (page.isBundled) {
    if (ContentReader file = ContentFiles::Find("Pages", page.name)) return file;
  }
  return [place = PlaceOf(page.isBundled ? page.name : page.file)] {
    return ContentFile{place, Files::Read(place).value_or("")};
  };
}

std::shared_ptr<const Texture> TextureOf(Page& page) {
  // The page's bundle may have been replaced, by one with another picture in the same place.
  const bool isCurrent = !page.sources.HaveChanged();
  if (std::shared_ptr<const Texture> lent = page.lent.lock(); lent && isCurrent) return lent;
  std::shared_ptr<Texture> texture = isCurrent ? page.texture.lock() : nullptr;
  if (!texture) {
    UnheldPages::MakeWayFor(page.width, page.height);
    page.sources = ContentSources::Of(
        [&] { page.texture = texture = LoadTexture(page.width, page.height, FileOf(page)); });
  }
  if (!texture) return nullptr;
  std::shared_ptr<const Texture> lent = UnheldPages::Lend(std::move(texture));
  page.lent = lent;
  return lent;
}

std::shared_ptr<const Sprite> ReadSprite(const std::string& name) {
  const Entry* found = FindEntry(name);
  bool isMissing = !found;
  if (isMissing) found = FindEntry("missing");
  if (!found) return std::make_shared<Sprite>(Sprite{.name = "missing"});
  auto sprite = std::make_shared<Sprite>(found->sprite);
  if (isMissing) sprite->size = {1, 1};  // a cell; interface elements have a size of their own
  sprite->texture = TextureOf(*found->page);
  return sprite;
}

/// The names of all pictures that there will be: see `ContentCheck`.
const ContentNames spriteNames("sprite", [] {
  std::set<std::string> names;
  for (const std::string& key : ContentFiles::Keys("Atlases")) {
    if (auto index = ContentFiles::Read("Atlases", key)) {
      for (const auto& [name, sprite] : ParseJson(index->bytes)["sprites"].Entries())
        names.insert(name);
    }
  }
  return names;
});

const AssetKind<Sprite> sprites("sprite", ReadSprite, {.has = [](const std::string& name) {
                                  return FindEntry(name) != nullptr;
                                }});

}  // namespace

std::shared_ptr<const Sprite> MakeSprite(const Bitmap& bitmap, float unitsPerPixel) {
  auto sprite = std::make_shared<Sprite>();
  sprite->texels = {0, 0, 1, 1};
  sprite->size = Vector2{float(bitmap.width), float(bitmap.height)} * unitsPerPixel;
  if (DrawDevice* device = DrawDevice::Current(); device && !bitmap.IsEmpty())
    sprite->texture = MakeTexture(*device, bitmap);
  return sprite;
}
