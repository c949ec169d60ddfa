// When the hosted cakes are fetched while the player plays.

#include "Backend/LocalBackend.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Storage/Files.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/CakeDecorator/CakeDecoratorEventManager.h"
#include "Scripts/CakeDecorator/Popups/CakeDecoratorEpisodeEndPopupController.h"
#include "Scripts/CakeDecorator/Tracker/CakeDecoratorTrackerPopupController.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/SiteLayout.h"
#include "Scripts/Data/Record/PlayerCakeDecoratorData.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

const std::string bundle = Constants::CAKE_DECORATOR_BUNDLE_NAME;

class CakeDownloadsTest : public testing::Test {
 protected:
  CakeDownloadsTest() {
    _game.KeepCalm();
    EXPECT_TRUE(_game.StartToMap());
    _game.StepSeconds(10);  // the levels arrive
    PublishEpisode(1);
  }

  void PublishEpisode(int episode) {
    const std::string icons = Format("Data/CakeDecoratorIconsConfig_Bundled_{0}.json", episode);
    Site().PutBundle(bundle, Bundle::Pack({{icons, R"({
      "trackerSmallIcons": ["coin", "coin", "coin", "coin", "coin"],
      "trackerBigIcons": ["coin", "coin", "coin", "coin", "coin"] })"}}));
  }

  LocalSite& Site() { return LocalSite::Instance(); }
  long Tries() {
    return std::ranges::count(Site().Asked(),
                              SiteLayout::PathOf(bundle, DownloadType::AssetBundle));
  }
  bool AreThere() { return AssetBundleCache::IsAssetBundleCached(bundle, false); }
  /// As on each return to the map.
  void ReturnToMap(double seconds) {
    CakeDecoratorEventManager::Instance().DownloadAhead();
    _game.StepSeconds(seconds);
  }
  void ExpectATryEveryFiveMinutes() {
    for (int tries : {1, 2}) {
      for (int i = 0; i < 3; ++i) ReturnToMap(2);
      EXPECT_EQ(Tries(), tries);
      _game.StepSeconds(300);
    }
  }
  void StartOver() {
    GameManager::Instance()->RestartApplication();
    ASSERT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
    ASSERT_TRUE(_game.PressPlay());
  }
  template <class Popup>
  long Pictures() {
    return std::ranges::count_if(
        UIManager::Instance()->GetActivePopup<Popup>()->Object()->template GetAllBelow<Image>(true),
        [](const Ref<Image>& image) { return image->IsEnabled(); });
  }

  TestGame _game;
};

TEST_F(CakeDownloadsTest, CakesComeThoughTheSiteLacksSomeLand) {
  UseRegions(_game, {{}, {.RegionAssetBundles = {{"missing", {"Trees.spriteatlas"}}}}}, 2);
  ReturnToMap(5);
  EXPECT_TRUE(AreThere());
}

TEST_F(CakeDownloadsTest, CakesThatCannotBeHadAreTriedEveryFiveMinutes) {
  Site().Put(SiteLayout::PathOf(bundle, DownloadType::AssetBundle), std::nullopt);
  ExpectATryEveryFiveMinutes();
}

TEST_F(CakeDownloadsTest, CakesThatCannotBeOpenedAreTriedEveryFiveMinutes) {
  Site().PutBundle(bundle, "broken");
  ExpectATryEveryFiveMinutes();
}

TEST_F(CakeDownloadsTest, AFullDiskMakesNobodyWaitAgainAndAgain) {
  std::filesystem::create_symlink("/dev/full", Files::Folder() + "/Downloads/" + bundle + "~new");
  Site().SetDelay(5);
  for (int i = 0; i < 2; ++i) {
    CakeDecoratorEventManager::Instance().LoadAssetBundle({});
    _game.StepSeconds(15);
  }
  EXPECT_EQ(Tries(), 1);
}

TEST_F(CakeDownloadsTest, AFullDiskDoesNotCostTheirTransferEveryFiveMinutes) {
  std::filesystem::create_symlink("/dev/full", Files::Folder() + "/Downloads/" + bundle + "~new");
  for (int i = 0; i < 2; ++i) ReturnToMap(310);
  EXPECT_EQ(Tries(), 1);
}

TEST_F(CakeDownloadsTest, ANewEpisodesCakesComeThoughThoseOfTheLastOneAreOpen) {
  CakeDecoratorEventManager& cakes = CakeDecoratorEventManager::Instance();
  for (int episode : {1, 2}) {
    PublishEpisode(episode);
    StartOver();
    CakeDecoratorEventManager::Data().EpisodeIndex = episode;
    ReturnToMap(5);
    EXPECT_TRUE(cakes.GetTrackerIconAssets(episode));
  }
}

TEST_F(CakeDownloadsTest, CakesComeAfterALostConnection) {
  Site().SetDelay(1);
  ReturnToMap(0.5);
  LocalBackend::Instance().SetOffline(true);  // the game does not know yet
  _game.StepSeconds(3);
  LocalBackend::Instance().SetOffline(false);
  _game.StepSeconds(20);
  EXPECT_EQ(Tries(), 2);
  EXPECT_TRUE(AreThere());
}

TEST_F(CakeDownloadsTest, CakesAppearInPopupsThatAreOpenWhenTheyArrive) {
  PlayerCakeDecoratorData& data = CakeDecoratorEventManager::Data();
  data.EpisodeIndex = data.LastFinishedEpisodeIndex = 1;
  ThePlayer().SetHighestCompletedLevelId(50);
  ShowPopup<CakeDecoratorTrackerPopupController>();
  ShowPopup<CakeDecoratorEpisodeEndPopupController>();
  _game.StepSeconds(2);
  const long tracker = Pictures<CakeDecoratorTrackerPopupController>();
  const long end = Pictures<CakeDecoratorEpisodeEndPopupController>();
  ReturnToMap(5);
  EXPECT_EQ(Pictures<CakeDecoratorTrackerPopupController>(), tracker + 10);
  EXPECT_EQ(Pictures<CakeDecoratorEpisodeEndPopupController>(), end + 5);
}

}  // namespace
