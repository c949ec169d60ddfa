#include "Engine/Drawing/Sprite.h"

#include <algorithm>
#include <chrono>
#include <future>
#include <mutex>
#include <unordered_map>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Storage/Files.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"

namespace {

/// The pixels of a page, and memory that its texture will need where the driver takes it from the
/// program's own. The first touch of new memory is slow, so that happens beside the frame.
struct Decoded {
  explicit Decoded(Bitmap picture)
      : bitmap(std::move(picture)), room(bitmap.pixels.size() * 3 / 2, 1) {}

  Bitmap bitmap;
  std::vector<std::uint8_t> room;
};

struct Page {
  std::string name, file;
  bool isBundled = false;
  int width = 1, height = 1;
  std::weak_ptr<Texture> texture;
  std::future<std::optional<Decoded>> decoded;  // not valid when nothing is under way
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

/// In the atlases of the bundles that are open. From any thread.
const Entry* FindBundled(const std::string& name) {
  static std::mutex mutex;
  static std::map<std::string, Atlases> byIndex;  // never shrinks: pages under way point into it
  static std::vector<const Atlases*> open;
  static unsigned version = 0;

  std::lock_guard lock(mutex);
  if (unsigned now = ContentFiles::Version(); now != std::exchange(version, now)) {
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
  auto found = PackagedAtlases().sprites.find(name);
  return found == PackagedAtlases().sprites.end() ? nullptr : &found->second;
}

std::vector<Page*> loading;

bool IsDecoded(const Page& page) {
  return page.decoded.valid() &&
         page.decoded.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

/// Hands a page that has been decoded to the drawing.
void Finish(Page& page) {
  if (!IsDecoded(page)) return;
  std::erase(loading, &page);
  std::optional<Decoded> decoded = page.decoded.get();
  std::shared_ptr<Texture> texture = page.texture.lock();
  if (!texture || !decoded) return;
  decoded->room = std::vector<std::uint8_t>();  // the texture takes its place
  texture->Update(0, 0, page.width, page.height, decoded->bitmap.pixels.data(), true);
}

/// A few in each frame, for that takes up to a millisecond a page.
void FinishInTurn(Page& page) {
  constexpr int MostInAFrame = 4;
  static std::int64_t frame = 0;
  static int finished = 0;
  if (std::exchange(frame, Clock::Frame()) != Clock::Frame()) finished = 0;
  if (++finished > MostInAFrame) return MainThread::Post([&page] { FinishInTurn(page); });
  Finish(page);
}

std::optional<Decoded> DecodePage(const ContentReader& read, int width, int height) {
  const ContentFile file = read();
  std::optional<Bitmap> bitmap = DecodePicture(file.bytes);
  if (bitmap && bitmap->width == width && bitmap->height == height) {
    Premultiply(bitmap->pixels);
    return Decoded(std::move(*bitmap));
  }
  Log::Error(file.place + " is not the picture that its index describes");
  return {};
}

bool IsShown(const Page& page, const DrawList& list) {
  std::shared_ptr<const Texture> texture = page.texture.lock();
  return texture && std::ranges::any_of(list.Batches(), [&](const DrawList::Batch& batch) {
           return batch.state.texture == texture;
         });
}

std::shared_ptr<const Texture> TextureOf(Page& page) {
  DrawDevice* device = DrawDevice::Current();
  std::shared_ptr<Texture> texture = page.texture.lock();
  if (texture || !device) return texture;
  texture = device->MakeTexture(page.width, page.height, Texture::Format::Color, nullptr);
  page.texture = texture;
  if (device->IsSilent()) return texture;

  ContentReader file = page.isBundled ? ContentFiles::Find("Pages", page.name) : nullptr;
  if (!file) {
    file = [place = PlaceOf(page.isBundled ? page.name : page.file)] {
      return ContentFile{place, Files::Read(place).value_or("")};
    };
  }
  auto decode = std::make_shared<std::packaged_task<std::optional<Decoded>()>>(
      [file = std::move(file), width = page.width, height = page.height] {
        return DecodePage(file, width, height);
      });
  page.decoded = decode->get_future();
  loading.push_back(&page);
  Workers::Run([decode] { (*decode)(); }, [&page] { FinishInTurn(page); });
  return texture;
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

const AssetKind<Sprite> sprites("sprite", ReadSprite, {.has = [](const std::string& name) {
                                  return FindEntry(name) != nullptr;
                                }});

}  // namespace

void FinishPictures(const DrawList& list) {
  for (Page* page : std::vector(loading)) {
    if (IsDecoded(*page) && IsShown(*page, list)) Finish(*page);
  }
}

bool ArePicturesThere(const DrawList& list) {
  return std::ranges::none_of(loading, [&](const Page* page) { return IsShown(*page, list); });
}

std::shared_ptr<const Sprite> MakeSprite(const Bitmap& bitmap, float unitsPerPixel) {
  auto sprite = std::make_shared<Sprite>();
  sprite->texels = {0, 0, 1, 1};
  sprite->size = Vector2{float(bitmap.width), float(bitmap.height)} * unitsPerPixel;
  if (DrawDevice* device = DrawDevice::Current(); device && !bitmap.IsEmpty())
    sprite->texture = MakeTexture(*device, bitmap);
  return sprite;
}
