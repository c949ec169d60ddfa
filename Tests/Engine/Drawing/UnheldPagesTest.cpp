#include "Engine/Drawing/UnheldPages.h"

#include <array>

#include <gtest/gtest.h>

#include "Engine/Drawing/SilentDrawDevice.h"

namespace {

TEST(UnheldPagesTest, ThoseUsedLastStay) {
  SilentDrawDevice device({1, 1});
  std::array<std::weak_ptr<Texture>, 4> pages;  // of 8 MB each
  for (std::size_t number : {0, 1, 2, 0, 3}) {
    std::shared_ptr<Texture> page = pages[number].lock();
    if (!page) page = device.MakeTexture(1024, 2048, Texture::Format::Color, nullptr, true);
    pages[number] = page;
    UnheldPages::Lend(std::move(page));  // nobody holds it for long
  }
  EXPECT_FALSE(pages[0].expired());
  EXPECT_TRUE(pages[1].expired());
  EXPECT_FALSE(pages[3].expired());

  std::shared_ptr<const Texture> held = UnheldPages::Lend(pages[0].lock());
  device.Unheld().LetGo();
  EXPECT_FALSE(pages[0].expired());
  EXPECT_TRUE(pages[3].expired());
}

}  // namespace
