#include "Scripts/Map/Characters/WaypointManager.h"

#include <gmock/gmock.h>

#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

using testing::ElementsAre;

class WaypointManagerTest : public testing::Test {
 protected:
  static std::vector<std::string> Free() {
    std::vector<std::string> names;
    for (auto waypoint : TestVillage::Places().AvailableWaypoints())
      names.push_back(waypoint->WaypointObject->Name());
    return names;
  }
  static std::string Take(int region, bool outOfSight = false) {
    auto waypoint = TestVillage::Places().GetNewWaypoint(region, outOfSight);
    return waypoint ? waypoint->WaypointObject->Name() : "none";
  }

  TestVillage village;
};

TEST_F(WaypointManagerTest, OffersThoseOfCompletedRegionsAndOfThePresentOneByItsQuests) {
  EXPECT_THAT(Free(), ElementsAre("Near1", "Far1", "Near2"));
  village.CompleteQuest("5");
  village.CompleteQuest("5");
  EXPECT_THAT(Free(), ElementsAre("Near1", "Far1", "Near2", "Far2"));
  EXPECT_TRUE(village.Places().RefreshWaypoints(2).empty()) << "a map that the scene lacks";
}

TEST_F(WaypointManagerTest, HandsEachOutOnceAndPrefersTheRegionAndWhatIsOutOfSight) {
  EXPECT_EQ(Take(2, true), "Far1") << "that of its region can be seen";
  EXPECT_EQ(Take(1), "Near1");
  EXPECT_EQ(Take(1, true), "Near2") << "the last one";
  EXPECT_EQ(Take(0), "none");
  village.Places().FreeWaypoint(World::FindByName("Far1"));
  village.Places().FreeWaypoint(World::FindByName("Far1"));
  village.Places().FreeWaypoint(nullptr);
  EXPECT_THAT(Free(), ElementsAre("Far1"));
  village.Places().FreeAllWaypoints();
  EXPECT_EQ(Free().size(), 3u);
  EXPECT_EQ(Take(2), "Near2");
}

}  // namespace
