#include <array>
#include <string>

#include <benchmark/benchmark.h>

#include "Engine/Drawing/SilentDrawDevice.h"
#include "Engine/Text/Typesetter.h"

namespace {

constexpr int Labels = 200;

/// 200 labels of some 25 letters, all used for the first time.
std::array<std::string, Labels> NewLabels() {
  static int number = 100'000;
  std::array<std::string, Labels> labels;
  for (std::string& label : labels)
    label = "Blast all pieces " + std::to_string(++number) + " now!";
  return labels;
}

struct Typing {
  SilentDrawDevice device{{1080, 1920}};
  std::unique_ptr<Typesetter> typesetter = MakeTypesetter(device, "build/content/Fonts");
};

void SetNewLabels(benchmark::State& state) {
  constexpr std::array<TextBox, 3> Boxes = {TextBox{}, TextBox{.width = 300},
                                            TextBox{.width = 300, .height = 60, .fit = true}};
  const TextBox& box = Boxes[static_cast<std::size_t>(state.range(0))];
  Typing typing;
  for (auto _ : state) {
    state.PauseTiming();
    auto labels = NewLabels();
    state.ResumeTiming();
    for (const std::string& label : labels) {
      benchmark::DoNotOptimize(typing.typesetter->Set(label, {}, box));
    }
  }
}
BENCHMARK(SetNewLabels)
    ->ArgName("plain,wrapped,fit")
    ->DenseRange(0, 2)
    ->Unit(benchmark::kMillisecond);

void SetLabelsAgain(benchmark::State& state) {
  Typing typing;
  auto labels = NewLabels();
  for (auto _ : state) {
    for (const std::string& label : labels) {
      benchmark::DoNotOptimize(typing.typesetter->Set(label, {}, {.width = 300}));
    }
  }
}
BENCHMARK(SetLabelsAgain)->Unit(benchmark::kMillisecond);

void DrawOutlinedLabels(benchmark::State& state) {
  Typing typing;
  TextStyle style;
  style.outline = 4;
  style.shadowOffset = {0, -3};
  auto layout = typing.typesetter->Set(NewLabels().front(), style, {});
  DrawList list;
  for (auto _ : state) {
    list.Clear();
    for (int i = 0; i < Labels; ++i) typing.typesetter->Draw(*layout, {}, list);
  }
}
BENCHMARK(DrawOutlinedLabels)->Unit(benchmark::kMillisecond);

}  // namespace
