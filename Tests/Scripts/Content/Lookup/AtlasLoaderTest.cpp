#include "Scripts/Content/AtlasLoader.h"

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class AtlasLoaderTest : public PlayerTest {
 protected:
  void SetUp() override {
    LocalSite::Instance().PutBundle(
        "trophies", Bundle::Pack({{"Atlases/Cups.json", R"({"sprites": {"gold_cup": {}}})"},
                                  {"Atlases/Medals.json", R"({"sprites": {"medal": {}}})"}}));
    PlayerTest::SetUp();
  }
  void Load(const std::string& bundle, const std::string& atlas) {
    AtlasLoader::Instance()->LoadUIAssetBundle(bundle, atlas, [this] { ++answers; });
  }

  int answers = 0;
};

TEST_F(AtlasLoaderTest, ABundleBringsItsAtlasesToTheLastWhoWaitsAndLeavesWithThem) {
  Ref<AtlasLoader> loader = AtlasLoader::Instance();
  std::string heard;
  loader->RequestAtlas("Cups", [&](auto) { heard += "first"; });
  loader->RequestAtlas("Cups", [&](auto atlas) { heard += atlas->tag; });
  EXPECT_FALSE(loader->GetSpriteFromAtlas("Cups", "gold_cup"));

  Load("trophies", "");
  Load("trophies", "");
  EXPECT_EQ(answers, 1);
  ASSERT_TRUE(game.StepUntil([&] { return answers == 2; }));
  EXPECT_EQ(loader->GetSpriteFromAtlas("Cups", "gold_cup").Key(), "gold_cup");
  EXPECT_FALSE(loader->GetSpriteFromAtlas("Cups", "medal"));
  EXPECT_TRUE(loader->CheckAtlasIsRegistered("Medals"));

  loader->ClearAtlases();
  game.Step();
  EXPECT_FALSE(ContentFiles::Has("Atlases", "Cups"));
  Load("trophies", "Cups");
  ASSERT_TRUE(game.StepUntil([&] { return answers == 3; }));
  EXPECT_TRUE(loader->CheckAtlasIsRegistered("Cups"));
  EXPECT_FALSE(loader->CheckAtlasIsRegistered("Medals"));
  EXPECT_EQ(heard, "Cups");
}

TEST_F(AtlasLoaderTest, WhatIsMissingStillAnswers) {
  Load("trophies", "Ribbons");
  Load("unheard_of", "Cups");
  EXPECT_TRUE(game.StepUntil([&] { return answers == 2; }));
  EXPECT_EQ(Logged("Try to register null atlas"), 1);
}

}  // namespace
