#include <gtest/gtest.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Layers.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// The stage has three pieces of the world and some of the interface.
class ScrimTest : public testing::Test {
 protected:
  ScrimTest() {
    Scenes::Load("ScrimStage");
    _engine.Step(2);
    _scrim = ScrimController::Instance();
  }

  static Ref<SceneObject> Find(const char* name) { return World::FindByName(name); }
  /// Whether a tap reaches the element.
  static bool IsReached(const char* name) {
    Ref<SceneObject> element = Find(name);
    Ref<Graphic> found = Elements::At(Elements::ToScreen(*element, {}));
    return found && found->Object()->IsBelow(*element);
  }
  static bool IsWorldLifted(const char* name) {
    Ref<Camera> camera = World::FindByTag("BoardScrimCamera")->Get<Camera>();
    return Find(name)->Layer() == Layers::Render("Scrim") && camera->IsEnabled();
  }
  static bool IsDark() {
    Ref<SceneObject> darkness = Find("Darkness");
    return darkness && darkness->Get<CanvasGroup>()->Alpha() == 1;
  }

  TestEngine _engine;
  Fingertip _finger{_engine};
  Ref<ScrimController> _scrim;
};

TEST_F(ScrimTest, OnlyTheTopLayerIsAboveTheDarkness) {
  _finger.Tap("LiftGem");
  _engine.StepSeconds(0.5);
  EXPECT_TRUE(IsDark());
  EXPECT_TRUE(IsWorldLifted("Gem"));
  EXPECT_FALSE(IsWorldLifted("Apple"));
  EXPECT_TRUE(IsReached("LiftCoins"));
  EXPECT_FALSE(IsReached("Coins"));

  _finger.Tap("LiftCoins");
  _engine.Step();
  EXPECT_TRUE(IsReached("Coins"));
  EXPECT_FALSE(IsWorldLifted("Gem"));

  _finger.Tap("Drop");
  _engine.Step();
  EXPECT_TRUE(IsWorldLifted("Gem"));
  EXPECT_FALSE(IsReached("Coins"));

  _scrim->PopScrimLayer();
  _engine.StepSeconds(0.5);
  EXPECT_FALSE(_scrim->ScrimEnabled());
  EXPECT_EQ(Find("Gem")->Layer(), Layers::Render("Board"));
  EXPECT_FALSE(Find("Darkness"));
  EXPECT_FALSE(Find("Coins")->Get<Canvas>());
  EXPECT_TRUE(IsReached("Coins"));
}

TEST_F(ScrimTest, WhatIsLiftedWhileTheLastObjectLeavesFindsTheScrimDark) {
  for (const char* next : {"Coins", "Hearts"}) {
    _scrim->PushScrimLayer({Find("Coins")});
    _engine.StepSeconds(0.5);
    _scrim->RemoveSceneObjectFromScrim(Find("Coins"));
    _engine.Step(4);
    _scrim->AddSceneObjectToActiveScrimLayer(Find(next));
    _engine.StepSeconds(0.5);
    EXPECT_TRUE(IsReached(next));
    EXPECT_TRUE(IsDark()) << next;
    EXPECT_EQ(_scrim->IsSceneObjectInAnyScrimLayer(Find("Coins")), next == std::string("Coins"));
    _scrim->ClearScrimLayers();
    _engine.StepSeconds(0.5);
  }
}

TEST_F(ScrimTest, TakenOutAndLiftedAgainInOneFrameItStaysAbove) {
  _scrim->PushScrimLayer({Find("Coins"), Find("Hearts")});
  _engine.StepSeconds(0.5);
  _scrim->RemoveSceneObjectFromScrim(Find("Coins"));
  _scrim->AddSceneObjectToActiveScrimLayer(Find("Coins"));
  _engine.Step(2);
  EXPECT_TRUE(IsReached("Coins"));
  EXPECT_TRUE(Find("Coins")->Get<Canvas>()->HasOwnSorting());
}

TEST_F(ScrimTest, DestroyedObjectsEndTheirLayers) {
  _scrim->PushScrimLayer({Find("Coins")});
  _scrim->PushScrimLayer({Find("Hearts")});
  Find("Coins")->Destroy();
  _engine.Step();
  EXPECT_TRUE(_scrim->ScrimEnabled());
  Find("Hearts")->Destroy();
  _engine.Step();
  EXPECT_FALSE(_scrim->ScrimEnabled()) << "the layer below had emptied too";
}

TEST_F(ScrimTest, PartsOfTheWorldKeepOrRegainTheirOwnLayers) {
  Ref<SceneObject> pieces = Find("Pieces"), shade = Find("Clover");
  shade->SetTag("ScrimNotAllowed");
  _scrim->PushScrimLayer({pieces});
  EXPECT_EQ(shade->Layer(), Layers::Render("Board"));
  Ref<SceneObject> spark = SceneObject::Make("Spark", Find("Apple"));
  spark->SetLayer(Find("Apple")->Layer());
  _scrim->PopScrimLayer();
  EXPECT_EQ(spark->Layer(), Layers::Render("Board"));
}

TEST_F(ScrimTest, APartLiftedBesideItsWholeComesDownToItsOwnLayer) {
  Ref<SceneObject> pieces = Find("Pieces"), apple = Find("Apple");
  Ref<SceneObject> shadow = SceneObject::Make("Shadow", apple);
  shadow->SetTag("ScrimNotAllowed");
  shadow->SetLayer(Layers::Render("Effects"));
  _scrim->PushScrimLayer({pieces, apple});
  _scrim->AddSceneObjectToActiveScrimLayer(Find("Gem"));
  _scrim->PopScrimLayer();
  EXPECT_EQ(apple->Layer(), Layers::Render("Board"));
  EXPECT_EQ(Find("Gem")->Layer(), Layers::Render("Board"));
  EXPECT_EQ(shadow->Layer(), Layers::Render("Effects"));
}

TEST_F(ScrimTest, TheLastObjectLeavesWhoeverElseFadesTheDarkness) {
  _scrim->PushScrimLayer({Find("Coins")});
  _engine.StepSeconds(0.5);
  _scrim->RemoveSceneObjectFromScrim(Find("Coins"));
  _scrim->SetScrimImageState(ScrimController::ScrimImageState::Off);
  _engine.StepSeconds(0.5);
  EXPECT_FALSE(_scrim->ScrimEnabled());
  EXPECT_TRUE(IsReached("Hearts"));
}

TEST_F(ScrimTest, BlockedInputReachesNothing) {
  _scrim->PushScrimLayer({Find("Coins")});
  _scrim->BlockInput(true);
  EXPECT_FALSE(IsReached("Coins"));
  _scrim->BlockInput(false);
  EXPECT_TRUE(IsReached("Coins"));
}

}  // namespace
