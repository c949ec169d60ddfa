#include "Engine/Drawing/PictureLoading.h"

#include <algorithm>
#include <atomic>
#include <limits>

#include "Engine/Core/Log.h"
#include "Engine/Core/Reset.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Worker.h"
#include "Engine/Time/Clock.h"

namespace {

/// Each takes about two milliseconds: once for what is seen, once for what is not.
constexpr int MostPixelsInAFrame = 1 << 20;

/// Touches memory that a texture will need where the driver takes it from the program's own. The
/// first touch of new memory is slow, so that happens beside the frame.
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

  /// From any thread.
  void Decode() {
    try {
      if (!_texture.expired()) Read();
    } catch (...) {
      Log::CurrentException("A picture");
    }
    _isDecoded = true;
  }
  bool IsDecoded() const { return _isDecoded; }

  /// Its next rows, as many as `pixels` allows, which become less. True when it is over.
  bool HandOver(int& pixels) {
    constexpr int RowsOfAStrip = 16;  // as textures want them
    std::shared_ptr<Texture> texture = _texture.lock();
    if (!texture || _bitmap.IsEmpty()) return true;
    _room.reset();  // the texture takes its place
    int rows = std::min(_height - _row, std::max(pixels / _width / RowsOfAStrip, 1) * RowsOfAStrip);
    texture->Update(0, _row, _width, rows, _bitmap.At(0, _row), true);
    _row += rows;
    pixels -= rows * _width;
    return _row == _height;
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
  int _row = 0;  // the first that the texture does not have yet
};

std::vector<std::shared_ptr<Loading>> loading;
const Reset resetLoading([] { loading.clear(); });

void GoOn(const std::shared_ptr<Loading>& picture, int& pixels) {
  if (pixels > 0 && picture->HandOver(pixels)) std::erase(loading, picture);
}

void GoOnInTurn(const std::shared_ptr<Loading>& picture) {
  static std::int64_t frame = 0;
  static int pixels = 0;
  if (std::exchange(frame, Clock::Frame()) != Clock::Frame()) pixels = MostPixelsInAFrame;
  GoOn(picture, pixels);
  if (std::ranges::count(loading, picture)) MainThread::Post([picture] { GoOnInTurn(picture); });
}

}  // namespace

std::shared_ptr<Texture> LoadTexture(int width, int height, ContentReader picture) {
  DrawDevice* device = DrawDevice::Current();
  if (!device) return nullptr;
  auto texture = device->MakeTexture(width, height, Texture::Format::Color, nullptr);
  if (device->IsSilent()) return texture;
  auto begun = std::make_shared<Loading>(texture, std::move(picture));
  loading.push_back(begun);
  Workers::Run([begun] { begun->Decode(); }, [begun] { GoOnInTurn(begun); });
  int all = std::numeric_limits<int>::max();
  if (begun->IsDecoded()) GoOn(begun, all);  // nothing runs beside the frame
  return texture;
}

void FinishPictures(const DrawList& list) {
  int pixels = MostPixelsInAFrame;
  for (const auto& picture : std::vector(loading)) {
    if (pixels > 0 && picture->IsDecoded() && picture->IsShown(list)) GoOn(picture, pixels);
  }
}

bool ArePicturesThere(const DrawList& list) {
  return std::ranges::none_of(loading, [&](const auto& picture) { return picture->IsShown(list); });
}
