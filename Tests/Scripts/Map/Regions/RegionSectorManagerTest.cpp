#include "Scripts/Map/Regions/RegionSectorManager.h"

#include <gmock/gmock.h>

#include "Engine/Drawing/Renderer.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

constexpr const char *Main = "MapScene_Sector_00", *Second = "MapScene_Sector_02",
                     *Third = "MapScene_Sector_03";

/// A player in the third region, whose land is missing.
class RegionSectorManagerTest : public testing::Test {
 protected:
  RegionSectorManagerTest() {
    EXPECT_TRUE(game.StartToMap());
    ContentFiles::Add("land", {{"Templates/MapScene_Sector_02.json",
                                R"({"IsoSector": {"isoParentTransform": "Iso"},
                      "children": {"Iso": {"children": {"TestTree": {}}}}})"},
                               {"Templates/Stage.json", "{}"}});
    UseRegions(game, {{.SceneName = {Main}}, {.SceneName = {Second}}, {.SceneName = {Third}}}, 3);
  }

  static RegionSectorManager& Sectors() { return *RegionSectorManager::Instance(); }
  bool Rebuild() {
    bool isDone = false;
    Sectors().RefreshLoadedSectors(1, [&] { isDone = true; });
    return game.StepUntil([&] { return isDone; });
  }
  std::optional<bool> LoadEventScene(bool enabled, const std::string& name) {
    auto answer = std::make_shared<std::optional<bool>>();
    Sectors().LoadEventScene(enabled, name, [answer](bool success) { *answer = success; });
    game.StepUntil([&] { return answer->has_value(); });
    return *answer;
  }
  static bool IsShown(const char* name) { return World::FindByName(name) != nullptr; }

  TestGame game;
};

TEST_F(RegionSectorManagerTest, BringsAllLandThatThereIsAndLeavesTheRestUnderClouds) {
  ASSERT_TRUE(Rebuild());
  EXPECT_TRUE(Sectors().Loaded());
  EXPECT_TRUE(Sectors().IsSectorLoaded(Main));
  EXPECT_TRUE(Sectors().IsSectorLoaded(Second));
  EXPECT_FALSE(Sectors().IsSectorLoaded(Third));
  EXPECT_EQ(World::FindByName("TestTree")->Parent()->Parent(),
            MapGeometryManager::Instance()->Object())
      << "it stands among the things of all sectors";
  Ref<SceneObject> clouds = MapGeometryManager::Instance()->Object()->Find("Clouds");
  Ref<SceneObject> cloud = clouds->Find(Second)->Child(0);
  float place = cloud->Position().x;
  game.StepSeconds(1.5);
  EXPECT_LT(cloud->Get<SpriteRenderer>()->GetColor().a, 1);
  EXPECT_NE(cloud->Position().x, place);
  game.StepSeconds(1);
  EXPECT_FALSE(clouds->Find(Second)->IsActive());
  EXPECT_TRUE(clouds->Find(Third)->IsActive());
}

TEST_F(RegionSectorManagerTest, ANewMapEndsWhatTheOldOneStillLoads) {
  std::optional<bool> isLoaded;
  Sectors().LoadRegionSector(2, [&](bool success) { isLoaded = success; }, false, true);
  Sectors().RefreshLoadedSectors(1, {});
  EXPECT_FALSE(Sectors().Loaded());
  ASSERT_TRUE(Rebuild());
  EXPECT_EQ(isLoaded, false) << "start-up waits for the answer";
  int trees = 0;
  for (const auto& child : MapGeometryManager::Instance()->Object()->Children())
    trees += child->Find("TestTree") != nullptr;
  EXPECT_EQ(trees, 1);
}

TEST_F(RegionSectorManagerTest, AnEventsSceneTakesThePlaceOfTheFirstMapAndGivesItBack) {
  ASSERT_TRUE(Rebuild());
  EXPECT_EQ(LoadEventScene(true, "NoSuchStage"), false);
  EXPECT_TRUE(IsShown(Main));
  EXPECT_FALSE(Sectors().IsEventSceneLoaded());

  EXPECT_EQ(LoadEventScene(true, "Stage"), true);
  EXPECT_TRUE(IsShown("Stage") && !IsShown(Main));
  EXPECT_EQ(Sectors().EventSceneName(), "Stage");
  EXPECT_EQ(LoadEventScene(false, ""), true);
  EXPECT_TRUE(!IsShown("Stage") && IsShown(Main));
  EXPECT_FALSE(Sectors().IsEventSceneLoaded());
}

TEST_F(RegionSectorManagerTest, WhatArrivesDuringALevelWaitsForTheMap) {
  ASSERT_TRUE(Rebuild());
  MapController::Instance()->EnableMaps(false, false);
  Sectors().RefreshLoadedSectors(1, {});
  game.Step(20);
  EXPECT_FALSE(Sectors().Loaded());
  MapController::Instance()->EnableMaps(true, false);
  EXPECT_TRUE(game.StepUntil([] { return MapController::Instance()->MapIsReady(); }));
  EXPECT_TRUE(Sectors().IsSectorLoaded(Second));
}

TEST_F(RegionSectorManagerTest, WhatArrivesWhileAnEventsSceneIsShownWaitsToo) {
  UseRegions(game, {{.SceneName = {Main}}, {.SceneName = {Second}}}, 1);
  ASSERT_TRUE(Rebuild());
  LoadEventScene(true, "Stage");
  Sectors().LoadRegionSector(2, {}, false, true);
  game.Step(20);
  EXPECT_FALSE(Sectors().IsSectorLoaded(Second));
  LoadEventScene(false, "");
  game.Step(20);
  EXPECT_TRUE(Sectors().IsSectorLoaded(Second));
}

TEST_F(RegionSectorManagerTest, APictureStandsInForEachRegionToCome) {
  UseRegions(game, {{.SceneName = {Main}}, {.SceneName = {Second}}, {.SceneName = {Third}}}, 1);
  ASSERT_TRUE(Rebuild());
  game.Step(10);
  EXPECT_TRUE(IsShown("MapScene_Sector_02_Proxy") && IsShown("MapScene_Sector_03_Proxy"));
  ThePlayer().SetHighestCompletedRegionId(1);
  Regions().RefreshCurrentRegion();
  Sectors().LoadRegionSector(2, {}, false, false);
  game.Step(10);
  EXPECT_FALSE(IsShown("MapScene_Sector_02_Proxy"));
  EXPECT_TRUE(IsShown(Second) && IsShown("MapScene_Sector_03_Proxy"));
}

}  // namespace
