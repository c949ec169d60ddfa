#include "Engine/Drawing/UnheldPages.h"

#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/PictureLoading.h"

namespace {

constexpr std::size_t MostBytes = 24 << 20;

std::size_t SizeOf(const Texture& page) {
  return static_cast<std::size_t>(page.Width()) * static_cast<std::size_t>(page.Height()) * 4;
}

}  // namespace

std::shared_ptr<const Texture> UnheldPages::Lend(std::shared_ptr<Texture> page) {
  if (DrawDevice* device = DrawDevice::Current()) std::erase(device->Unheld()._pages, page);
  const Texture* lent = page.get();
  return {lent, [page = std::move(page)](const Texture*) mutable {
            if (DrawDevice* device = DrawDevice::Current()) device->Unheld().Keep(std::move(page));
          }};
}

void UnheldPages::Keep(std::shared_ptr<Texture> page) {
  if (!IsThere(page)) return;  // it would still have to be decoded, for nobody
  _pages.push_back(std::move(page));
  std::size_t size = 0;
  for (const auto& kept : _pages) size += SizeOf(*kept);
  for (; size > MostBytes; _pages.pop_front()) size -= SizeOf(*_pages.front());
}
