#include "Engine/Input/Touch.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "Engine/Core/Format.h"
#include "Engine/Data/Register.h"
#include "Engine/Input/Latecomer.h"
#include "Engine/Input/Mouse.h"
#include "Engine/Input/MouseHand.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Time/Timers.h"
#include "Tests/Engine/Interface/TestInterface.h"
#include "Tests/Engine/TestEngine.h"

namespace {

std::string heard;

class TouchListener : public Component, public TouchTarget, public MouseTarget {
  FIELDS(Component, _wantsDrag)

 public:
  void OnFingerWithin(const Finger&) override { Hear("within"); }
  void OnFingerDown(const Finger&) override { Hear("down"); }
  void OnFingerUp(const Finger&) override { Hear("up"); }
  void OnFingerClick(const Finger&) override { Hear("click"); }
  bool WantsDrag(const Finger&) const override { return _wantsDrag; }
  void OnDragStart(const Finger&) override { Hear("start"); }
  void OnDrag(const Finger&) override { Hear("drag"); }
  void OnDragEnd(const Finger&) override { Hear("end"); }
  void OnFingerCancel(const Finger&) override { Hear("cancel"); }
  void OnPointerEnter() override { Hear("enter"); }
  void OnPointerLeave() override { Hear("leave"); }
  void OnRightClick() override { Hear("right"); }
  void OnMiddleClick() override { Hear("middle"); }

 private:
  void Hear(const char* what) { heard += Object()->Name() + "." + what + " "; }
  bool _wantsDrag = false;
};
REGISTER(TouchListener)

class TouchTest : public testing::Test {
 protected:
  TouchTest() {
    heard.clear();
    Input::FingerLanded().Add([](const Finger&) { heard += "landed "; });
    Input::FingerTapped().Add(
        [](const Finger& finger) { heard += "tap" + ToText(finger.taps) + " "; });
    Input::FingerLeft().Add(
        [](const Finger& finger) { heard += finger.cancelled ? "cancelled " : "left "; });
  }

  std::string Heard() {
    std::string all = std::exchange(heard, {});
    if (!all.empty()) all.pop_back();
    return all;
  }

  void Report(WindowEvent::Kind kind, Vector2 point, int finger = 0) {
    _engine.Report({.kind = kind, .finger = finger, .point = point});
  }

