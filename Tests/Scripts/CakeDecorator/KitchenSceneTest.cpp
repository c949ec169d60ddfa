#include "Engine/Animation/Animator.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Drawing/Renderer.h"
#include "Scripts/CakeDecorator/Kitchen/VoruDeredurMapController.h"
#include "Scripts/Map/Decorations/CustomPropGroup.h"
#include "Scripts/Map/Decorations/PropDelegate.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

using testing::ElementsAre;

namespace {

/// The scene alone, with a packaged first cake and models for the next two.
class KitchenSceneTest : public CakesTest {
 protected:
  KitchenSceneTest() {
    constexpr const char* Slot = R"({
      "CustomPropGroup": { "propConfigurations": [{ "Models": ["Bare"] }, { "Models": ["Red"] }, { "Models": ["Blue"] }],
                           "isoLocators": [{ "ModelLocators": ["Place"] }] },
      "children": { "Glow": { "SpriteRenderer": {} }, "Place": { "IsoObject": {} } } })";
    ContentFiles::Add("kitchen", {{"Templates/Bare.json", R"({ "CustomProp": {} })"},
                                  {"Templates/Red.json", R"({ "CustomProp": {} })"},
                                  {"Templates/Blue.json", R"({ "CustomProp": {} })"},
                                  {"Templates/Low.json", Slot},
                                  {"Templates/High.json", Slot},
                                  {"Templates/Plain.json", Slot},
                                  {"Animators/Glows.json", R"({ "states": { "Glow": {} } })"},
                                  {"Templates/Kitchen.json", R"({
      "VoruDeredurMapController": {
        "propGroupParent": ".", "highlightEffect": "Glows", "fallbackHeight": 1,
        "eventProps": [{ "PropList": ["Low", "Low", "High"] }, { "PropListString": ["Low", "High"] },
                       { "PropListString": ["Low", "Lost"] }],
        "fallbackPropGroup": { "PropList": ["Plain", "Plain", "Plain"] } } })"}});
  }

  Ref<SceneObject> Enter() { return kitchen = Templates::Make("Kitchen"); }
  /// What the layers show, the lowest first.
  std::vector<std::string> Seen() const {
    std::vector<std::string> seen;
    for (const Ref<CustomPropGroup>& layer : kitchen->GetAllBelow<CustomPropGroup>()) {
      Ref<CustomProp> model = layer->GetCustomProp(0);
      seen.push_back(layer->Object()->Name() + (model ? ":" + model->Object()->Name() : ""));
    }
    return seen;
  }
  Ref<SceneObject> Layer(int number) const { return kitchen->Child(number); }
  static void Show(int layer, int choice) {
    Events::Raise(CakeDecoratorLayerUpdate{.LayerIndex = layer, .ChoiceIndex = choice});
  }

  Ref<SceneObject> kitchen;
};

TEST_F(KitchenSceneTest, ShowsThePatternsOfTheLayersThatAreDone) {
  StandAt(0, 0, 2);
  Data().SetCakeDecoratorChoice(0, 0, 0, 1);
  Data().SetCakeDecoratorChoice(0, 0, 1, 0);
  Enter();
  EXPECT_THAT(Seen(), ElementsAre("Low:Blue", "Low:Red", "High:Bare"));
  EXPECT_FLOAT_EQ(Layer(2)->LocalPosition().z, -0.02f);
}

TEST_F(KitchenSceneTest, WhatIsAskedOfALayerWaitsForItsModel) {
  StandAt(1, 0, 0);
  Enter();
  EXPECT_THAT(Seen(), ElementsAre());
  Show(1, 0);
  Show(1, 1);
  Events::Raise(CakeDecoratorChangeState{.IsDecorating = true, .CurrentDecoratingLayer = 1});
  CakeCollectionPreviewUpdate preview;
  Events::Raise(preview);
  EXPECT_FALSE(preview.Handled);
  game.StepSeconds(0.2);
  EXPECT_THAT(Seen(), ElementsAre("Low:Bare", "High:Blue"));
  EXPECT_TRUE(Layer(1)->Child(0)->Get<Animator>());

  preview.EpisodeIndex = 0;
  Events::Raise(preview);
  EXPECT_TRUE(preview.Handled);
  EXPECT_THAT(Seen(), ElementsAre("Low:Bare", "Low:Bare", "High:Bare"));
}

TEST_F(KitchenSceneTest, ALayerThatCannotBeHadIsPlain) {
  StandAt(1, 1, 0);
  Enter();
  game.StepSeconds(0.2);
  EXPECT_THAT(Seen(), testing::UnorderedElementsAre("Low:Bare", "Plain:Bare"));
}

TEST_F(KitchenSceneTest, TellsWhichLayerIsTapped) {
  StandAt(0, 0, 0);
  Enter();
  Heard<CakeDecoratorLayerClick> taps;
  Layer(1)->Get<PropDelegate>()->UserFingerTap();
  ASSERT_EQ(taps.Count(), 1u);
  EXPECT_EQ(taps.events[0].LayerIndex, 1);
  EXPECT_EQ(taps.events[0].PropObject, Layer(1));
}

TEST_F(KitchenSceneTest, LeavingItEndsTheVisitToFinishedCakes) {
  StandAt(1, 1, 0);
  Cakes().CakeCollectionMode = true;
  Cakes().CakeCollectionModeRequestedIndex = 0;
  Enter();
  game.StepSeconds(0.2);
  EXPECT_THAT(Seen(), ElementsAre("Low:Bare", "High:Bare"));
  kitchen->Destroy();
  game.Step();
  EXPECT_FALSE(Cakes().CakeCollectionMode);
  EXPECT_EQ(Cakes().CakeCollectionModeRequestedIndex, -1);
}

}  // namespace
