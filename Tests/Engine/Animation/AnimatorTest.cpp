#include "Engine/Animation/Animator.h"

#include <cmath>
#include <numbers>

#include <gtest/gtest.h>

#include "Engine/Animation/AnimatorData.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Engine/Data/Register.h"
#include "Engine/Interface/Canvas.h"
#include "Tests/Engine/TestEngine.h"

namespace {

using Lines = std::vector<std::string>;
Lines heard;
Lines Heard() { return std::exchange(heard, {}); }

/// Notes when its state is entered, full and left.
class Noting : public StateBehaviour {
  FIELDS(StateBehaviour, _as)

  void OnStateEnter(Animator&) override { heard.push_back(_as + " in"); }
  void OnStateUpdate(Animator&, float progress) override {
    if (progress >= 1) heard.push_back(_as + " full");
  }
  void OnStateExit(Animator&) override { heard.push_back(_as + " out"); }

  std::string _as;
};
REGISTER(Noting)

class AnimatorTest : public testing::Test {
 protected:
  /// Makes an object that plays the given file, and shows it for one frame.
  Ref<Animator> Play(std::string_view file) {
    Assets::Put(typeid(AnimatorData), "test", ReadAnimator(ParseJson(file), "test"));
    auto animator = SceneObject::Make("moved")->Add<Animator>();
    animator->SetFile(Asset<AnimatorData>("test"));
    engine.Step(2);
    return animator;
  }

  TestEngine engine;
};

TEST_F(AnimatorTest, AStateIsUpdatedInFullBeforeTheNextIsEntered) {
  Heard();
  auto animator = Play(R"({ "states": {
      "Init": { "on": { "Enter": "Enter" } },
      "Enter": { "length": 0.1, "next": "Idle", "behaviours": { "Noting": { "_as": "enter" } } },
      "Idle": { "tag": "calm", "on": { "Exit": "Init" }, "behaviours": { "Noting": { "_as": "idle" } } } } })");
  EXPECT_EQ(animator->StateName(), "Init");
  animator->SetTrigger("Enter");
  EXPECT_EQ(animator->StateName(), "Init") << "moves on in the animation step";
  engine.Step();
  EXPECT_EQ(animator->StateName(), "Enter");
  engine.StepSeconds(0.2);
  EXPECT_TRUE(animator->HasTag("calm"));
  Lines lines = Heard();
  lines.resize(4);
  EXPECT_EQ(lines, (Lines{"enter in", "enter full", "enter out", "idle in"}));

  animator->Object()->SetActive(false);
  EXPECT_EQ(animator->StateName(), "Init") << "starts anew when it is hidden";
}

/// Sets the trigger that has led to its state again.
class Insisting : public StateBehaviour {
  FIELDS(StateBehaviour)

  void OnStateEnter(Animator& animator) override { animator.SetTrigger("Go"); }
};
REGISTER(Insisting)

TEST_F(AnimatorTest, ATriggerLeadsOneStateOnAlsoWhenItComesAgainAtOnce) {
  auto animator = Play(R"({ "states": { "A": { "on": { "Go": "B" } },
      "B": { "on": { "Go": "C" }, "behaviours": { "Insisting": {} } },
      "C": { "on": { "Go": "D" } }, "D": {} } })");
  animator->SetTrigger("Go");
  engine.Step(4);
  EXPECT_EQ(animator->StateName(), "C");
}

TEST_F(AnimatorTest, ClipsWriteFieldsAndAreChosenByANumber) {
  for (auto [name, height] : {std::pair("low", 1), std::pair("high", 5)}) {
    Assets::Put(typeid(Clip), name,
                ReadClip(ParseJson(Format(R"({{ "tracks": {{
                    "position.y": [[0, 0], [1, {0}, "Linear"]],
                    "scale": [[0, 1], [1, 2, "Linear"]],
                    "rotation": [[0, 0], [1, 90, "Linear"]] }} }})",
                                          height)),
                         name));
  }
  auto animator = Play(R"({ "parameters": { "Height": 0 }, "states": {
      "Wait": { "on": { "Up": "Up" } }, "Up": { "clips": ["low", "high"], "pick": "Height" } } })");
  animator->SetInt("Height", 1);
  animator->SetTrigger("Up");
  engine.Step();
  engine.StepSeconds(0.5);
  EXPECT_NEAR(animator->Object()->LocalPosition().y, 2.5f, 0.1f);
  EXPECT_NEAR(animator->Object()->LocalScale().x, 1.5f, 0.05f);
  EXPECT_NEAR(animator->Object()->LocalRotation().Angles().z, 45, 2);
  EXPECT_NEAR(animator->Object()->LocalRotation().Angles().x, 0, 0.01f);
  EXPECT_EQ(animator->LengthOf("Up"), 1);
}

/// Notes calls from clips.
class Bell : public Component {
  FIELDS(Component)
  METHODS(Ring)

 public:
  void Ring(const std::string& how) { heard.push_back(how); }
};
REGISTER(Bell)

TEST_F(AnimatorTest, ClipsTurnRightRoundEveryAxis) {
  Assets::Put(typeid(Clip), "somersault",
              ReadClip(ParseJson(R"({ "tracks": { "rotation.x": [[0, 0], [1, 360, "Linear"]] } })"),
                       "somersault"));
  auto animator = Play(R"({ "states": { "Turn": { "clip": "somersault" } } })");
  for (int frame = 0; frame < 45; ++frame) {
    engine.Step();
    Vector3 up = animator->Object()->LocalRotation() * Vector3(0, 1, 0);
    EXPECT_NEAR(up.y, std::cos(animator->Progress() * 2 * std::numbers::pi), 1e-3);
  }
}

