#include "Scripts/Content/ContentManager.h"

#include <gmock/gmock.h>

#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Interface/Canvas.h"
#include "Scripts/Content/ContentSprite.h"
#include "Scripts/Content/Lookup/CharacterContentManager.h"
#include "Scripts/Content/Lookup/ContentLayerSpriteFetcher.h"
#include "Tests/Engine/Scene/Probe.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;
using testing::HasSubstr;

std::string CollectionOf(const std::string& id, const std::string& sprite) {
  return R"({"ContentItems": [{"ItemID": ")" + id + R"(", "ItemSprite": ")" + sprite + R"("}]})";
}

std::shared_ptr<Bundle> BundleWith(const std::string& path, const std::string& bytes) {
  return Bundle::Open("test", Bundle::Pack({{path, bytes}}));
}

class ContentManagerTest : public testing::Test {
 protected:
  ContentManagerTest() {
    game.StartRoot();
    game.Step(2);
    content = ContentManager::Instance();
  }
  void Add(const std::string& name, const std::string& id, const std::string& sprite,
           bool overrides = false) {
    ContentFiles::Add(name, {{"Data/" + name + ".json", CollectionOf(id, sprite)}});
    content->LoadFromResources(name + ".asset", overrides);
  }

  TestGame game;
  Ref<ContentManager> content;
};

TEST_F(ContentManagerTest, CollectionsGoBeforeAddressesAndTheirAliases) {
  EXPECT_EQ(ContentSprite("HARD_CURRENCY").Key(), "coin");
  EXPECT_EQ(ContentSprite("bomb").Key(), "bomb");
  EXPECT_EQ(ContentSprite("MATCH_L_PIECE").Key(), "bomb");
  EXPECT_FALSE(ContentSprite("NOTHING"));
  Add("Theme", "MATCH_L_PIECE", "star");
  EXPECT_EQ(ContentSprite("MATCH_L_PIECE").Key(), "star");
}

TEST_F(ContentManagerTest, TheLaterEntryWinsUntilOneOverrides) {
  Heard<UIContentLoadedEvent> loaded;
  LogLines log;
  Add("First", "PRIZE", "coin");
  Add("Second", "PRIZE", "star");
  EXPECT_EQ(ContentSprite("PRIZE").Key(), "star");
  Add("Hosted", "PRIZE", "bomb", true);
  Add("Late", "PRIZE", "rocket", true);
  content->LoadFromResources("First", false);
  EXPECT_EQ(ContentSprite("PRIZE").Key(), "bomb");
  EXPECT_EQ(loaded.Count(), 3u);
  EXPECT_THAT(log.Take(), ElementsAre(HasSubstr("Duplicate key detected: PRIZE"),
                                      HasSubstr("Duplicate key detected: PRIZE")));
}

TEST_F(ContentManagerTest, ABundleWithoutItsCollectionCanBeTriedAgainAndStaysOpenUntilUnloaded) {
  content->LoadFromDownloadedAssetBundle(BundleWith("Data/prizes.json", "{}"), "prizes.asset",
                                         false);
  EXPECT_FALSE(content->IsAssetBundleLoaded("prizes.asset"));

  content->LoadFromDownloadedAssetBundle(
      BundleWith("Data/prizes.json", CollectionOf("PRIZE", "star")), "prizes.asset", false);
  EXPECT_EQ(ContentSprite("PRIZE").Key(), "star");
  EXPECT_TRUE(ContentFiles::Has("Data", "prizes"));

  content->UnloadAssetBundleContent("Prizes.asset");
  EXPECT_FALSE(ContentSprite("PRIZE"));
  EXPECT_FALSE(ContentFiles::Has("Data", "prizes"));
}

TEST_F(ContentManagerTest, ThemesAnswerAlsoWhenTheyArePackagedOrCannotBeHad) {
  GameManager::Instance()->SetOffline(true);
  int answers = 0;
  auto answer = [&] { ++answers; };
  content->LoadTeamThemeElements("Pie", answer);
  content->LoadSeasonPassTheme("Default", answer);
  EXPECT_EQ(answers, 2);
  content->LoadSeasonPassTheme("Winter", answer);
  EXPECT_TRUE(game.StepUntil([&] { return answers == 3; }));
  EXPECT_FALSE(content->IsSeasonPassThemeLoaded("Winter"));
}

TEST_F(ContentManagerTest, WhoAsksForABundleThatIsOnItsWayWaitsForTheSameAnswer) {
  LocalSite::Instance().PutBundle(
      "seasonpass_bundle_winter",
      Bundle::Pack({{"Data/SeasonPass_Theme_Winter.json", CollectionOf("SNOW", "star")}}));
  LogLines log;
  std::string answers;
  for (const char* asker : {"first ", "second "})
    content->LoadSeasonPassTheme("Winter", [&answers, asker] { answers += asker; });
  EXPECT_TRUE(game.StepUntil([&] { return answers == "first second "; }));
  EXPECT_TRUE(content->IsSeasonPassThemeLoaded("Winter"));
  EXPECT_THAT(log.Take(), testing::IsEmpty());
}

TEST_F(ContentManagerTest, AnImageWithoutItsPictureIsOffAndDoesNotAnswer) {
  Ref<Image> image = SceneObject::Make("Icon")->Add<Image>();
  int answers = 0;
  content->GetSprite(image, "NOTHING", [&] { ++answers; });
  EXPECT_FALSE(image->IsEnabled());
  EXPECT_EQ(answers, 0);
  content->GetSprite(image, "ENERGY", [&] { ++answers; });
  EXPECT_TRUE(image->IsEnabled());
  EXPECT_EQ(image->GetSprite().Key(), "star");
  EXPECT_EQ(answers, 1);
}

TEST_F(ContentManagerTest, LayersKeepTheirPlacesWhenOneIsMissing) {
  Add("Cake", "CAKE_2", "star");
  Ref<SpriteRenderer> renderer = SceneObject::Make("Cake")->Add<SpriteRenderer>();
  ContentLayerSpriteFetcher cake(renderer, "CAKE", 2);
  EXPECT_FALSE(renderer->GetSprite());
  for (int layer : {2, 1, 3, 0}) {
    cake.SetSprite(layer);
    EXPECT_EQ(renderer->GetSprite().Key(), "star") << layer;
  }
  ContentLayerSpriteFetcher whole(renderer, "JELLY_BLOCKER", 3);
  EXPECT_EQ(renderer->GetSprite().Key(), "wrapper_3");
}

TEST_F(ContentManagerTest, CharactersAreFoundByTheirNames) {
  ContentFiles::Add("test", {{"Data/Cast.json", R"({"ContentItems": [null,
      {"characterName": "Diz", "characterAsset2D": "Diz", "vanityID": "HAT"}]})"}});
  Owner<CharacterContentManager> characters = Make<CharacterContentManager>();
  characters->LoadFromResources("Cast", false);
  EXPECT_THAT(characters->GetContentKeys(), ElementsAre("Diz"));
  EXPECT_EQ(characters->GetCharacterVanityId(Characters::Diz), "HAT");
  EXPECT_EQ(characters->GetCharacter2DAsset(Characters::Diz)->defaultSprite.Key(),
            "diz_portrait_happy");
  EXPECT_FALSE(characters->GetCharacterAsset(Characters::None));
}

}  // namespace
