#include "Engine/Drawing/Sprite.h"

#include <gtest/gtest.h>

#include "Engine/Content/Asset.h"
#include "Engine/Core/Log.h"
#include "Tests/Engine/TestEngine.h"

namespace {

TEST(SpriteTest, PicturesAreReadByNameAndShareTheirPages) {
  TestEngine engine;
  std::weak_ptr<const Texture> page;
  {
    Asset<Sprite> red("piece_red"), orange("piece_orange"), button("btn_gold");
    page = red->texture;
    EXPECT_EQ(red->size, Vector2(1, 1)) << "board pictures are measured in cells";
    EXPECT_EQ(red->texture, orange->texture);
    EXPECT_NE(red->texture, button->texture);
    EXPECT_GT(button->size.x, 300) << "others in interface units";
    EXPECT_TRUE(button->IsSliced());
  }
  EXPECT_TRUE(page.expired());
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
