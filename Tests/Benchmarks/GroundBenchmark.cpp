#include <benchmark/benchmark.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Walking/NavMap.h"
#include "Tests/Engine/TestEngine.h"

// A map of 48 x 30 units, as full as a restored village.

namespace {

constexpr int Things = 400, Walkers = 8;

Vector2 PlaceOf(int i) {
  return {static_cast<float>(i % 25) * 1.9f + 1, static_cast<float>(i / 25) * 1.8f + 1};
}

void SortWalkersAmongThings(benchmark::State& state) {
  TestEngine engine;
  ContentFiles::Add(
      "benchmark",
      {{"Templates/Thing.json", R"({ "IsoObject": { "baseline": [[-0.6, 0.2], [0.6, 0]] } })"},
       {"Templates/Walker.json", R"({ "IsoObject": { "walks": true } })"}});
  std::vector<Ref<SceneObject>> things, walkers;
  for (int i = 0; i < Things; ++i) {
    things.push_back(Templates::Make("Thing"));
    things.back()->SetPosition(Vector3(PlaceOf(i)));
  }
  for (int i = 0; i < Walkers; ++i) walkers.push_back(Templates::Make("Walker"));
  bool allMove = state.range(0) != 0;
  float way = 0;
  for (auto _ : state) {
    way = way < 28 ? way + 0.01f : 0;
    for (int i = 0; i < Walkers; ++i) walkers[i]->SetPosition({static_cast<float>(i) * 6 + 1, way});
    if (allMove) things[0]->SetPosition({way, 0});
    IsoObject::SortAll();
  }
}
BENCHMARK(SortWalkersAmongThings)->ArgName("with all things")->Arg(0)->Arg(1);

void FindWayAcrossTheMap(benchmark::State& state) {
  TestEngine engine;
  auto ground = SceneObject::Make("Ground")->Add<NavMap>();
  PolygonMap map{.masterPolygons = {{{0, 0}, {48, 0}, {48, 30}, {0, 30}}}};
  NavMap::Nodes nodes;
  for (int i = 0; i < Things; ++i) {
    Vector2 at = PlaceOf(i);
    PolygonMap::Polygon box{at + Vector2(-0.6f, -0.4f), at + Vector2(0.6f, -0.4f),
                            at + Vector2(0.6f, 0.4f), at + Vector2(-0.6f, 0.4f)};
    map.obstaclePolygons.push_back(box);
    for (Vector2 corner : box)
      nodes.push_back(std::make_shared<PathNode>(
          PathNode{.pos = at + (corner - at) * 1.1f, .id = static_cast<int>(nodes.size())}));
  }
  ground->SetMap(std::make_shared<PolygonMap>(map));
  for (const auto& a : nodes) {
    for (const auto& b : nodes) {
      if (a != b && ground->CheckLOS(a->pos, b->pos)) a->links.push_back(b->id);
    }
  }
  ground->SetNodes(nodes);
  for (auto _ : state) benchmark::DoNotOptimize(ground->FindPath({0.2f, 0.2f}, {47.5f, 29.5f}));
}
BENCHMARK(FindWayAcrossTheMap);

}  // namespace
