#include <cmath>

#include <benchmark/benchmark.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Tests/Engine/TestEngine.h"

namespace {

constexpr int Sprites = 1000;

struct Pose {
  float x, y, angle;
  Color color;
};
Pose PoseOf(int i, float time) {
  float share = static_cast<float>(i) / Sprites;
  return {share * 8 + time, share * 6 - time, share * 360 + time * 90, {share, 1 - share, 1, 0.5f}};
}

/// Writes only the quads, for comparison with the scene.
void BareDrawingLoop(benchmark::State& state) {
  std::vector<Vertex> vertices(Sprites * 4);
  float time = 0;
  for (auto _ : state) {
    time += 1 / 60.f;
    Vertex* corner = vertices.data();
    for (int i = 0; i < Sprites; ++i) {
      Pose pose = PoseOf(i, time);
      float angle = pose.angle * 0.01745329f;
      float cosine = std::cos(angle) * 50, sine = std::sin(angle) * 50;
      std::uint32_t color = Premultiplied(pose.color);
      auto put = [&](float x, float y, std::uint16_t u, std::uint16_t v) {
        *corner++ = {540 + pose.x * 100 + x * cosine - y * sine,
                     960 + pose.y * 100 + x * sine + y * cosine, u, v, color};
      };
      put(-1, -1, 0, 65535), put(1, -1, 65535, 65535), put(1, 1, 65535, 0), put(-1, 1, 0, 0);
    }
    benchmark::DoNotOptimize(vertices.data());
    benchmark::ClobberMemory();
  }
}
BENCHMARK(BareDrawingLoop);

/// Game code moves, turns and colours every sprite, then the frame is drawn on a silent device.
void MovingSprites(benchmark::State& state) {
  TestEngine engine;
  SceneObject::Make("Camera")->Add<Camera>();
  auto sprite = MakeSprite(Bitmap(2, 2), 0.5f);
  auto board = SceneObject::Make("Board");
  board->SetPosition({-4, -4});
  std::vector<Ref<SpriteRenderer>> renderers;
  for (int i = 0; i < Sprites; ++i) {
    renderers.push_back(SceneObject::Make("Piece", board)->Add<SpriteRenderer>());
    renderers.back()->SetSprite(sprite);
  }
  engine.Step();
  float time = 0;
  for (auto _ : state) {
    time += 1 / 60.f;
    for (int i = 0; i < Sprites; ++i) {
      Pose pose = PoseOf(i, time);
      const Ref<SceneObject>& object = renderers[i]->Object();
      object->SetLocalPosition({pose.x, pose.y});
      object->SetLocalRotation(Quaternion::Euler(0, 0, pose.angle));
      renderers[i]->SetColor(pose.color);
    }
    SceneDrawing::DrawFrame(engine.GetWindow().Drawing());
  }
}
BENCHMARK(MovingSprites);

void StillSprites(benchmark::State& state) {
  TestEngine engine;
  SceneObject::Make("Camera")->Add<Camera>();
  auto sprite = MakeSprite(Bitmap(2, 2), 0.5f);
  for (int i = 0; i < Sprites; ++i)
    SceneObject::Make("Piece")->Add<SpriteRenderer>()->SetSprite(sprite);
  for (auto _ : state) SceneDrawing::DrawFrame(engine.GetWindow().Drawing());
}
BENCHMARK(StillSprites);

}  // namespace
