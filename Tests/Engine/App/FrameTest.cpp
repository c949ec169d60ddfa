#include <cmath>

#include <gmock/gmock.h>

#include "Engine/Core/Reset.h"
#include "Engine/Core/Signal.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Scene/Scenes.h"
#include "Engine/Tasks/MainThread.h"
#include "Engine/Tasks/Waits.h"
#include "Engine/Time/Timers.h"
#include "Tests/Engine/Scene/Probe.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

Task<> Note(std::string what, Wait wait) {
  co_await wait;
  Probe::heard.push_back(what);
}

TEST(FrameTest, EverythingHasItsTurn) {
  TestEngine engine;
  auto lamp = SceneObject::Make("lamp");
  lamp->Add<Probe>();
  Probe::Heard();
  Note("end of frame", EndOfFrame());
  Note("next frame", NextFrame());
  Timers::After(0, [] { Probe::heard.push_back("timer"); });
  MainThread::Post([] { Probe::heard.push_back("posted"); });
  lamp->Destroy();
  engine.Step();
  EXPECT_THAT(Probe::Heard(), ElementsAre("posted", "lamp OnStarted", "lamp FixedTick", "lamp Tick",
                                          "timer", "next frame", "lamp LateTick", "end of frame",
                                          "lamp OnDeactivated", "lamp OnDestroyed"));
}

TEST(FrameTest, OfFramesThatShareAPictureTheLastIsSeen) {
  TestEngine engine;
  const std::int64_t pictures = Clock::Pictures();
  engine.RunFrame(0.03, 3);
  Task<> whole = SceneDrawing::UntilWhole(1);
  engine.RunFrame(0.03, 2);
  EXPECT_EQ(Clock::Pictures(), pictures);
  engine.RunFrame(0.03, 1);
  EXPECT_EQ(Clock::Pictures(), pictures + 1);
  EXPECT_FALSE(whole.IsDone()) << "what the scene shows by now has yet to be drawn";
  engine.Step();
  EXPECT_TRUE(whole.IsDone());
}

