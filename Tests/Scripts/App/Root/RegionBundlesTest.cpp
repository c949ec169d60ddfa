#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Backend/Site/LocalSite.h"
#include "Engine/Content/Bundle.h"
#include "Engine/Time/Clock.h"
#include "Scripts/Content/Downloads/AssetBundleCache.h"
#include "Scripts/Content/Downloads/DownloadManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Notices/NoticesController.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using testing::ElementsAre;

RegionAssetBundleData Atlas(std::string name) {
  return {.BundleName = std::move(name), .BundledAssets = {"Assets/Map/Trees.spriteatlas"}};
}
RegionAssetBundleData Languages(std::string name) {
  return {.BundleName = std::move(name), .BundledLanguages = {"Assets/Map/Region.asset"}};
}

class RegionBundlesTest : public testing::Test {
 protected:
  RegionBundlesTest() {
    _game.KeepCalm();
    EXPECT_TRUE(_game.StartToMap());
    _game.Step(3);
  }

  void SetRegions(const std::vector<std::vector<RegionAssetBundleData>>& bundles, int current) {
    std::vector<RegionData> regions;
    for (const auto& each : bundles) regions.push_back({.RegionAssetBundles = each});
    UseRegions(_game, std::move(regions), current);
  }
  void Download(const std::string& bundle) {
    AssetBundleCache::CacheAssetBundle(bundle,
                                       Bundle::Pack({{"Texts/en/" + bundle + ".json", "{}"}}));
  }
  bool Refresh() {
    Task<bool> refresh = Scenes()->RefreshRegionAssetBundles();
    EXPECT_TRUE(_game.StepUntil([&] { return refresh.IsDone(); }));
    return refresh.Result();
  }
  /// How long the way back from a level takes.
  double SecondsToMap() {
    MapController::Instance()->EnableMaps(false, false);
    const double start = Clock::SinceStart();
    Scenes()->LoadScene(SceneType::MapScene);
    EXPECT_TRUE(_game.StepUntil([] { return MapController::Instance()->MapIsReady(); }, 1200));
    return Clock::SinceStart() - start;
  }
  Ref<GameSceneManager> Scenes() { return GameSceneManager::Instance(); }

  TestGame _game;
};

TEST_F(RegionBundlesTest, LoadsWhatTheMapNeeds) {
  SetRegions({{Atlas("a1"), Languages("l1")}, {Languages("l2")}}, 1);
  EXPECT_THAT(Scenes()->GetPendingDownloadBundles(), ElementsAre("a1", "l1"));
  Download("a1");
  Download("l1");
  EXPECT_TRUE(Refresh()) << "l2 waits for its region";
  EXPECT_FALSE(Scenes()->LoadingBundle());
  EXPECT_THAT(Scenes()->GetPendingDownloadBundles(), ElementsAre());
  EXPECT_TRUE(Scenes()->IsMaxRegionLoaded().IsDone());
}

TEST_F(RegionBundlesTest, FallsBackToTheRegionBeforeAMissingBundle) {
  for (auto [firstMissing, region] : {std::pair{3, 2}, {2, 1}, {1, 1}}) {
    std::vector<std::vector<RegionAssetBundleData>> regions;
    for (int id = 1; id <= 3; ++id) {
      std::string bundle = Format("a{0} of {1}", id, firstMissing);
      regions.push_back({Atlas(bundle)});
      if (id < firstMissing) Download(bundle);
    }
    SetRegions(regions, 3);
    EXPECT_FALSE(Refresh());
    EXPECT_EQ(Regions().CurrentRegion()->DataId, region);
    Scenes()->RefreshMaxLoadedMapRegion();
    EXPECT_EQ(Regions().CurrentRegion()->DataId, region);
    Refresh();  // tries the bundles that the first refresh has left
  }
}

TEST_F(RegionBundlesTest, ARefreshThatFailsMeanwhileDoesNotMakeAnotherSucceed) {
  _game.StepSeconds(10);  // the levels arrive
  LocalSite::Instance().PutBundle("slow", Bundle::Pack({{"Texts/en/slow.json", "{}"}}));
  LocalSite::Instance().SetDelay(2);
  SetRegions({{}, {Atlas("slow"), Atlas("missing")}}, 2);
  Task<bool> download = Scenes()->RefreshRegionAssetBundles();
  Task<bool> fromDevice = Scenes()->RefreshRegionAssetBundles(GameSceneManager::Source::Device);
  ASSERT_TRUE(_game.StepUntil([&] { return download.IsDone() && fromDevice.IsDone(); }));
  EXPECT_FALSE(fromDevice.Result());
  EXPECT_FALSE(download.Result());
}

