#include "Engine/Animation/Motion.h"

#include <gtest/gtest.h>

#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

class MotionTest : public testing::Test {
 protected:
  TestEngine engine;
  Ref<SceneObject> object = SceneObject::Make("moved");
  float X() const { return object->LocalPosition().x; }
};

TEST_F(MotionTest, RunsFromWhereItIsToItsEnd) {
  object->SetLocalPosition({10, 0});
  int ended = 0;
  Motion motion = Motions::MoveTo(object, {20, 0}, 1).Delay(0.5f).OnEnd([&] { ++ended; });
  engine.StepSeconds(0.5);
  EXPECT_EQ(X(), 10);
  engine.StepSeconds(0.5);
  EXPECT_NEAR(X(), 15, 0.01f);
  motion.Pause();
  engine.StepSeconds(1);
  motion.Resume();
  EXPECT_TRUE(Motions::AnyOf(object));
  engine.StepSeconds(0.55);
  EXPECT_EQ(X(), 20);
  EXPECT_EQ(ended, 1);
  EXPECT_FALSE(motion.IsRunning());
}

TEST_F(MotionTest, StoppingLeavesItOrBringsItToItsEnd) {
  int ended = 0;
  auto start = [&] {
    return Motions::MoveTo(object, {8, 0}, 1).From({0, 0, 0}).OnEnd([&] { ++ended; });
  };
  start();
  engine.StepSeconds(0.5);
  Motions::StopAllOf(object);
  EXPECT_NEAR(X(), 4, 0.01f);
  EXPECT_EQ(ended, 0);
  start().Stop(true);
  EXPECT_EQ(X(), 8);
  EXPECT_EQ(ended, 1);
}

TEST_F(MotionTest, SwingsThereAndBack) {
  Motions::MoveTo(object, {4, 0}, 0.5f).PingPong(2);
  engine.StepSeconds(0.5);
  EXPECT_NEAR(X(), 4, 0.01f);
  engine.StepSeconds(0.5);
  EXPECT_NEAR(X(), 0, 0.01f);
  engine.StepSeconds(1.1);
  EXPECT_EQ(X(), 0);
  EXPECT_FALSE(Motions::AnyOf(object));
}

TEST_F(MotionTest, TurnsTheShortWayUnlessAWholeTurnIsAskedFor) {
  for (auto [from, to, half] : {std::tuple(-15, 15, 0), {350, 340, 345}, {0, 360, 180}}) {
    object->SetLocalRotation(Quaternion::Euler(0, 0, static_cast<float>(from)));
    Motions::RotateLocalTo(object, {0, 0, static_cast<float>(to)}, 1);
    engine.StepSeconds(0.5);
    float off =
        std::remainder(object->LocalRotation().Angles().z - static_cast<float>(half), 360.0f);
    EXPECT_NEAR(off, 0, 0.1f) << from << " to " << to;
    Motions::StopAllOf(object);
  }
}

TEST_F(MotionTest, EndsThoughItsStepFails) {
  Motions::Number(object, 0, 1, 0.1f, [](float) { throw std::runtime_error("broken"); });
  engine.StepSeconds(0.2);
  EXPECT_FALSE(Motions::AnyOf(object));
}

TEST_F(MotionTest, KeepsAnEvenPaceAlongAPath) {
  BezierPath path({{0, 0}, {0, 0}, {0, 0}, {4, 0}, {4, 0}, {4, 4}, {4, 4}, {4, 4}});
  EXPECT_NEAR(path.Length(), 8, 0.01f);
  Motions::MoveAlong(object, path, 1).FacePath();
  engine.StepSeconds(0.75);
  EXPECT_NEAR(object->Position().x, 4, 0.01f);
  EXPECT_NEAR(object->Position().y, 2, 0.05f);
  EXPECT_NEAR(object->Rotation().Angles().z, 90, 0.5f);
}

Task<> MoveTwice(Ref<SceneObject> object, int* reached) {
  co_await Motions::MoveTo(object, {1, 0}, 0.1f);
  ++*reached;
  co_await Motions::MoveTo(object, {2, 0}, 0.1f);
  ++*reached;
}

Task<> ExpectReached(Ref<SceneObject> object, const int* reached) {
  while (object->Position().x < 1) co_await EndOfFrame();
  EXPECT_EQ(*reached, 1) << "who awaits a motion goes on before its last pose is drawn";
}

TEST_F(MotionTest, EndsWithItsObjectAndLetsNobodyWait) {
  int reached = 0;
  Task<> task = MoveTwice(object, &reached);
  ExpectReached(object, &reached);
  engine.StepSeconds(0.15);
  EXPECT_EQ(reached, 1);
  object->Destroy();
  engine.Step(3);
  EXPECT_EQ(reached, 2);
  EXPECT_TRUE(task.IsDone());
}

}  // namespace
