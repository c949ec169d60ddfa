#include <benchmark/benchmark.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Particles.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// A whole frame with some 1,000 particles that turn, shrink and change colour.
void ThousandParticles(benchmark::State& state) {
  TestEngine engine;
  SceneObject::Make("Camera")->Add<Camera>();
  auto particles = SceneObject::Make("Effect")->Add<Particles>();
  ParticleData& data = particles->OwnData();
  data.loop = true;
  data.rate = 1000;
  data.sprites = {Asset<Sprite>(MakeSprite(Bitmap(2, 2)))};
  data.spin = {-90, 90};
  data.gravity = 3;
  data.sizeOverLife = Curve({{0, 0}, {0.2f, 1}, {1, 0}});
  data.colorOverLife = Gradient({{0, Color()}, {0.5f, Color::Hex(0xff8800)}, {1, {1, 1, 1, 0}}});
  particles->Play();
  engine.Step(70);
  for (auto _ : state) engine.Step();
  state.counters["alive"] = particles->Count();
}
BENCHMARK(ThousandParticles);

}  // namespace