TEST_F(RegionBundlesTest, TakesThePlayerBackOnceTheSceneIsOver) {
  Download("a1");
  SetRegions({{Atlas("a1")}, {Atlas("missing")}}, 2);
  FTUEManager::Instance()->FtueTriggeredManually("Scene");
  Scenes()->RefreshMaxLoadedMapRegion();
  _game.StepSeconds(1);
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 2) << "its people would go, and its quest not count";
  FTUEManager::Instance()->CancelFtue("Scene");
  _game.StepSeconds(1);
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 1);
}

TEST_F(RegionBundlesTest, TellsWhenSomethingIsToBeDownloaded) {
  struct Case {
    std::vector<RegionAssetBundleData> bundles;
    bool isTold;
  };
  for (const Case& each :
       {Case{{}, false}, Case{{Atlas("a"), Languages("l")}, true}, Case{{Languages("l")}, false}}) {
    SetRegions({each.bundles, {}}, 2);
    Heard<NoticesController::DownloadNoticeEvent> notice;
    Scenes()->RefreshDownloadNotice();
    ASSERT_EQ(notice.Count(), 1u);
    EXPECT_EQ(notice.events[0].Enable, each.isTold);
  }
}

TEST_F(RegionBundlesTest, LoadsTheOtherRegionsAlsoWhenTheTitleIsSkipped) {
  SetRegions({{}, {Atlas("a2")}}, 1);
  Download("a2");
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
  Events::Raise(PressPlayEvent());
  _game.Step(10);
  EXPECT_FALSE(Scenes()->LoadingBundle());
  EXPECT_FALSE(Scenes()->DoesBundleNeedDownload("a2"));
  EXPECT_TRUE(Scenes()->IsMaxRegionLoaded().Result());
}

/// Each try for the missing bundle takes two seconds, and fails.
TEST_F(RegionBundlesTest, WhoHasLandIsSoonBackOnItThoughOtherLandIsMissing) {
  _game.StepSeconds(10);  // the levels arrive
  Download("own");
  SetRegions({{}, {Atlas("own")}}, 2);
  ASSERT_TRUE(Refresh());
  SetRegions({{Atlas("missing")}, {Atlas("own")}}, 2);
  // Somebody else has requested the missing bundle, which still queues when the connection goes.
  LocalSite::Instance().SetDelay(20);
  for (const char* bundle : {"other", "missing"})
    DownloadManager::Instance()->Download(bundle, DownloadType::AssetBundle, {});
  SecondsToMap();
  LocalSite::Instance().SetDelay(2);
  for (int standsIn : {2, 1}) {
    if (standsIn == 1) {
      SetRegions({{}, {Atlas("missing")}}, 2);
      ASSERT_FALSE(Refresh()) << "the player is taken back";
    }
    for (auto [isOffline, longest] : {std::pair{true, 0.5}, {true, 0.5}, {false, 2.5}}) {
      LocalBackend::Instance().SetOffline(isOffline);
      GameManager::Instance()->SetOffline(isOffline);
      EXPECT_LT(SecondsToMap(), longest) << standsIn << isOffline;
      EXPECT_EQ(Regions().CurrentRegion()->DataId, standsIn);
    }
  }
}

TEST_F(RegionBundlesTest, WhoHasNoLandSoonStandsOnWhatTheDeviceHas) {
  _game.StepSeconds(10);  // the levels arrive
  LocalSite::Instance().SetDelay(100);
  SetRegions({{}, {Atlas("slow")}, {Atlas("slower")}}, 3);
  EXPECT_LT(SecondsToMap(), 3.5);
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 1);
}

TEST_F(RegionBundlesTest, LandThatArrivesInTheBackgroundIsThereAfterTheNextLevel) {
  _game.StepSeconds(10);  // the levels arrive
  for (std::string name : {"a2", "b2", "c2"})
    LocalSite::Instance().PutBundle(name, Bundle::Pack({{"Texts/en/" + name + ".json", "{}"}}));
  LocalSite::Instance().SetDelay(2);
  SetRegions({{}, {Atlas("a2"), Atlas("b2"), Atlas("c2")}}, 2);
  for (int region : {1, 2}) {
    SecondsToMap();
    EXPECT_EQ(Regions().CurrentRegion()->DataId, region);
    _game.StepSeconds(5);
  }
}

TEST_F(RegionBundlesTest, LandWhoseNewVersionCannotBeHadStaysAsItIs) {
  AssetBundleCache::CacheAssetBundle("a2", Bundle::Pack({{"Texts/en/a2.json", "{}"}}), "old");
  SetRegions({{}, {Atlas("a2")}}, 2);
  EXPECT_TRUE(Refresh());
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 2);
}

}  // namespace
