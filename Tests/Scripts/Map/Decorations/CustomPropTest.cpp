#include "Scripts/Map/Decorations/CustomProp.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/Map/Decorations/DecorationEvents.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class CustomPropTest : public PlayerTest {
 protected:
  static Ref<CustomProp> MakeModel(std::string_view node) {
    return Templates::Make(Templates::Read(ParseJson(node), "test"))->Get<CustomProp>();
  }
};

TEST_F(CustomPropTest, WithoutAnAnimatorItsPictureDropsIn) {
  auto model = MakeModel(
      R"({ "CustomProp": { "_animationPivot": "Tub", "vFXNodes": [{ "node": "Tub", "startSize": 1 }] },
                              "children": { "Tub": { "SpriteRenderer": {} } } })");
  Ref<SceneObject> tub = model->Object()->Find("Tub");
  model->Init(false);
  EXPECT_EQ(tub->LocalPosition().y, 0);
  model->RefreshAnimation(true);
  EXPECT_EQ(tub->LocalPosition().y, 1.25f);
  EXPECT_EQ(tub->ChildCount(), 1) << "a sparkle";
  game.StepSeconds(2);
  EXPECT_NEAR(tub->LocalPosition().y, 0, 0.001f);
}

TEST_F(CustomPropTest, ItsAnimatorSleepsWhileNobodyAsksForAnything) {
  ContentFiles::Add("acts", {{"Animators/Sails.json", R"({ "start": "Rest", "states": {
      "Rest": { "on": { "activate": "Turn", "exit": "Gone" } }, "Turn": { "on": { "exit": "Gone" } }, "Gone": {} } })"}});
  auto model = MakeModel(R"({ "CustomProp": { "_animator": "." }, "animator": "Sails" })");
  auto animator = model->Get<Animator>();
  model->Init(false);
  EXPECT_FALSE(animator->IsEnabled());
  model->RefreshAnimation(true);
  game.Step(2);
  EXPECT_TRUE(animator->IsIn("Turn"));
  Events::Raise(DialogSequenceEvent{.Type = DialogSequenceEvent::EventType::SequenceComplete});
  EXPECT_FALSE(animator->IsEnabled());
  model->Exit();
  game.Step(2);
  EXPECT_TRUE(animator->IsIn("Gone"));
}

}  // namespace