  using Kind = WindowEvent::Kind;
  TestEngine _engine;
  Fingertip _finger{_engine};
};

TEST_F(TouchTest, FollowsAFingerFromFrameToFrame) {
  _finger.Land(Vector2{100, 200});
  ASSERT_EQ(Input::Fingers().size(), 1u);
  EXPECT_TRUE(Input::Fingers()[0].landed);
  _finger.MoveBy({21, 0});
  const Finger& finger = Input::Fingers()[0];
  EXPECT_FALSE(finger.landed);
  EXPECT_EQ(finger.Moved(), (Vector2{21, 0}));
  EXPECT_FLOAT_EQ(finger.ScaledMoved().x, 10);  // the window has 420 dpi
  EXPECT_NEAR(finger.age, 1.0 / 60, 1e-6);
  _finger.Leave();
  EXPECT_TRUE(Input::FindFinger(0)->left);
  _engine.Step();
  EXPECT_TRUE(Input::Fingers().empty());
}

TEST_F(TouchTest, LosesNothingThatHappensWithinOneFrame) {
  for (int i = 0; i < 2; ++i) {
    Report(Kind::FingerDown, {100, 100});
    Report(Kind::FingerUp, {102, 100});
  }
  _engine.Step();
  EXPECT_EQ(Heard(), "landed tap1 left landed tap2 left");
  EXPECT_EQ(Input::Fingers().size(), 2u);
}

/// A frame with all of a move, or with nothing, would give a flick the wrong speed.
TEST_F(TouchTest, FramesThatShareAPictureShareAMove) {
  Report(Kind::FingerDown, {100, 100});
  _engine.Step();
  Report(Kind::FingerMove, {130, 100});
  Report(Kind::FingerMove, {190, 100});
  for (int framesToPicture : {3, 2, 1}) {
    _engine.RunFrame(0.03, framesToPicture);
    EXPECT_NEAR(Input::FindFinger(0)->Moved().x, 30, 0.01);
  }
  Report(Kind::FingerMove, {220, 100});
  Report(Kind::FingerUp, {250, 100});
  _engine.RunFrame(0.03, 2);
  EXPECT_EQ(Input::FindFinger(0)->point, (Vector2{250, 100}));
  EXPECT_EQ(Heard(), "landed left");
}

TEST_F(TouchTest, CountsTapsThatFollowSoonAndNear) {
  _finger.Tap(Vector2{100, 100});
  _finger.Tap(Vector2{110, 100});
  _finger.Tap(Vector2{400, 100});
  _engine.StepSeconds(0.5);
  _finger.Tap(Vector2{400, 100});
  _finger.Hold(Vector2{400, 100}, 0.5);
  _finger.Drag(Vector2{400, 100}, {50, 0}, 0.1);
  EXPECT_EQ(Heard(),
            "landed tap1 left landed tap2 left landed tap1 left landed tap1 left landed left "
            "landed left");
}

TEST_F(TouchTest, PinchesWithTwoFingersOrTheWheel) {
  Report(Kind::FingerDown, {100, 100}, 1);
  Report(Kind::FingerDown, {200, 100}, 2);
  _engine.Step();
  Report(Kind::FingerMove, {300, 100}, 2);
  _engine.Step();
  EXPECT_FLOAT_EQ(Input::Pinch(), 2);
  EXPECT_EQ(Input::PinchPoint(), (Vector2{200, 100}));
  _engine.Step();
  EXPECT_FLOAT_EQ(Input::Pinch(), 1);
  Report(Kind::FingerUp, {300, 100}, 2);
  _finger.Turn(Vector2{50, 60}, 1);
  EXPECT_GT(Input::Pinch(), 1.05f);
  EXPECT_EQ(Input::PinchPoint(), (Vector2{50, 60}));

  Ref<Canvas> canvas = MakeCanvas();
  MakeElement("{ rect: 'fill', TouchArea: {} }", canvas->Object());
  _engine.Step();
  Report(Kind::FingerDown, {300, 100}, 2);
  _engine.Step();
  Report(Kind::FingerMove, {400, 100}, 2);
  _engine.Step();
  EXPECT_FLOAT_EQ(Input::Pinch(), 1) << "that one holds a button";
}

TEST_F(TouchTest, CancelsFingersWhenBlockedOrHidden) {
  _finger.Land(Vector2{100, 100});
  Input::Block(true);
  _finger.Tap(Vector2{100, 100});
  EXPECT_EQ(Heard(), "landed cancelled");
  Input::Block(false);
  _finger.Land(Vector2{100, 100});
  _engine.Report({.kind = Kind::KeyDown, .key = "A"});
  _engine.Report({.kind = Kind::Hidden});
  _engine.Report({.kind = Kind::Shown});
  _engine.Step();
  EXPECT_EQ(Heard(), "landed cancelled");
  EXPECT_FALSE(Input::IsKeyDown("A"));
}

TEST_F(TouchTest, TellsTheBackKeyOnceWhenItIsLetGo) {
  int back = 0;
  Input::BackPressed().Add([&] { ++back; });
  for (int i = 0; i < 3; ++i) {  // a held key repeats
    _engine.Report({.kind = Kind::KeyDown, .key = "Escape"});
    _engine.Step();
    EXPECT_EQ(Input::WasKeyPressed("Escape"), i == 0);
  }
  EXPECT_EQ(back, 0);
  _engine.Report({.kind = Kind::KeyUp, .key = "Escape"});
  _engine.Step();
  EXPECT_EQ(back, 1);
}

/// A list with a row, on a canvas of 1080 x 1920.
class TouchTargetTest : public TouchTest {
 protected:
  TouchTargetTest() {
    MakeElement(
        "{ name: 'List', rect: { width: 600, height: 800 }, TouchArea: {},"
        "  TouchListener: { wantsDrag: true }, children: {"
        "  Row: { rect: { width: 400, height: 200 }, Image: {}, TouchListener: {}, children: {"
        "    Icon: { rect: { width: 100, height: 100 }, Image: {} } } } } }",
        _canvas->Object());
    _engine.Step();
  }

