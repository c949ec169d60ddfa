#include "Engine/Drawing/Sprite.h"

#include <set>
#include <vector>

#include <gtest/gtest.h>

#include "Engine/Content/Asset.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(SpriteTest, PicturesAreReadByNameAndShareTheirPages) {
  TestEngine engine;
  std::weak_ptr<const Texture> page;
  {
    std::vector<Asset<Sprite>> pieces;
    std::set<std::shared_ptr<const Texture>> pages;
    for (const char* color : {"red", "orange", "yellow", "green", "blue", "purple"}) {
      pieces.emplace_back(std::string("piece_") + color);
      pages.insert(pieces.back()->texture);
      EXPECT_EQ(pieces.back()->size, Vector2(1, 1)) << "board pictures are measured in cells";
    }
    EXPECT_LT(pages.size(), pieces.size());
    page = *pages.begin();
    Asset<Sprite> button("btn_gold");
    EXPECT_FALSE(pages.contains(button->texture));
    EXPECT_GT(button->size.x, 300) << "others in interface units";
    EXPECT_TRUE(button->IsSliced());
  }
  EXPECT_TRUE(page.expired());
}

TEST(SpriteTest, APictureIsReadAnewOnceItsBundleHasComeAnew) {
  TestEngine engine;
  auto openHats = [] {
    ContentFiles::Add("Hats", {{"Atlases/Hats.json", R"({"pages": {"hats": {}},
                                "sprites": {"top_hat": {"page": "hats"}}})"},
                               {"Pages/hats.png", ""}});
  };
  auto pageOfHat = [] { return Asset<Sprite>("top_hat")->texture.get(); };
  openHats();
  const Texture* page = pageOfHat();
  ContentFiles::Add("Shoes", {{"Pages/shoes.png", ""}});
  EXPECT_EQ(pageOfHat(), page) << "nobody has held it, but it is still there";
  ContentFiles::Remove("Hats");
  openHats();
  EXPECT_NE(pageOfHat(), page);
  ContentFiles::Clear();
}

TEST(SpriteTest, AMissingPictureIsReportedOnceAndHasAStandIn) {
  TestEngine engine;
  int lines = 0;
  int listener = Log::Listen([&](const Log::Entry&) { ++lines; });
  for (int i = 0; i < 2; ++i) EXPECT_EQ(Asset<Sprite>("no_such_picture")->name, "missing");
  EXPECT_FALSE(Assets::Has<Sprite>("no_such_picture"));
  Log::StopListening(listener);
  EXPECT_EQ(lines, 1);
}

}  // namespace
