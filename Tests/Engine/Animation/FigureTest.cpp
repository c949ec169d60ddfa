#include "Engine/Animation/Figure.h"

#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Log.h"
#include "Engine/Data/Json.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class FigureTest : public testing::Test {
 protected:
  FigureTest() {
    figure->SetFile(Asset<FigureData>(ReadFigure(ParseJson(R"({
        "rig": "ginger", "mix": 0.2,
        "animations": {
          "low": { "length": 0.5, "tracks": { "position.y": [[0, 0]] } },
          "high": { "length": 0.5, "tracks": { "position.y": [[0, 100]] } } },
        "back": { "rig": "ginger", "animations": {
          "low": { "length": 0.5, "tracks": { "position.y": [[0, 50]] } } } } })"),
                                                 "test")));
  }

  /// Where the lowest corner of all its pictures is drawn.
  float Feet() {
    DrawList list;
    Painter painter(list, Affine());
    figure->Draw(painter);
    float lowest = 1e9f;
    for (const Vertex& vertex : list.Vertices()) lowest = std::min(lowest, vertex.y);
    return std::round(lowest);
  }

  TestEngine engine;
  Ref<Figure> figure = SceneObject::Make("figure")->Add<Figure>();
};

TEST_F(FigureTest, PlaysInTurnAndTellsOfEachEnd) {
  std::string ends;
  figure->Play("low", true, [&] { ends += "l"; });
  engine.StepSeconds(0.8);
  EXPECT_EQ(ends, "l");
  figure->Queue("high", false, [&] { ends += "h"; });
  EXPECT_EQ(figure->Playing(), "low") << "ends its round first";
  engine.StepSeconds(0.3);
  EXPECT_EQ(figure->Playing(), "high");
  engine.StepSeconds(2);
  EXPECT_EQ(ends, "llh");
  EXPECT_EQ(Feet(), 100) << "stays at its end";

  figure->Play("low", true);
  figure->SetTimeScale(2);
  figure->PlayOnce("high");
  engine.StepSeconds(0.2);
  EXPECT_EQ(figure->Playing(), "high");
  engine.StepSeconds(0.1);
  EXPECT_EQ(figure->Playing(), "low");
  figure->Clear();
  EXPECT_EQ(figure->Playing(), "");
}

TEST_F(FigureTest, WhatIsQueuedCanWaitLonger) {
  figure->Play("low", true);
  figure->Queue("high", false, {}, 1);
  engine.StepSeconds(1.3);
  EXPECT_EQ(figure->Playing(), "low");
  engine.StepSeconds(0.3);
  EXPECT_EQ(figure->Playing(), "high");
  engine.StepSeconds(2);
  figure->Queue("low", false, {}, 0.5);
  engine.StepSeconds(0.4);
  EXPECT_EQ(figure->Playing(), "high") << "stays at its end";
  engine.StepSeconds(0.2);
  EXPECT_EQ(figure->Playing(), "low");

  figure->Clear();
  figure->Queue("high", false, {}, 0.5);
  EXPECT_EQ(figure->Playing(), "");
  engine.StepSeconds(0.6);
  EXPECT_EQ(figure->Playing(), "high");
}

TEST_F(FigureTest, MixesFromOneAnimationToTheNext) {
  figure->Play("low");
  engine.StepSeconds(0.3);
  figure->Play("high");
  EXPECT_EQ(Feet(), 0);
  engine.StepSeconds(0.1);
  EXPECT_EQ(Feet(), 50);
  engine.StepSeconds(0.15);
  EXPECT_EQ(Feet(), 100);
}

TEST_F(FigureTest, ShowsTheViewThatFitsItsDirection) {
  figure->Play("low");
  engine.StepSeconds(0.3);
  for (auto [direction, feet] : {std::pair(Vector2(0.2f, 1), 50),
                                 {Vector2(0.2f, -1), 0},
                                 {Vector2(1, 0.2f), 0}}) {  // it has no view from the side
    figure->SetDirection(direction);
    EXPECT_EQ(Feet(), feet) << direction.x << ", " << direction.y;
  }
}

/// Where the left foot is, in figure units.
Vector2 Foot(const FigureView& view, const std::string& animation, float time) {
  std::vector<PartPose> poses = view.PoseAt(view.animations.at(animation), time);
  auto leg = static_cast<std::size_t>(view.Find("leg_left"));
  Vector2 hip = poses[0].position + view.parts[leg].position + poses[leg].position;
  Affine place = Affine::Make(hip, Quaternion::Euler(0, 0, poses[leg].angle), {1, 1, 1});
  return place.Point(Vector2(0, -view.parts[leg].position.y)).Flat();
}

TEST_F(FigureTest, PlantedFeetStandStillOnTheMap) {
  constexpr float UnitsPerWorld = 700 / 1.5f, From = 0.01f, To = 0.05f;
  for (const std::string& name : ContentFiles::Keys("Figures")) {
    if (!name.starts_with("Map")) continue;
    auto figure = Assets::Get<FigureData>(name);
    for (auto [animation, speed] : {std::pair("walk", 0.8f), {"run", 3.f}}) {
      float way = speed * UnitsPerWorld * (To - From);
      auto step = [&](const FigureView& view) {
        return Foot(view, animation, To) - Foot(view, animation, From);
      };
      EXPECT_NEAR(step(figure->side).x, way, 0.05f * way) << name << " to the left, " << animation;
      EXPECT_NEAR(step(figure->front).y, way, 0.05f * way) << name << " to us, " << animation;
      EXPECT_NEAR(step(figure->back).y, -way, 0.05f * way) << name << " away, " << animation;
    }
  }
}

TEST_F(FigureTest, AllFiguresOfTheGameFindTheirParts) {
  int faults = 0;
  int listener = Log::Listen([&](const Log::Entry&) { ++faults; });
  for (const std::string& name : ContentFiles::Keys("Figures"))
    EXPECT_FALSE(Assets::Get<FigureData>(name)->front.animations.empty()) << name;
  engine.Step();
  Log::StopListening(listener);
  EXPECT_EQ(faults, 0);
}

TEST_F(FigureTest, AFileThatMovesLikeItselfStillMoves) {
  ContentFiles::Add("test", {{"Figures/Snake.json", R"({ "rig": "ginger", "movesLike": "Snake",
      "animations": { "low": { "length": 0.5, "tracks": { "position.y": [[0, 7]] } } } })"}});
  figure->SetFile(Asset<FigureData>("Snake"));
  figure->Play("low", true);
  engine.StepSeconds(0.3);
  EXPECT_EQ(Feet(), 7);
}

}  // namespace
