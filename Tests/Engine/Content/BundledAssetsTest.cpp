/*
 * Checks that sprites, figures and sounds can come out of a bundle. Each test packs a few files in
 * memory, opens them through the fixture and asks for the assets by key.
 */
#include <gtest/gtest.h>

#include "Engine/Animation/FigureData.h"
#include "Engine/Content/Asset.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Sound/SoundClip.h"
#include "Engine/Storage/Files.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class BundledAssetsTest : public testing::Test {
 protected:
  void Open(const std::map<std::string, std::string>& files) {
    bundle = Bundle::Open("fair", Bundle::Pack(files));
  }

  TestEngine engine;
  // Keeps the bundle open until the test ends. It is declared after the engine and so is destroyed
  // before it.
  std::shared_ptr<Bundle> bundle;
};

TEST_F(BundledAssetsTest, APictureThatWasAskedForTooEarlyComesWithItsBundle) {
  const Asset<Sprite> early("carousel");
  ASSERT_EQ(early->name, "missing");
  Open({{"Atlases/Fair.json", R"({"sprites": {"carousel": {}}})"}});
  EXPECT_EQ(Asset<Sprite>("carousel")->name, "carousel");
}

TEST_F(BundledAssetsTest, ARigWinsOverThePackagedOne) {
  Open({{"Rigs/ginger.json", R"({"parts": [{"name": "hat", "parent": "head"}, {"name": "head"}]})"},
        {"Figures/Juggler.json", R"({"rig": "ginger"})"}});
  const FigureView view = Assets::Get<FigureData>("Juggler")->front;
  ASSERT_EQ(view.parts.size(), 3);
  // The hat is listed before the head it hangs on, so a parent may be named ahead of its own
  // entry.
  EXPECT_EQ(view.parts[view.Find("hat")].parent, view.Find("head"));
}

TEST_F(BundledAssetsTest, ASoundIsDecodedAndABrokenOneIsNone) {
  Open({{"Sounds/organ.ogg", Files::Read(Files::Packaged("Tests/Engine/Sound/Tenth.ogg")).value()},
        {"Sounds/broken.ogg", "OggS"}});
  const Asset<SoundClip> organ("organ");
  ASSERT_TRUE(organ.Get());
  EXPECT_FLOAT_EQ(organ->length, 0.1f);
  EXPECT_FALSE(Assets::Get<SoundClip>("broken"));
}

}  // namespace
