#include "Scripts/Map/Characters/CharacterMover.h"

#include <gtest/gtest.h>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Figure.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Walking/NavAgent.h"
#include "Tests/Scripts/Map/Characters/TestVillage.h"

namespace {

class CharacterMoverTest : public testing::Test {
 protected:
  std::string_view Playing() const { return diz->Object()->GetBelow<Figure>()->Playing(); }

  TestVillage village;
  Ref<CharacterMover> diz = village.Bring(Characters::Diz, {0, 0});
};

TEST_F(CharacterMoverTest, WalksOnceItsAnimationLetsItGo) {
  Heard<CharacterArrivedEvent> arrivals;
  diz->SetAnimationTrigger("cheer");
  village.Step(3);
  std::optional<bool> end;
  diz->MoveCharacter({2, 0}, false, [&](bool hasArrived) { end = hasArrived; });
  village.StepSeconds(0.3);
  EXPECT_EQ(diz->Object()->Position().x, 0) << "he cheers";
  diz->SetAnimationTrigger("reset");
  village.StepSeconds(1);
  EXPECT_EQ(Playing(), "walk");
  EXPECT_EQ(diz->Yaw(), 90);
  village.StepSeconds(2);
  EXPECT_EQ(end, true);
  EXPECT_EQ(Playing(), "idle");
  ASSERT_EQ(arrivals.Count(), 1u);
  EXPECT_TRUE(arrivals.events[0].arrived);

  diz->MoveCharacter({30, 0}, true, {});
  village.StepSeconds(0.5);
  EXPECT_EQ(Playing(), "run");
  diz->Stop();
  village.StepSeconds(0.2);
  EXPECT_EQ(Playing(), "idle");
  EXPECT_EQ(arrivals.Count(), 1u) << "one that is stopped has not arrived anywhere";
}

TEST_F(CharacterMoverTest, TurnsTheShorterWayTowardsThings) {
  auto thing = SceneObject::Make("Thing");
  for (auto [place, yaw] :
       {std::pair(Vector2(0, 3), 0), {{3, 0}, 90}, {{0, -3}, -180}, {{-3, 0}, -90}}) {
    thing->SetPosition(Vector3(place));
    diz->OrientCharacter(thing, 0);
    EXPECT_NEAR(std::remainder(diz->Yaw() - static_cast<float>(yaw), 360), 0, 1e-3);
  }
  diz->SetYaw(170);
  diz->OrientCharacter(-170, 0.4f);
  village.StepSeconds(0.2);
  EXPECT_GT(std::abs(diz->Yaw()), 170) << "not past his back";
}

TEST_F(CharacterMoverTest, OutOfSightItNeitherWalksNorStandsInTheWay) {
  diz->ShowCharacter(false, 0.2f);
  diz->MoveCharacter({2, 0}, false, [](bool) { FAIL() << "its walk never ends"; });
  village.StepSeconds(4);
  EXPECT_EQ(diz->Object()->Position().x, 0);
  EXPECT_EQ(diz->Get<RendererGroup>()->Alpha(), 0);
  EXPECT_EQ(diz->navAgent->AvoidRadius(), 0);
  diz->Stop();
  diz->ShowCharacter(true, 0.2f);
  village.StepSeconds(0.3);
  EXPECT_EQ(diz->Get<RendererGroup>()->Alpha(), 1);
  EXPECT_GT(diz->navAgent->AvoidRadius(), 0);
}

TEST_F(CharacterMoverTest, PutsDownWhatItCarriesByName) {
  ContentFiles::Add("things", {{"Templates/Broom.json", "{}"}, {"Templates/Cup.json", "{}"}});
  using Point = CharacterMover::AttachPoint;
  auto broom = diz->Attach(Asset<Template>("Broom"), Point::LeftArm);
  auto cup = diz->Attach(Asset<Template>("Cup"), Point::Head);
  EXPECT_EQ(broom->Parent()->Name(), "LeftHand");
  EXPECT_FALSE(diz->Attach({}, Point::Root));
  diz->RemoveProps("oom");
  EXPECT_FALSE(broom);
  EXPECT_TRUE(cup);
  diz->RemoveProps("");
  EXPECT_FALSE(cup);
}

}  // namespace