TEST(FrameTest, NothingRunsWhileTheWindowIsHidden) {
  TestEngine engine;
  auto& window = static_cast<SilentWindow&>(engine.GetWindow());
  SceneObject::Make("lamp")->Add<Probe>();
  engine.Step();
  Probe::Heard();
  double now = Clock::Now();
  std::int64_t utc = Clock::Utc();
  Timers::After(0.02, [] { Probe::heard.push_back("timer"); });

  window.Report({.kind = WindowEvent::Kind::Hidden});
  engine.Step();
  MainThread::Post([] { Probe::heard.push_back("posted"); });
  engine.RunFrame(60);
  EXPECT_THAT(Probe::Heard(), ElementsAre("lamp OnAppPause"));
  EXPECT_LT(Clock::Now(), now + 0.1);
  EXPECT_GE(Clock::Utc(), utc + 60'000);

  window.Report({.kind = WindowEvent::Kind::Shown});
  engine.Step();
  EXPECT_THAT(Probe::Heard(), ElementsAre("lamp OnAppResume", "posted", "lamp FixedTick",
                                          "lamp Tick", "timer", "lamp LateTick"));
}

TEST(FrameTest, AGameThatStaysHiddenLetsGoOfWhatNobodyHolds) {
  TestEngine engine;
  auto& window = static_cast<SilentWindow&>(engine.GetWindow());
  DrawDevice& device = window.Drawing();
  std::weak_ptr<Texture> page;
  {
    std::shared_ptr<Texture> made =
        device.MakeTexture(512, 512, Texture::Format::Color, nullptr, true);
    page = made;
    UnheldPages::Lend(std::move(made));
  }
  engine.RunFrame(3600);
  EXPECT_FALSE(page.expired()) << "after a sleep of the machine, somebody looks at it at once";
  window.Report({.kind = WindowEvent::Kind::Hidden});
  engine.Step();
  engine.RunFrame(0.5);
  EXPECT_FALSE(page.expired());
  engine.RunFrame(0.5);
  EXPECT_TRUE(page.expired());
}

/// The game learns of the machine's sleep only afterwards.
TEST(FrameTest, ASleepOfTheMachineIsAPauseAtTheLastFrameAndAReturn) {
  std::vector<double> times;
  TestEngine engine;
  SceneObject::Make("lamp")->Add<Probe>();
  engine.Step();
  Probe::Heard();
  Probe::then = [&, start = Clock::Utc()](Probe&, const std::string& hook) {
    if (!hook.starts_with("OnApp")) return;
    times.push_back(std::round(Clock::SinceStart() / 3600));
    times.push_back(std::round(static_cast<double>(Clock::Utc() - start) / 3'600'000));
  };
  engine.RunFrame(59);
  EXPECT_THAT(times, IsEmpty());
  engine.RunFrame(8 * 3600);
  EXPECT_THAT(times, ElementsAre(0, 0, 8, 8));
  EXPECT_THAT(Probe::Heard(),
              ElementsAre("lamp FixedTick", "lamp Tick", "lamp LateTick", "lamp OnAppPause",
                          "lamp OnAppResume", "lamp FixedTick", "lamp Tick", "lamp LateTick"));
}

TEST(FrameTest, ALongFrameMovesGameTimeByATenth) {
  TestEngine engine;
  Clock::SetScale(0.5f);
  engine.RunFrame(3);
  EXPECT_DOUBLE_EQ(Clock::Unscaled(), 0.1);
  EXPECT_DOUBLE_EQ(Clock::Now(), 0.05);
  EXPECT_DOUBLE_EQ(Clock::SinceStart(), 3);
}

TEST(FrameTest, ClosingPausesFirstThenQuits) {
  auto engine = std::make_unique<TestEngine>();
  SceneObject::Make("lamp")->Add<Probe>();
  engine->Step();
  Probe::Lines heard;
  Probe::then = [&](Probe&, const std::string&) { heard = Probe::heard; };
  Probe::Heard();
  engine = nullptr;
  EXPECT_THAT(heard, ElementsAre("lamp OnAppPause", "lamp OnAppQuit", "lamp OnDeactivated",
                                 "lamp OnDestroyed"));
}

struct Watch {
  Timer timer;
  Signal<>& bell;
  int listener;
  ~Watch() {
    timer.Cancel();
    bell.Remove(listener);
  }
};

TEST(FrameTest, CallsThatGoMayTakeOthersAlong) {
  TestEngine engine;
  Signal<> bell;
  int calls = 0;
  auto call = [&] { ++calls; };
  auto makeFour = [&] {
    for (int i = 0; i < 4; ++i) Timers::After(1, call), bell.Add(call);
  };
  auto watching = [&] {
    auto watch = std::make_shared<Watch>(Timers::After(1, call), bell, bell.Add(call));
    return [watch, call] { call(); };
  };
  makeFour();
  Timer timer = Timers::After(1, watching());
  int listener = bell.Add(watching());
  makeFour();
  timer.Cancel();
  bell.Remove(listener);
  engine.StepSeconds(1.1);
  EXPECT_EQ(std::exchange(calls, 0), 8);
  bell();
  EXPECT_EQ(calls, 8);
}

int level = 1;
const Reset resetFrameTest([] { level = 1; });

TEST(FrameTest, AnEngineLeavesNothingBehind) {
  {
    TestEngine engine;
    engine.Step(5);
    level = 7;
    Clock::SetScale(2);
    SceneObject::Make("lamp")->Add<Probe>();
    Note("never", Seconds(1));
    Timers::After(1, [] { Probe::heard.push_back("never"); });
    MainThread::Post([] { Probe::heard.push_back("never"); });
    Scenes::Load("Map");
  }
  TestEngine engine;
  engine.StepSeconds(2);
  EXPECT_THAT(Probe::Heard(), IsEmpty());
  EXPECT_EQ(level, 1);
  EXPECT_EQ(Clock::Scale(), 1);
  EXPECT_FALSE(World::FindByName("lamp"));
}

}  // namespace
