#include "Engine/Drawing/PictureLoading.h"

#include <algorithm>
#include <atomic>
#include <deque>
#include <limits>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"

namespace {

/// This takes about two milliseconds. A frame may spend it twice: on pictures that are seen, and on
/// others.
constexpr int MostPixelsInAFrame = 1 << 20;
/// Without this limit, decoded pictures that wait to be handed over would take more memory than all
/// that is shown.
constexpr int MostPixelsUnderWay = 1 << 22;

/// Some drivers take a texture's memory from the program's own, and the first touch of new memory
/// is slow. So this touches as much as a texture will need, in the background.
class Room {
 public:
  explicit Room(std::size_t size) : _bytes(new std::uint8_t[size]) {
    constexpr std::size_t Page = 4096;
    for (std::size_t at = 0; at < size; at += Page)
      const_cast<volatile std::uint8_t&>(_bytes[at]) = 1;
  }

 private:
  std::unique_ptr<std::uint8_t[]> _bytes;
};

/// A picture on its way into a texture, which may be dropped meanwhile.
class Loading {
 public:
  Loading(const std::shared_ptr<Texture>& texture, ContentReader picture)
      : _texture(texture),
        _width(texture->Width()),
        _height(texture->Height()),
        _read(std::move(picture)) {}

  /// Can be called on any thread.
  void Decode() {
    try {
      if (!IsDropped()) Read();
    } catch (...) {
      Log::CurrentException("A picture");
    }
    _isDecoded = true;
  }
  bool IsDecoded() const { return _isDecoded; }
  bool IsDropped() const { return _texture.expired(); }
  int Pixels() const { return _width * _height; }

  /// Hands over the next rows, as many as `pixels` allows, and subtracts them from it. True if
  /// nothing is left to do.
  bool HandOver(int& pixels) {
    constexpr int RowsOfAStrip = 16;  // as textures want them
    std::shared_ptr<Texture> texture = _texture.lock();
    if (!texture || _bitmap.IsEmpty()) return true;
    _room.reset();  // the texture takes its memory
    int rows = std::min(_height - _row, std::max(pixels / _width / RowsOfAStrip, 1) * RowsOfAStrip);
    texture->Update(0, _row, _width, rows, _bitmap.At(0, _row), true);
    _row += rows;
    pixels -= rows * _width;
    return _row == _height;
  }

  bool IsFor(const std::shared_ptr<const Texture>& texture) const {
    return texture && _texture.lock() == texture;
  }
  bool IsShown(const DrawList& list) const {
    std::shared_ptr<const Texture> texture = _texture.lock();
    return texture && std::ranges::any_of(list.Batches(), [&](const DrawList::Batch& batch) {
             return batch.state.texture == texture;
           });
  }

 private:
  void Read() {
    const ContentFile file = _read();
    std::optional<Bitmap> bitmap = DecodePicture(file.bytes);
    if (bitmap && bitmap->width == _width && bitmap->height == _height) {
      _bitmap = std::move(*bitmap);
      Premultiply(_bitmap.pixels);
      _room.emplace(_bitmap.pixels.size() * 3 / 2);
    } else {
      Log::Error(file.place + " is not the picture that its index describes");
    }
  }

  std::weak_ptr<Texture> _texture;
  int _width, _height;
  ContentReader _read;
  std::atomic<bool> _isDecoded = false;
  Bitmap _bitmap;
  std::optional<Room> _room;
  int _row = 0;  // the first row that the texture does not have yet
};

std::deque<std::shared_ptr<Loading>> waiting;
std::vector<std::shared_ptr<Loading>> underWay;
const Reset resetLoading([] { waiting.clear(), underWay.clear(); });

void BeginNext();

void GoOn(const std::shared_ptr<Loading>& picture, int& pixels) {
  if (pixels <= 0 || !picture->HandOver(pixels)) return;
  std::erase(underWay, picture);
  BeginNext();
}

void GoOnInTurn(const std::shared_ptr<Loading>& picture) {
  static std::int64_t frame = 0;
  static int pixels = 0;
  if (std::exchange(frame, Clock::Frame()) != Clock::Frame()) pixels = MostPixelsInAFrame;
  if (std::ranges::count(underWay, picture)) GoOn(picture, pixels);
  if (std::ranges::count(underWay, picture)) MainThread::Post([picture] { GoOnInTurn(picture); });
}

void Begin(const std::shared_ptr<Loading>& picture) {
  underWay.push_back(picture);
  Workers::Run([picture] { picture->Decode(); }, [picture] { GoOnInTurn(picture); });
  int all = std::numeric_limits<int>::max();
  if (picture->IsDecoded()) GoOn(picture, all);  // workers run inline, so it is ready at once
}

bool HasRoomFor(const Loading& next) {
  int pixels = next.Pixels();
  for (const auto& picture : underWay) pixels += picture->Pixels();
  return underWay.empty() || pixels <= MostPixelsUnderWay;
}

void BeginNext() {
  while (!waiting.empty() && (waiting.front()->IsDropped() || HasRoomFor(*waiting.front()))) {
    auto next = std::move(waiting.front());
    waiting.pop_front();
    if (!next->IsDropped()) Begin(next);
  }
}

}  // namespace

std::shared_ptr<Texture> LoadTexture(int width, int height, ContentReader picture) {
  DrawDevice* device = DrawDevice::Current();
  if (!device) return nullptr;
  auto texture = device->MakeTexture(width, height, Texture::Format::Color, nullptr);
  if (device->IsSilent()) return texture;
  waiting.push_back(std::make_shared<Loading>(texture, std::move(picture)));
  BeginNext();
  return texture;
}

bool IsThere(const std::shared_ptr<const Texture>& picture) {
  auto fillsIt = [&](const auto& loading) { return loading->IsFor(picture); };
  return std::ranges::none_of(waiting, fillsIt) && std::ranges::none_of(underWay, fillsIt);
}

void FinishPictures(const DrawList& list) {
  auto isShown = [&](const auto& picture) { return picture->IsShown(list); };
  std::ranges::stable_partition(waiting, isShown);
  int pixels = MostPixelsInAFrame;
  for (const auto& picture : std::vector(underWay)) {
    if (pixels > 0 && picture->IsDecoded() && isShown(picture)) GoOn(picture, pixels);
  }
}

bool ArePicturesThere(const DrawList& list) {
  auto isShown = [&](const auto& picture) { return picture->IsShown(list); };
  return std::ranges::none_of(waiting, isShown) && std::ranges::none_of(underWay, isShown);
}
