#include "Engine/Walking/NavAgent.h"

#include <optional>

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Tests/Engine/TestEngine.h"

namespace {

PolygonMap::Polygon Box(float left, float low, float right, float high) {
  return {{left, low}, {right, low}, {right, high}, {left, high}};
}

/// A yard of 10 x 6. The wall across it leaves a passage along the upper edge.
class NavAgentTest : public testing::Test {
 protected:
  NavAgentTest() {
    map = SceneObject::Make("Ground")->Add<NavMap>();
    Close({Box(4.5f, 0, 5.5f, 5)});
  }

  void Close(std::vector<PolygonMap::Polygon> obstacles) {
    map->SetMap(std::make_shared<PolygonMap>(
        PolygonMap{.masterPolygons = {Box(0, 0, 10, 6)}, .obstaclePolygons = obstacles}));
    NavMap::Nodes nodes;
    for (const auto& obstacle : obstacles) {
      Vector2 middle = (obstacle[0] + obstacle[2]) / 2;
      for (Vector2 corner : obstacle) {
        Vector2 place = corner + Vector2(corner.x < middle.x ? -0.05f : 0.05f,
                                         corner.y < middle.y ? -0.05f : 0.05f);
        if (map->IsOpen(place))
          nodes.push_back(std::make_shared<PathNode>(
              PathNode{.pos = place, .id = 100 + static_cast<int>(nodes.size())}));
      }
    }
    for (const auto& a : nodes) {
      for (const auto& b : nodes) {
        if (a != b && map->CheckLOS(a->pos, b->pos)) a->links.push_back(b->id);
      }
    }
    map->SetNodes(nodes);
  }

  Ref<NavAgent> Add(Vector2 place) {
    auto agent = SceneObject::Make("Agent")->Add<NavAgent>();
    agent->SetMap(map);
    agent->Object()->SetPosition(Vector3(place));
    return agent;
  }

  struct Walk {
    Ref<NavAgent> agent;
    Vector2 to;
    std::optional<bool> end = {};
  };
  /// Runs until the walks have ended. Fails if one crosses an obstacle.
  void Run(std::vector<Walk>& walks, double seconds = 60) {
    for (Walk& walk : walks)
      walk.agent->SetDestination(walk.to, [&walk](bool hasArrived) { walk.end = hasArrived; });
    double end = Clock::Now() + seconds;
    while (Clock::Now() < end &&
           std::ranges::any_of(walks, [](const Walk& walk) { return !walk.end; })) {
      std::vector<Vector2> before;
      for (const Walk& walk : walks) before.push_back(walk.agent->Position());
      engine.Step();
      for (std::size_t i = 0; i < walks.size(); ++i) {
        Vector2 now = walks[i].agent->Position();
        ASSERT_TRUE(map->CheckLOS(before[i], now) && map->IsOpen(now)) << now.x << ", " << now.y;
      }
    }
  }

  TestEngine engine;
  Ref<NavMap> map;
};

TEST_F(NavAgentTest, AWalkLeadsAroundWhatStandsInTheWayAndTellsItsEnd) {
  struct Case {
    const char* name;
    Vector2 from, to;
    bool arrives;
    double longest;  // in seconds, at one unit a second
  };
  for (const Case& c : {
           Case{"over free ground", {1, 1}, {3, 1}, true, 2.2},
           Case{"around the wall", {1, 1}, {9, 1}, true, 12},
           Case{"to where it stands", {1, 1}, {1, 1}, true, 0.1},
           Case{"into the wall", {1, 1}, {5, 2}, false, 0.1},
           Case{"out of the yard", {1, 1}, {11, 1}, false, 0.1},
       }) {
    SCOPED_TRACE(c.name);
    std::vector<Walk> walks{{Add(c.from), c.to}};
    double start = Clock::Now();
    Run(walks);
    EXPECT_EQ(walks[0].end, c.arrives);
    EXPECT_LT(Clock::Now() - start, c.longest);
    Vector2 expected = c.arrives ? c.to : c.from;
    EXPECT_LT((walks[0].agent->Position() - expected).Length(), 0.06f);
    walks[0].agent->Object()->Destroy();
  }
}

TEST_F(NavAgentTest, EverybodyArrivesThoughAllWantToPassEachOther) {
  std::vector<Walk> walks;
  for (int i = 0; i < 4; ++i) {
    float y = 1 + static_cast<float>(i);
    walks.push_back({Add({1, y}), {9, y}});
    walks.push_back({Add({9, y}), {1, y}});  // through the passage, where two do not fit
  }
  auto idler = Add({5, 5.5f});  // stands in the passage
  Run(walks);
  for (const Walk& walk : walks) EXPECT_EQ(walk.end, true);
  EXPECT_EQ(idler->Position(), Vector2(5, 5.5f));
}

TEST_F(NavAgentTest, AWalkFollowsTheGroundWhenThatChanges) {
  std::vector<Walk> walks{{Add({1, 1}), {9, 1}}};
  auto Change = [&](std::vector<PolygonMap::Polygon> obstacles) {
    walks[0].end.reset();
    Run(walks, 2);
    ASSERT_FALSE(walks[0].end);
    Close(std::move(obstacles));
    while (!walks[0].end) engine.Step();
  };
  Change({Box(4.5f, 1, 5.5f, 6)});  // the passage is below now
  EXPECT_EQ(walks[0].end, true);
  walks[0].to = {1, 1};
  Change({Box(4.5f, -1, 5.5f, 7)});
  EXPECT_EQ(walks[0].end, false);
}

TEST_F(NavAgentTest, AnObstacleClosesTheGroundWhileItIsShown) {
  ContentFiles::Add("test", {{"Templates/Gate.json", R"({
      "position": [5, 0], "NavObstacle": { "points": [[-0.5, 5], [0.5, 5], [0.5, 7], [-0.5, 7]] } })"}});
  Ref<SceneObject> wall = Templates::Make("Gate");
  std::vector<Walk> walks{{Add({1, 1}), {9, 1}}};
  Run(walks);
  EXPECT_EQ(walks[0].end, false);
  wall->SetActive(false);
  walks[0].end.reset();
  Run(walks);
  EXPECT_EQ(walks[0].end, true);
}

TEST_F(NavAgentTest, OneThatIsStoppedOrSentElsewhereSaysNothing) {
  auto agent = Add({1, 1});
  std::string heard;
  agent->SetDestination({3, 1}, [&](bool) { heard += "first "; });
  engine.StepSeconds(0.5);
  agent->SetMaxSpeed(0);
  Vector2 halfway = agent->Position();
  engine.StepSeconds(20);
  EXPECT_EQ(agent->Position(), halfway) << "and its walk has not ended";
  agent->SetDestination({1, 1}, [&](bool) { heard += "second "; });
  agent->Stop();
  EXPECT_FALSE(agent->HasPath());
  agent->SetMaxSpeed(1);
  agent->SetDestination({2, 1}, [&](bool) { heard += "third "; });
  engine.StepSeconds(3);
  EXPECT_EQ(heard, "third ");
}

}  // namespace
