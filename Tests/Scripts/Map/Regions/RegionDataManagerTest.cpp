#include <gmock/gmock.h>

#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;
using Bundles = std::vector<RegionAssetBundleData>;

QuestData LastQuest() { return {.EndofZone = true}; }

/// Three regions on each of two maps, and one beyond; each has a sector that is named after it.
class RegionDataManagerTest : public testing::Test {
 protected:
  RegionDataManagerTest() { EXPECT_TRUE(game.StartToMap()); }

  static std::vector<std::string>& CompletedQuests() { return PlayerRecord().completedQuests; }
  static std::vector<RegionData> SevenRegions(const Bundles& bundles = {}) {
    std::vector<RegionData> regions;
    for (std::string id : {"1", "2", "3", "4", "5", "6", "7"})
      regions.push_back({.SceneName = {id}, .RegionAssetBundles = bundles});
    return regions;
  }
  static std::string Sectors() {
    std::string names;
    for (const auto& [name, isBuiltIn] : Regions().RegionSectorNames()) names += name;
    return names;
  }

  TestGame game;
};

TEST_F(RegionDataManagerTest, KnowsWhichRegionsOfWhichMapsThePlayerReaches) {
  struct Case {
    int current;
    bool hasSetSail;
    int highestMap, maxOfMap1, maxOfMap2;
    std::string sectors;
  };
  for (const Case& each : {Case{1, false, 1, 1, 1, "1"}, Case{3, false, 1, 3, 3, "321"},
                           Case{4, false, 1, 3, 3, "321"}, Case{4, true, 2, 3, 4, "4"},
                           Case{6, true, 2, 3, 6, "654"}, Case{7, true, 3, 3, 6, "7"}}) {
    SCOPED_TRACE(each.current);
    CompletedQuests().clear();
    if (each.hasSetSail) CompletedQuests().push_back(Constants::MAP2_QUEST_DEPENDENCY);
    UseRegions(game, SevenRegions(), each.current);
    EXPECT_EQ(Regions().HighestAvailableMap(), each.highestMap);
    EXPECT_EQ(Regions().GetMaxRegion(1), each.maxOfMap1);
    EXPECT_EQ(Regions().GetMaxRegion(2), each.maxOfMap2);
    EXPECT_EQ(Sectors(), each.sectors);
  }
  for (auto [map, first] : {std::pair{1, 1}, {2, 4}, {3, 7}, {4, 1}, {0, 1}})
    EXPECT_EQ(Regions().GetMinRegionId(map), first) << map;
}

TEST_F(RegionDataManagerTest, OffersRegionsUpToTheFirstThatCannotBeHad) {
  struct Case {
    std::string third;
    int highest;
  };
  const std::string soon = ToText(GameManager::Instance()->ClientBuildNumber() + 1);
  const std::string lastQuest = ExperimentManager::Instance().MaxAvailableQuest();
  for (const Case& each :
       {Case{R"({"Enabled": true})", 4}, Case{R"({"Enabled": false})", 2}, Case{"{ cut", 2},
        Case{R"({"Enabled": true, "MinClientVersion": )" + soon + "}", 2},
        Case{R"({"Enabled": true, "Quests": {")" + lastQuest + R"(": {"EndofZone": true}}})", 3}}) {
    SCOPED_TRACE(each.third);
    PackageRegions(std::vector<RegionData>(4, {.Enabled = true}));
    ContentFiles::Add("a third region", {{"Regions/Region3.bytes", each.third}});
    Regions().LoadLatestData(true);
    ASSERT_TRUE(game.StepUntilHeard<RegionDataLoadedEvent>());
    EXPECT_EQ(Regions().HighestAvailableRegion(), each.highest);
  }
}

TEST_F(RegionDataManagerTest, AsksForTheBundlesOfThePlayersRegionFirst) {
  auto regions = SevenRegions({{.BundleName = "trees"}, {.BundleName = "characters"}});
  regions[0].RegionAssetBundles.clear();
  regions[2].DependencyIds = {1, 5};
  regions[2].CharacterDependencyIds = {1, 2};
  Regions().ClearRegionPriority();
  UseRegions(game, regions, 3);
  EXPECT_THAT(Regions().RegionPriority(), ElementsAre(3, 5, 1, 2));
  EXPECT_THAT(Regions().RegionSectorNames(),
              ElementsAre(Pair("3", false), Pair("2", false), Pair("1", true)));
  std::string names;
  for (const auto& bundle : Regions().RequiredAssetBundlesPerRegion().at(3))
    names += bundle.BundleName + " ";
  EXPECT_EQ(names, "trees characters characters ") << "its own, and the second region's characters";
}

TEST_F(RegionDataManagerTest, GoesOnToTheNextRegionOnceItsLastQuestIsDone) {
  auto regions = SevenRegions();
  regions[0].Quests = {{"a", {}}, {"b", LastQuest()}};
  UseRegions(game, regions, 1);
  Heard<RegionDataLoadedEvent> changed;
  CompletedQuests() = {"a"};
  Regions().TryCompleteCurrentRegion();
  EXPECT_EQ(changed.Count(), 0u);
  CompletedQuests() = {"a", "b"};
  Regions().TryCompleteCurrentRegion();
  EXPECT_EQ(changed.Count(), 1u);
  EXPECT_EQ(Regions().CurrentRegion()->DataId, 2);
  EXPECT_EQ(ThePlayer().HighestCompletedRegionId(), 1);
}

TEST(RegionStartupTest, WithoutTheFirstRegionStartUpTellsOfTheFailedDownload) {
  TestGame game;
  ContentFiles::Add("test", {{"Regions/Region1.bytes", "{ cut"}});
  Heard<StartupAbortedEvent> aborted;
  EXPECT_FALSE(game.StartToTitle());
  EXPECT_EQ(aborted.Count(), 1u);
  Fingertip(game).Tap("Buttons/Confirm");
}

}  // namespace
