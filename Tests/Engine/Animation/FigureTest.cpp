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

TEST_F(FigureTest, AllFiguresOfTheGameFindTheirParts) {
  int faults = 0;
  int listener = Log::Listen([&](const Log::Entry&) { ++faults; });
  for (const std::string& name : ContentFiles::Keys("Figures"))
    EXPECT_FALSE(Assets::Get<FigureData>(name)->front.animations.empty()) << name;
  engine.Step();
  Log::StopListening(listener);
  EXPECT_EQ(faults, 0);
}

}  // namespace
