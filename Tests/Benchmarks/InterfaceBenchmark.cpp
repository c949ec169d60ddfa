#include <benchmark/benchmark.h>

#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/Painter.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Layout.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// A popup with a list of 33 rows, six elements each.
struct Popup {
  Popup() {
    auto camera = SceneObject::Make("Camera")->Add<Camera>();
    canvas = SceneObject::Make("Canvas")->Add<Canvas>();
    canvas->SetCamera(camera);
    list = SceneObject::Make("List", canvas->Object());
    list->Add<LineLayout>()->SetVertical(true);
    for (int i = 0; i < 33; ++i) {
      Ref<SceneObject> row = AddImage(list);
      row->Add<LineLayout>()->SetSpacing({10, 0});
      row->Add<LayoutElement>()->SetPreferred({800, 50});
      for (int j = 0; j < 3; ++j) {
        Ref<SceneObject> cell = AddImage(row);
        cell->Add<LayoutElement>()->SetPreferred({100, 40});
        if (j < 2) AddImage(cell)->Get<Rectangle>()->Stretch();
      }
    }
    engine.Step();
  }

  static Ref<SceneObject> AddImage(const Ref<SceneObject>& parent) {
    Ref<SceneObject> object = SceneObject::Make("Element", parent);
    object->Add<Image>();
    return object;
  }

  TestEngine engine;
  Ref<Canvas> canvas;
  Ref<SceneObject> list;
};

void LayOutPopup(benchmark::State& state) {
  Popup popup;
  for (auto _ : state) Layout::Rebuild(*popup.list);
}
BENCHMARK(LayOutPopup)->Unit(benchmark::kMicrosecond);

void DrawStillPopup(benchmark::State& state) {
  Popup popup;
  DrawList list;
  for (auto _ : state) {
    list.Clear();
    Painter painter(list, popup.canvas->GetCamera()->ToPixels());
    popup.canvas->Draw(painter);
  }
  state.counters["quads"] = static_cast<double>(list.Vertices().size() / 4);
}
BENCHMARK(DrawStillPopup)->Unit(benchmark::kMicrosecond);

}  // namespace
