#include "Engine/Drawing/UnheldPages.h"

#include <vector>

#include <gtest/gtest.h>

#include "Engine/Drawing/SilentDrawDevice.h"

namespace {

TEST(UnheldPagesTest, ThoseUsedLastStayAndGiveWayToNewOnes) {
  SilentDrawDevice device({1, 1});
  std::vector<std::weak_ptr<Texture>> pages;
  auto makePage = [&] {  // of 5 MB
    auto page = device.MakeTexture(1024, 960, Texture::Format::Color, nullptr, true);
    pages.push_back(page);
    return UnheldPages::Lend(std::move(page));
  };
  auto stay = [&] {
    std::string which;
    for (const auto& page : pages) which += page.expired() ? '-' : '+';
    return which;
  };

  std::vector<std::shared_ptr<const Texture>> held{makePage(), makePage(), makePage(), makePage()};
  for (auto& page : held) page.reset();
  EXPECT_EQ(stay(), "-+++");
  UnheldPages::Lend(pages[1].lock());
  held = {makePage(), makePage()};
  EXPECT_EQ(stay(), "-+-+++") << "used for a moment, 1 has become the newest";
  device.Unheld().LetGo();
  EXPECT_EQ(stay(), "----++");
}

}  // namespace
