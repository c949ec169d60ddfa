#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Depth/IsoObject.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Graphs/GraphData.h"
#include "Engine/Walking/NavAgent.h"
#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

class CharacterActionsTest : public testing::Test {
 protected:
  /// Runs a graph of one state on a new object, or on `owner`.
  Ref<Graph> Run(const std::string& actions, const Ref<SceneObject>& owner = nullptr) {
    ContentFiles::Add(
        "scene", {{"Graphs/Scene.json",
                   R"({ "variables": { "Place": null, "Found": null, "Last": null },
        "states": { "Act": { "actions": )" +
                       actions + R"(, "on": { "finished": "Done", "RESET": "Lost", "FAR": "Far" } },
                    "Done": {}, "Lost": {}, "Far": {} } })"}});
    Assets::Forget(typeid(GraphData), "Scene");
    auto graph = owner ? owner->Add<Graph>() : SceneObject::Make("Scene")->Add<Graph>();
    graph->Set("Place", "/Spot");
    graph->SetFile(Asset<GraphData>("Scene"));
    village.Step();
    return graph;
  }

  TestVillage village;
  Ref<SceneObject> spot = SceneObject::Make("Spot");
  Ref<CharacterMover> diz = village.Bring(Characters::Diz, {0, 0});
};

TEST_F(CharacterActionsTest, AWalkEndsItsActionAndTellsWhenNoWayLeadsThere) {
  spot->SetPosition({1, 0});
  auto scene =
      Run(R"({ "MoveCharacterToPosition": { "characterName": "Diz", "targetObject": "$Place" } })");
  EXPECT_EQ(scene->StateName(), "Act");
  village.StepSeconds(2);
  EXPECT_EQ(scene->StateName(), "Done");

  diz->navAgent->SetMap(nullptr);
  scene =
      Run(R"({ "MoveCharacterToPosition": { "characterName": "Diz", "targetObject": "$Place" } })");
  village.StepSeconds(0.2);
  EXPECT_EQ(scene->StateName(), "Lost");
  scene = Run(R"({ "MoveAndOrientCharacter": { "characterName": "Diz", "targetObject": "$Place",
      "orientToDegree": 90, "animParameter": "cheer", "animTriggerOrEnable": true } })");
  village.StepSeconds(0.2);
  EXPECT_EQ(scene->StateName(), "Done") << "he turns where he is";
  EXPECT_EQ(diz->Yaw(), 90);
  EXPECT_TRUE(diz->animator->IsIn("Cheer"));
}

TEST_F(CharacterActionsTest, AJumpFollowsItsCurveAndLands) {
  spot->SetPosition({2, 1});
  auto scene = Run(R"({ "CharacterJump": { "CharacterName": "Diz", "TargetObject": "$Place",
      "JumpCurve": [[0, 0], [0.3, 1.5], [0.6, 0]] } })");
  village.StepSeconds(0.3);
  EXPECT_NEAR(diz->Get<IsoObject>()->Height(), 1.5f, 0.1f);
  EXPECT_EQ(scene->StateName(), "Act");
  village.StepSeconds(0.4);
  EXPECT_EQ(diz->Get<IsoObject>()->Height(), 0);
  EXPECT_EQ(diz->Object()->Position().Flat(), Vector2(2, 1));
  EXPECT_EQ(scene->StateName(), "Done");
}

TEST_F(CharacterActionsTest, GetsSomebodyForAScene) {
  spot->SetPosition({3, 1});
  village.People().RemoveCharacter(Characters::Diz);
  auto scene = Run(R"({ "GetCharacter": { "characterName": "Diz", "characterObject": "$Found",
      "startPosition": "$Place", "orientationDegree": 90 } })");
  auto found = scene->GetObject("Found");
  ASSERT_TRUE(found);
  EXPECT_EQ(found->Position().Flat(), Vector2(3, 1));
  EXPECT_FALSE(found->Get<CharacterMover>()->idleBehaviorFSM->IsEnabled());
  EXPECT_EQ(found->Get<CharacterMover>()->Yaw(), 90);
}

TEST_F(CharacterActionsTest, IdleCharactersNeverChooseTheSameThingTwiceRunning) {
  village.CompleteQuest("1");
  auto bench = village.AddBench({1, 0});
  diz->idleBehaviorFSM->SetEnabled(false);
  const std::string choose =
      R"({ "GetRandomCharacterAction": { "propSelectPercentage": 100, "preferredRegion": 1, "targetWaypoint": "$Last" } })";
  auto scene = Run(choose, diz->Object());
  EXPECT_EQ(scene->StateName(), "Act") << "he will tell when he is there";
  EXPECT_EQ(diz->ActiveProp(), bench);
  diz->FinishPropInteraction();
  village.StepSeconds(0.1);
  scene->Restart();
  village.Step();
  EXPECT_EQ(scene->StateName(), "Done");
  ASSERT_TRUE(scene->GetObject("Last")) << "he goes for a walk";
  EXPECT_FALSE(diz->ActiveProp());
  EXPECT_EQ(village.Places().AvailableWaypoints().size(), 2u);
}

TEST_F(CharacterActionsTest, TellsWhetherSomebodyHasArrived) {
  spot->SetPosition({0.1f, 0});
  const char* check =
      R"({ "CheckCharacterNearLocator": { "characterName": "Diz", "targetObject": "$Place", "falseEvent": "FAR" } })";
  EXPECT_EQ(Run(check)->StateName(), "Done");
  spot->SetPosition({5, 0});
  EXPECT_EQ(Run(check)->StateName(), "Far");
}

}  // namespace
