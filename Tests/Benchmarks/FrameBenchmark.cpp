#include <benchmark/benchmark.h>

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Tests/Engine/TestEngine.h"

namespace {

constexpr int Many = 10'000;

class Lamp : public Component {
  FIELDS(Component)

 public:
  Task<> Flicker() {
    for (;; ++_turns) co_await NextFrame();
  }
  Task<> Blink(double seconds) {
    for (;; ++_turns) co_await Seconds(seconds);
  }

 private:
  int _turns = 0;
};
REGISTER(Lamp)

class Fan : public Component {
  FIELDS(Component)
  void Tick() override { ++_turns; }
  int _turns = 0;
};
REGISTER(Fan)

void RunFrames(benchmark::State& state, TestEngine& engine) {
  engine.Step(2);
  for (auto _ : state) engine.Step();
}

void RoutinesThatAwaitTheNextFrame(benchmark::State& state) {
  TestEngine engine;
  for (int i = 0; i < Many; ++i)
    SceneObject::Make("lamp")->Add<Lamp>()->StartRoutine(&Lamp::Flicker);
  RunFrames(state, engine);
}
BENCHMARK(RoutinesThatAwaitTheNextFrame)->Unit(benchmark::kMicrosecond);

void RoutinesThatSleep(benchmark::State& state) {
  TestEngine engine;
  for (int i = 0; i < Many; ++i)
    SceneObject::Make("lamp")->Add<Lamp>()->StartRoutine(&Lamp::Blink, 0.5 + 1e-4 * i);
  RunFrames(state, engine);
}
BENCHMARK(RoutinesThatSleep)->Unit(benchmark::kMicrosecond);

void ObjectsThatTick(benchmark::State& state) {
  TestEngine engine;
  for (int i = 0; i < Many; ++i) SceneObject::Make("fan")->Add<Fan>();
  RunFrames(state, engine);
}
BENCHMARK(ObjectsThatTick)->Unit(benchmark::kMicrosecond);

/// 60 objects with two components each, in a world with 5,000 others.
void APopupComesAndGoes(benchmark::State& state) {
  TestEngine engine;
  for (int i = 0; i < Many / 2; ++i) SceneObject::Make("fan")->Add<Lamp>();
  for (auto _ : state) {
    Making making;
    SceneObject& popup = making.NewObject("popup", nullptr);
    for (int i = 0; i < 60; ++i) {
      SceneObject& part = i ? making.NewObject("part", &popup) : popup;
      making.NewComponent(part, Class::Of<Lamp>());
      making.NewComponent(part, Class::Of<Fan>());
    }
    making.Wake();
    popup.Destroy();
    World::RemoveMarked();
  }
}
BENCHMARK(APopupComesAndGoes)->Unit(benchmark::kMicrosecond);

}  // namespace
