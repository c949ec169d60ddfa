#include "Engine/Drawing/Patterns.h"

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class PatternsTest : public testing::Test {
 protected:
  /// Draws a template with one unit to a pixel.
  void Draw(const std::string& pattern, Vector2 place = {200, 200}) {
    ContentFiles::Add("test", {{"Templates/Land.json", pattern}});
    Ref<SceneObject> land = Templates::Make("Land");
    land->SetPosition(place);
    Painter painter(_list, {});
    land->Get<PatternRenderer>()->Draw(painter);
    for (const Vertex& corner : _list.Vertices()) {
      _left = std::min(_left, corner.x - place.x), _right = std::max(_right, corner.x - place.x);
    }
  }

  /// The area of all triangles, weighted by their opacity.
  float Cover() const {
    float cover = 0;
    for (std::size_t i = 0; i < _list.Indices().size(); i += 3) {
      const Vertex &a = Corner(i), &b = Corner(i + 1), &c = Corner(i + 2);
      float alpha = 0;
      for (const Vertex* corner : {&a, &b, &c})
        alpha += static_cast<float>(corner->color >> 24) / 255 / 3;
      cover += std::abs((b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x)) / 2 * alpha;
    }
    return cover;
  }
  const Vertex& Corner(std::size_t i) const { return _list.Vertices()[_list.Indices()[i]]; }

  TestEngine _engine;
  DrawList _list;
  float _left = 1e9f, _right = -1e9f;
};

TEST_F(PatternsTest, AnAreaIsCoveredOnceWhateverItsShape) {
  // An L, clockwise, over several pictures.
  Draw(R"({ "PatternArea": { "size": [3, 4],
            "points": [[0, 0], [0, 20], [10, 20], [10, 10], [20, 10], [20, 0]] } })");
  EXPECT_NEAR(Cover(), 300, 0.1);
  EXPECT_GT(_list.Indices().size(), 3u * 25) << "each picture has its own piece";
}

TEST_F(PatternsTest, ASoftAreaFadesOutBeyondItsEdge) {
  Draw(R"({ "PatternArea": { "size": [50, 50], "softness": 2,
            "points": [[0, 0], [20, 0], [20, 20], [0, 20]] } })");
  EXPECT_NEAR(_left, -2, 0.01);
  EXPECT_NEAR(_right, 22, 0.01);
  EXPECT_NEAR(Cover(), 400 + 4 * 20, 10) << "half of the edge, and the corners";
}

TEST_F(PatternsTest, ABandKeepsItsWidthAroundBendsAndFadesOutAtItsEnds) {
  Draw(R"({ "PatternBand": { "size": [7, 4], "points": [[0, 0], [30, 0], [30, 30]] } })");
  EXPECT_NEAR(_left, 0, 0.01);
  EXPECT_NEAR(_right, 32, 0.01);
  EXPECT_NEAR(Cover(), 60 * 4, 0.5);
  _list.Clear();
  Draw(R"({ "PatternBand": { "size": [7, 4], "fading": 7, "points": [[0, 0], [35, 0]] } })");
  EXPECT_NEAR(Cover(), 28 * 4, 0.5);
}

TEST_F(PatternsTest, AClosedBandRunsAroundItsArea) {
  Draw(R"({ "PatternBand": { "size": [7, 2], "isClosed": true, "fading": 3,
            "points": [[0, 0], [20, 0], [20, 20], [0, 20]] } })");
  EXPECT_NEAR(Cover(), 80 * 2, 0.5);
}

TEST_F(PatternsTest, WhatIsOutOfViewIsNotDrawn) {
  const std::string road =
      R"({ "PatternBand": { "size": [10, 4], "points": [[0, 0], [100, 0]] } })";
  Draw(road, {1030, 200});
  EXPECT_NEAR(_right, 50, 11);
  _list.Clear();
  Draw(road, {1200, 200});
  EXPECT_TRUE(_list.Batches().empty());
}

}  // namespace
