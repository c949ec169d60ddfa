#include <benchmark/benchmark.h>

#include "Engine/Content/Template.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/DrawDevice.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Tests/Engine/TestEngine.h"

// Measures the engine's share of a frame on the first map, at rest and while the player pans over
// it, with the first look of every decoration.

namespace {

void AddLooks(const Ref<SceneObject>& sector) {
  for (const Ref<SceneObject>& slot : sector->Find("Iso")->Children()) {
    if (!Assets::Has<Template>(slot->Name() + "_1")) continue;
    for (const Ref<SceneObject>& place : slot->Children())
      Templates::Make(slot->Name() + "_1", place);
  }
}

void PanOverTheVillage(benchmark::State& state) {
  TestEngine engine(1920, 1080);
  auto camera = SceneObject::Make("Camera")->Add<Camera>();
  camera->SetSize(8);
  for (const char* name : {"MapScene_Sector_00", "MapScene_Sector_02"})
    AddLooks(Templates::Make(name));
  engine.Step(10);
  bool pans = state.range(0) != 0;
  float way = 0;
  for (auto _ : state) {
    way = way < 20 ? way + 0.05f : 0;
    camera->Object()->SetPosition({pans ? way - 6 : 4, 0, -10});
    engine.Step();
    SceneDrawing::DrawFrame(*DrawDevice::Current());
  }
}
BENCHMARK(PanOverTheVillage)->ArgName("pans")->Arg(0)->Arg(1)->Unit(benchmark::kMicrosecond);

}  // namespace