  Ref<Canvas> _canvas = MakeCanvas();
};

TEST_F(TouchTargetTest, ClicksTheNearestTarget) {
  _finger.Tap("Icon");
  EXPECT_EQ(Heard(), "Row.within List.within Row.down landed Row.up Row.click tap1 left");
  EXPECT_TRUE(Input::FindFinger(0)->startedOverInterface);

  _finger.Land("Icon");
  _finger.MoveBy({0, 150});
  EXPECT_EQ(Heard(), "Row.within List.within Row.down landed Row.cancel List.start List.drag");
  _finger.Leave();
  EXPECT_EQ(Heard(), "List.end left");
}

TEST_F(TouchTargetTest, DoesNotClickWhatTheFingerHasLeft) {
  World::FindByName("List")->Get<TouchListener>()->SetEnabled(false);
  _finger.Drag("Row", {0, 90});
  EXPECT_EQ(Heard(), "Row.within Row.down landed Row.up Row.click left");
  _finger.Drag("Row", {0, 150});
  EXPECT_EQ(Heard(), "Row.within Row.down landed Row.up left");
  _finger.Land("Row");
  World::FindByName("Row")->Destroy();
  _finger.Leave();
  EXPECT_EQ(Heard(), "Row.within Row.down landed tap1 left");
}

TEST_F(TouchTargetTest, ASecondFingerOnATargetCanOnlyDrag) {
  Fingertip second(_engine, 1);
  _finger.Land("Row");
  Heard();
  second.Tap("Icon");
  EXPECT_EQ(Heard(), "Row.within List.within landed tap1 left");
  second.Drag("Row", {0, 150}, 0);
  EXPECT_EQ(Heard(), "Row.within List.within landed List.start List.drag List.end left");
  _finger.MoveBy({0, 150});
  Heard();
  second.Tap("Row");
  EXPECT_THAT(Heard(), testing::HasSubstr("Row.click")) << "the first one drags the list by now";
}

TEST_F(TouchTargetTest, TellsWhereTheMousePointsAndItsOtherClicks) {
  MouseHand mouse(_engine);
  mouse.Point("Icon");
  mouse.Point("Row");
  EXPECT_EQ(Heard(), "Row.enter");
  World::FindByName("Row")->Destroy();
  _engine.Step(2);
  EXPECT_EQ(Heard(), "List.enter");
  mouse.RightClick("List");
  EXPECT_EQ(Heard(), "List.right");
  mouse.MiddleClick("List");
  EXPECT_EQ(Heard(), "List.middle");
  _engine.Report({.kind = Kind::FingerCancel, .finger = Mouse::Pointer});
  _engine.Step();
  EXPECT_EQ(Heard(), "List.leave");
}

TEST_F(TouchTargetTest, WhatIsStillComingHearsOfNoFingerAndWhoMeansItWaits) {
  Ref<SceneObject> row = World::FindByName("Row");
  Ref<Latecomer> coming = row->Add<Latecomer>();
  _finger.Tap(Elements::ToScreen(*row, {}));
  EXPECT_EQ(Heard(), "Row.within List.within landed tap1 left");
  Timers::After(1, [coming] { coming->RemoveComponent(); });
  _finger.Tap("Row");
  EXPECT_THAT(Heard(), testing::HasSubstr("Row.click"));
}

TEST_F(TouchTargetTest, TellsWhyAPlayerCannotTap) {
  MakeElement("{ name: 'Scrim', rect: 'fill', TouchArea: {} }", _canvas->Object());
  EXPECT_THAT([&] { _finger.Tap("Row"); },
              testing::ThrowsMessage<std::runtime_error>("Row is covered by Scrim"));
  World::FindByName("Scrim")->SetActive(false);
  EXPECT_NO_THROW(_finger.Tap("List/Row"));
  EXPECT_ANY_THROW(_finger.Tap("Scrim"));
}

}  // namespace
