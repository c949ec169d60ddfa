#include <cmath>

#include <benchmark/benchmark.h>

#include "Engine/Drawing/DrawList.h"

namespace {

constexpr int Quads = 1000;

/// Writes the four corners of a turned sprite, as a scene does.
void WriteSprite(Vertex* corner, int number) {
  float angle = static_cast<float>(number) * 0.01f;
  float right = std::cos(angle) * 48, up = std::sin(angle) * 48;
  float x = static_cast<float>(number % 30 * 36), y = static_cast<float>(number / 30 * 50);
  corner[0] = {x - right + up, y - up - right, 0, 0xffff, 0xffffffff};
  corner[1] = {x + right + up, y + up - right, 0xffff, 0xffff, 0xffffffff};
  corner[2] = {x + right - up, y + up + right, 0xffff, 0, 0xffffffff};
  corner[3] = {x - right - up, y - up + right, 0, 0, 0xffffffff};
}

void BareLoop(benchmark::State& state) {
  std::vector<Vertex> vertices(Quads * 4);
  for (auto _ : state) {
    for (int i = 0; i < Quads; ++i) WriteSprite(&vertices[static_cast<std::size_t>(i) * 4], i);
    benchmark::ClobberMemory();
  }
}
BENCHMARK(BareLoop);

void QuadByQuad(benchmark::State& state) {
  DrawList list;
  DrawState look{.clip = {0, 0, 1080, 1920}};
  for (auto _ : state) {
    list.Clear();
    for (int i = 0; i < Quads; ++i) WriteSprite(list.AddQuads(look, 1), i);
    benchmark::ClobberMemory();
  }
}
BENCHMARK(QuadByQuad);

}  // namespace