TEST_F(AnimatorTest, ClipsMoveValuesOfAnOwnMaterial) {
  Assets::Put(typeid(Clip), "shine",
              ReadClip(ParseJson(R"({ "tracks": {
      "SpriteRenderer.material.amount": [[0, 0.5], [1, 0.5]] } })"),
                       "shine"));
  auto animator = Play(R"({ "states": { "Wait": {}, "Shine": { "clip": "shine" } } })");
  auto sprite = animator->Object()->Add<SpriteRenderer>();
  auto shared = std::make_shared<Material>();
  sprite->SetMaterial(shared);
  animator->Play("Shine");
  engine.Step();
  EXPECT_EQ(sprite->GetMaterial()->amount, 0.5f);
  EXPECT_EQ(shared->amount, 0);
}

TEST_F(AnimatorTest, CallsOfClipsAreAllMadeInOrder) {
  Heard();
  Assets::Put(typeid(Clip), "ring",
              ReadClip(ParseJson(R"({ "length": 0.04, "calls": [
      { "time": 0.03, "call": "Bell.Ring", "with": "b" },
      { "time": 0.01, "call": "Bell.Ring", "with": "a" } ] })"),
                       "ring"));
  auto animator = Play(R"({ "states": { "Wait": {}, "Ring": { "clip": "ring", "loop": true } } })");
  animator->Object()->Add<Bell>();
  animator->Play("Ring", 0, 0.5f);
  engine.Step();
  EXPECT_EQ(Heard(), Lines()) << "what lies before the start is left out";
  engine.RunFrame(0.1);
  EXPECT_EQ(Heard(), (Lines{"b", "a", "b", "a", "b"}));
}

TEST_F(AnimatorTest, ALayerMixesWithWhatLiesBelow) {
  Assets::Put(typeid(Clip), "up",
              ReadClip(ParseJson(R"({ "loop": true, "tracks": {
      "position.y": [[0, 8], [1, 8]] } })"),
                       "up"));
  auto animator = Play(R"({ "layers": [ { "states": { "A": {} } },
                                        { "weight": 0.25, "states": { "Up": { "clip": "up" } } } ] })");
  engine.Step(10);
  EXPECT_NEAR(animator->Object()->LocalPosition().y, 2, 1e-4);
  animator->SetLayerWeight(1, 0.5f);
  engine.Step();
  EXPECT_NEAR(animator->Object()->LocalPosition().y, 4, 1e-4);
}

class Hiding : public StateBehaviour {
  FIELDS(StateBehaviour)

  void OnStateUpdate(Animator& animator, float progress) override {
    if (progress >= 1) animator.Object()->SetActive(false);
  }
};
REGISTER(Hiding)

TEST_F(AnimatorTest, NothingIsEnteredOnceABehaviourHasHiddenTheObject) {
  Heard();
  Play(R"({ "states": { "Exit": { "length": 0.05, "next": "Init", "behaviours": { "Hiding": {} } },
                        "Init": { "behaviours": { "Noting": { "_as": "init" } } } } })");
  engine.StepSeconds(0.2);
  EXPECT_EQ(Heard(), Lines());
}

/// Destroys another object, like a cover that closes popups.
class Covering : public StateBehaviour {
  FIELDS(StateBehaviour)

  void OnStateEnter(Animator&) override { covered->Destroy(); }

 public:
  static inline Ref<SceneObject> covered;
};
REGISTER(Covering)

TEST_F(AnimatorTest, ADestroyedObjectEntersNoOtherState) {
  auto cover = Play(R"({ "states": { "A": { "on": { "Go": "B" } },
      "B": { "behaviours": { "Covering": {} } } } })");
  auto popup = Play(R"({ "states": { "A": { "on": { "Go": "B" } },
      "B": { "behaviours": { "Noting": { "_as": "b" } } } } })");
  Covering::covered = popup->Object();
  Heard();
  cover->SetTrigger("Go");
  popup->SetTrigger("Go");
  engine.Step();
  EXPECT_FALSE(popup);
  EXPECT_EQ(Heard(), Lines());
}

TEST_F(AnimatorTest, PopupsEnterAndExitSwiftly) {
  auto popup = SceneObject::Make("popup");
  auto group = popup->Add<CanvasGroup>();
  auto animator = popup->Add<Animator>();
  animator->SetFile(Asset<AnimatorData>("Popup"));
  engine.Step();
  EXPECT_EQ(group->Alpha(), 0) << "must not flash up before it enters";
  engine.StepSeconds(0.35);
  EXPECT_EQ(animator->StateName(), "Idle");
  EXPECT_EQ(group->Alpha(), 1);
  EXPECT_EQ(popup->LocalScale(), Vector3(1, 1, 1));
  animator->SetTrigger("Exit");
  engine.StepSeconds(0.35);
  EXPECT_EQ(animator->StateName(), "Init");
  EXPECT_EQ(group->Alpha(), 0);
}

TEST_F(AnimatorTest, WhatIsBrokenIsLeftOut) {
  auto animator = Play(R"({ "states": { "A": { "clip": "missing", "next": "B",
      "behaviours": { "NotBuiltYet": {} } }, "B": { "next": "Nowhere" } } })");
  engine.Step(2);
  EXPECT_EQ(animator->StateName(), "B");
  animator->Play("Nowhere");
  animator->SetTrigger("Unknown");
  SceneObject::Make("without a file")->Add<Animator>()->ResetParameters();
  engine.Step();
}

}  // namespace
