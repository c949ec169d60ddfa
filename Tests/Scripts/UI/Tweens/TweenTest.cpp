#include <gtest/gtest.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/UI/Tweens/TweenController.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Tween::TweenController;

/// A coin with a counter to fly to, on a canvas whose units are not those of the world.
class TweenTest : public testing::Test {
 protected:
  TweenTest() {
    Scenes::Load("Stage");
    _engine.Step();
  }

  /// A coin with these states; `rest` is more of its template.
  Ref<TweenController> MakeCoin(const std::string& states, const std::string& rest = "") {
    ContentFiles::Add("test", {{"Templates/CoinFlight.json", R"({
      "children": {
        "Counter": { "rect": { "right": 40, "top": 60, "width": 200, "height": 80 } },
        "Coin": {
          "rect": { "left": 100, "bottom": 200, "width": 96, "height": 96 }, "sprite": "coin",
          "children": { "Glow": { "active": false } },
          "TweenController": { "rectTransform": ".", "tweenStates": [)" +
                                                                 states + "]" + rest + "} } } }"}});
    Ref<SceneObject> all = Templates::Make("CoinFlight", World::FindByName("Canvas"));
    _counter = all->Find("Counter");
    _engine.Step();
    return all->GetBelow<TweenController>();
  }

  TestEngine _engine;
  Ref<SceneObject> _counter;
};

TEST_F(TweenTest, FliesToAnObjectWhereverThatIsHeld) {
  const char* steps[] = {
      R"({ "tweenType": "Move", "time": [0, 0.3] })",
      R"({ "tweenType": "MoveGUI", "time": [0, 0.3] })",
      R"({ "tweenType": "Move", "time": [0, 0.3], "setParent": true })",
  };
  for (const char* step : steps) {
    Ref<TweenController> coin =
        MakeCoin(std::string(R"({ "name": "Enter", "tweenData": [)") + step + "] }");
    coin->OverrideMoveTarget(nullptr, _counter, {}, "Enter");
    coin->Play("Enter");
    _engine.StepSeconds(0.4);
    EXPECT_LT(Distance(coin->Object()->Position(), _counter->Position()), 1e-3f) << step;
  }
}

TEST_F(TweenTest, TellsOfItsStepsAndGoesWhenAllHaveEnded) {
  Ref<TweenController> coin = MakeCoin(R"({
    "name": "Go", "toggleObjects": ["Glow"], "destroyOnComplete": true, "stopOnComplete": true,
    "tweenData": [
      { "tweenType": "ScaleGUI", "targetVector3": [2, 2], "time": [0.2, 0.3], "preTweenCallback": true },
      { "tweenType": "RotateGUI", "targetVector3": [0, 0, 90], "time": [0.5, 0.1], "postTweenCallback": true }] })");
  std::string told;
  coin->Play(
      "Go", true, [&] { told += "begins "; }, [&] { told += "lands "; }, [&] { told += "goes"; });
  Ref<SceneObject> glow = coin->Object()->Child(0);
  _engine.StepSeconds(0.15);
  EXPECT_EQ(told, "");
  EXPECT_TRUE(glow->IsOn());
  _engine.StepSeconds(0.1);
  EXPECT_EQ(told, "begins ");
  _engine.StepSeconds(0.3);
  EXPECT_TRUE(coin->IsTweening());
  _engine.StepSeconds(0.15);
  EXPECT_EQ(told, "begins lands goes");
  EXPECT_FALSE(coin);
}

TEST_F(TweenTest, AnotherStateStopsTheFirstWhereItIs) {
  Ref<TweenController> coin = MakeCoin(R"(
    { "name": "Out", "toggleObjects": ["Glow"], "tweenData": [
      { "tweenType": "ScaleGUI", "targetVector3": [3, 3], "time": [0, 1], "postTweenCallback": true }] },
    { "name": "Back", "tweenData": [{ "tweenType": "ScaleGUI", "targetVector3": [1, 1], "time": [0, 1] }] })");
  int ends = 0;
  coin->Play(0, true, {}, [&] { ++ends; });
  _engine.StepSeconds(0.5);
  coin->Play("Back");
  EXPECT_EQ(ends, 1);
  EXPECT_NEAR(coin->Object()->LocalScale().x, 2, 0.1);
  EXPECT_FALSE(coin->Object()->Child(0)->IsOn());
  coin->Play("Nowhere");
  EXPECT_TRUE(coin->IsTweening());
}

TEST_F(TweenTest, KillingSparesWhatMustStay) {
  const char* state = R"({ "name": "Go", "tweenData": [] })";
  Ref<TweenController> one = MakeCoin(state), kept = MakeCoin(state, R"(, "doNotKill": true)"),
                       waiting = MakeCoin(state, R"(, "killOnlyIfAlive": true)");
  Events::Raise(Tween::KillTweensEvent());
  EXPECT_FALSE(one);
  EXPECT_TRUE(kept);
  EXPECT_TRUE(waiting);
  waiting->Play(0);
  Events::Raise(Tween::KillTweensEvent());
  EXPECT_FALSE(waiting);
}

TEST_F(TweenTest, PathsRunThroughTheirPoints) {
  Ref<TweenController> coin =
      MakeCoin(R"({ "name": "Go", "tweenData": [{ "tweenType": "Move", "time": [0, 1] }] })");
  auto path = SceneObject::Make("Path")->Add<TweenPath>();
  for (float x : {0, 1, 2, 3, 4, 5, 6})
    SceneObject::Make("Point", path->Object())->SetLocalPosition({x, x > 3 ? 1.0f : 0.0f, 0});
  coin->OverrideMoveTarget(path, nullptr, {});
  coin->Play(0);
  _engine.Step();
  EXPECT_LT(Distance(coin->Object()->Position(), path->Start()), 0.2f);
  _engine.StepSeconds(1.1);
  EXPECT_LT(Distance(coin->Object()->Position(), {6, 1, 0}), 1e-3f);
}

}  // namespace
