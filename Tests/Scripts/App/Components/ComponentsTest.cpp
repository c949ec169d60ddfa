#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Drawing/Renderer.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class ComponentsTest : public testing::Test {
 protected:
  Ref<SceneObject> Make(const std::string& text) {
    ContentFiles::Add(
        "test", {{"Templates/Thing.json", text},
                 {"Clips/Near.json", R"({"tracks": {"position.x": [[0, 0], [1, 1, "Linear"]]}})"},
                 {"Animators/Idler.json", R"({
        "parameters": {"active": "trigger", "default": "trigger", "Count": 3, "Offset": 9.5},
        "states": {
          "Wait": {"length": 1, "loop": true, "on": {"default": "Idle"}},
          "Idle": {"length": 1, "loop": true, "on": {"active": "Break"}},
          "Break": {"length": 1, "loop": true, "on": {"default": "Reset"},
                    "behaviours": {"RandomOffsetBehavior": {"MinRange": -3, "MaxRange": 1}}},
          "Reset": {"length": 1, "loop": true, "behaviours": {"ResetAnimationParameters": {}}}}})"}});
    return Templates::Make("Thing");
  }

  TestEngine engine;
};

TEST_F(ComponentsTest, TurnsAndScrollsWithoutEnd) {
  Ref<SceneObject> object = Make(R"({
    "Rotate": {"_rotationSpeed": [0, 0, 90]},
    "SpriteRenderer": {}, "OffsetUV": {"_renderer": ".", "_scrollSpeed": [0.6, 0]}})");
  engine.StepSeconds(1);
  EXPECT_NEAR(object->LocalRotation().Angles().z, 90, 2);
  const Material* material = object->Get<SpriteRenderer>()->GetMaterial();
  EXPECT_NEAR(material->offset.x, 0.6, 0.02);
  engine.StepSeconds(1);
  EXPECT_NEAR(material->offset.x, 0.2, 0.02);
}

TEST_F(ComponentsTest, GoesByItself) {
  Ref<SceneObject> now = Make(R"({"SelfDestructTimer": {}})");
  Ref<SceneObject> later = Make(R"({"SelfDestructTimer": {"time": 0.5}})");
  engine.Step();
  EXPECT_FALSE(now);
  EXPECT_TRUE(later);
  engine.StepSeconds(0.6);
  EXPECT_FALSE(later);
}

TEST_F(ComponentsTest, PlaysAClipToItsEnd) {
  Ref<SceneObject> once = Make(R"({"PlayClip": {"clip": "Near"}})");
  Ref<SceneObject> random = Make(R"({"RandomAnimationOnEnable": {"_animationsList": ["Near"]}})");
  engine.StepSeconds(0.5);
  EXPECT_NEAR(once->LocalPosition().x, 0.5, 0.05);
  EXPECT_NEAR(random->LocalPosition().x, 0.5, 0.05);
  engine.StepSeconds(1);
  EXPECT_EQ(once->LocalPosition().x, 1);
}

TEST_F(ComponentsTest, BreaksIdleAnimationsNowAndThen) {
  Ref<Animator> animator = Make(R"({"animator": "Idler",
      "RandomIdleBreakBehaviour": {"_animator": ".", "minTime": 1, "maxTime": 1}})")
                               ->Get<Animator>();
  engine.StepSeconds(0.5);
  EXPECT_EQ(animator->StateName(), "Idle");
  animator->SetInt("Count", 5);
  engine.StepSeconds(0.7);
  EXPECT_EQ(animator->StateName(), "Break");
  EXPECT_EQ(animator->GetFloat("Offset"), 0);
  animator->SetTrigger("default");
  engine.StepSeconds(0.1);
  EXPECT_EQ(animator->StateName(), "Reset");
  EXPECT_EQ(animator->GetInt("Count"), 3);
  EXPECT_EQ(animator->GetFloat("Offset"), 9.5f);
}

}  // namespace
