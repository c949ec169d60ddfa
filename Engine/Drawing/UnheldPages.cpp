#include "Engine/Drawing/UnheldPages.h"

#include <algorithm>
#include <utility>

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/PictureLoading.h"
#include "Engine/Time/Clock.h"

namespace {

constexpr std::ptrdiff_t MostBytes = 16 << 20;
/// A scene's whole background needs its memory in one piece, which small pages would break up. So
/// no page is kept while a large one is loaded, nor when it is dropped with a large one.
constexpr std::ptrdiff_t LargePage = 12 << 20;

/// In bytes, with the smaller copies that a picture has for being shrunk.
std::ptrdiff_t SizeOf(int width, int height) { return std::ptrdiff_t{4} * width * height * 4 / 3; }
std::ptrdiff_t SizeOf(const std::shared_ptr<Texture>& page) {
  return SizeOf(page->Width(), page->Height());
}

}  // namespace

void UnheldPages::MakeWayFor(int width, int height) {
  DrawDevice* device = DrawDevice::Current();
  if (device && SizeOf(width, height) > LargePage) device->Unheld().LetGo();
}

std::shared_ptr<const Texture> UnheldPages::Lend(std::shared_ptr<Texture> page) {
  if (DrawDevice* device = DrawDevice::Current()) device->Unheld().Take(page);
  const Texture* lent = page.get();
  return {lent, [page = std::move(page)](const Texture*) mutable {
            // Weak pointers keep this function. It must not keep the page.
            std::shared_ptr<Texture> unheld = std::move(page);
            if (DrawDevice* device = DrawDevice::Current())
              device->Unheld().Keep(std::move(unheld));
          }};
}

void UnheldPages::Take(const std::shared_ptr<Texture>& page) {
  std::erase(_pages, page);
  if (SizeOf(page) > LargePage) _large = page;
  _held += SizeOf(page);
  _mostHeld = std::max(_mostHeld, _held);
  MakeRoom();
}

void UnheldPages::Keep(std::shared_ptr<Texture> page) {
  _held -= SizeOf(page);
  if (SizeOf(page) > LargePage) {
    LetGo();
    _sceneEnded = Clock::Frame();
  }
  if (_sceneEnded == Clock::Frame()) return;
  if (!IsThere(page)) return;  // not decoded yet, and nobody needs it
  if (auto large = _large.lock(); large && !IsThere(large)) return;
  _pages.push_back(std::move(page));
  MakeRoom();
}

void UnheldPages::MakeRoom() {
  std::ptrdiff_t size = 0;
  for (const auto& page : _pages) size += SizeOf(page);
  for (; size > std::min(MostBytes, _mostHeld - _held); _pages.pop_front())
    size -= SizeOf(_pages.front());
}
