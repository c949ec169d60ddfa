#include "Scripts/Map/Characters/RegionNavGenerator.h"

#include <gmock/gmock.h>

#include "Tests/Engine/TestEngine.h"

namespace {

using testing::ElementsAre;
using testing::Field;
using Polygon = PolygonMap::Polygon;

Polygon Box(float left, float low, float right, float high) {
  return {{left, low}, {right, low}, {right, high}, {left, high}};
}

class RegionNavGeneratorTest : public testing::Test {
 protected:
  void Generate(const std::vector<RegionNavGenerator::Region>& regions) {
    _ways.GenerateMap({Box(0, 0, 20, 10)}, regions);
  }
  std::vector<std::string> Lost(const std::vector<RegionNavGenerator::Spot>& spots) {
    std::vector<std::string> places;
    for (const auto& spot : _ways.FindLost(spots)) places.push_back(spot.place);
    return places;
  }

  TestEngine _engine;
  RegionNavGenerator _ways;
};

TEST_F(RegionNavGeneratorTest, WaysPassTheFreeOuterCornersOfObstacles) {
  // An L. One of its corners points inwards, and one lies in the second obstacle.
  Polygon corner{{4, 2}, {8, 2}, {8, 4}, {6, 4}, {6, 8}, {4, 8}};
  Generate({{.id = 1, .obstacles = {corner, Box(3, 7, 5, 9)}},
            {.id = 2,
             .obstacles = {Box(12, 4, 14, 6)},
             .portals = {{.points = Box(10, 4, 11, 5), .linkID = 3, .questID = "12"}}}});
  const auto& regions = _ways.RegionNodes();
  EXPECT_EQ(regions[0].nodes.size(), 4u + 3u);
  EXPECT_THAT(regions[1].portals, ElementsAre(Field(&PathNodePortal::questID, "12")));

  int id = 0;
  for (const SerializedRegionNodes& region : regions) {
    for (const PathNode& node : region.nodes) EXPECT_EQ(node.id, id++);
    for (const PathNodePortal& portal : region.portals) {
      for (const PathNode& node : portal.nodes) EXPECT_EQ(node.id, id++);
    }
  }
}

TEST_F(RegionNavGeneratorTest, TellsWhereNoWayLeads) {
  const std::vector<RegionNavGenerator::Spot> spots{{1, {1, 5}, "start"},
                                                    {1, {5, 5}, "in a house"},
                                                    {1, {8, 5}, "behind it"},
                                                    {2, {13, 5}, "over there"},
                                                    {2, {18, 5}, "on the island"}};
  struct Case {
    const char* name;
    std::vector<Polygon> heaps;
    int gate;  // where the other region's gate leads
    std::vector<std::string> lost;
  };
  for (const Case& c : {
           Case{"open", {}, 1, {"in a house", "on the island"}},
           Case{"a heap from edge to edge",
                {Box(7, -1, 7.5f, 11)},
                1,
                {"in a house", "behind it", "over there", "on the island"}},
           Case{"gates that do not fit", {}, 2, {"in a house", "over there", "on the island"}},
       }) {
    Generate({{.id = 1,
               .obstacles = {Box(4, 2, 6, 8), Box(10, -1, 10.2f, 11)},
               .heaps = c.heaps,
               .portals = {{.points = Box(9, 1, 9.5f, 2), .linkID = 1}}},
              {.id = 2,
               .obstacles = {Box(15, -1, 16, 11)},
               .portals = {{.points = Box(10.5f, 1, 11, 2), .linkID = c.gate, .questID = "12"}}}});
    EXPECT_EQ(Lost(spots), c.lost) << c.name;
    EXPECT_EQ(_ways.Map().map.obstaclePolygons.size(), 3u) << "heaps go one day";
  }
}

}  // namespace
