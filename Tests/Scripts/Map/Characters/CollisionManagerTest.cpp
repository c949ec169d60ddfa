#include "Scripts/Map/Characters/CollisionManager.h"

#include <gtest/gtest.h>

#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

/// Two regions side by side with a wall between them, and a gate through it.
class CollisionManagerTest : public testing::Test {
 protected:
  CollisionManagerTest() {
    ContentFiles::Add(
        "ways",
        {{"Data/TestWays.json", R"({ "map": {
            "masterPolygons": [[[0, 0], [20, 0], [20, 10], [0, 10]]],
            "obstaclePolygons": [[[9, 0], [11, 0], [11, 4], [9, 4]], [[9, 6], [11, 6], [11, 10], [9, 10]]] } })"},
         {"Data/WestWays.json",
          R"({ "Region": 1, "nodes": [{ "pos": [8.9, 4.5], "id": 0, "links": [1] }],
            "portals": [{ "linkId": 7, "nodes": [{ "pos": [9.9, 5], "id": 1, "links": [0] }] }] })"},
         {"Data/EastWays.json",
          R"({ "Region": 2, "nodes": [{ "pos": [11.1, 4.5], "id": 2, "links": [3] }],
            "portals": [{ "linkId": 7, "questID": "5", "nodes": [{ "pos": [10.1, 5], "id": 3, "links": [2] }] }] })"},
         {"Templates/TestWays.json", R"({ "CollisionManager": { "_polyMaps": ["TestWays"] } })"}});
    ways = Templates::Make<CollisionManager>("TestWays");
    ways->Init();
    for (const char* region : {"WestWays", "EastWays", "WestWays"})
      ways->AddRegionNodes(Asset<SerializedRegionNodes>(region));
    ways->Refresh(0, false);
  }

  static bool HasWay() { return !Ground().FindPath({1, 1}, {11.5f, 1}).empty(); }
  static NavMap& Ground() { return *MapGeometryManager::Instance()->NavMap(); }

  TestVillage village;
  Ref<CollisionManager> ways;
};

TEST_F(CollisionManagerTest, JoinsARegionWithTheFirstWhenItsQuestIsDone) {
  EXPECT_EQ(Ground().GetNodes().size(), 2u) << "closed regions have no ways";
  EXPECT_FALSE(HasWay());
  village.CompleteQuest("5");
  Events::Raise(ObstacleEvent{.QuestId = "5"});
  EXPECT_TRUE(HasWay());
  ways->Refresh(2, true);
  EXPECT_TRUE(HasWay()) << "looked at anew";
  ways->Refresh(1, false);
  EXPECT_FALSE(HasWay()) << "only up to the first region";
}

TEST_F(CollisionManagerTest, AMapStartsWithoutWays) {
  village.CompleteQuest("5");
  ways->SetMasterPolyMap(1);
  ways->Refresh(0, false);
  EXPECT_TRUE(Ground().GetNodes().empty());
  EXPECT_FALSE(Ground().CheckLOS({1, 1}, {19, 1}));
  ways->SetMasterPolyMap(2);  // the scene has no such map
  EXPECT_TRUE(Ground().CheckLOS({1, 1}, {19, 1}));
}

}  // namespace
