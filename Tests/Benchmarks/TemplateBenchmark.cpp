#include <benchmark/benchmark.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Data/Register.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// Has as many fields as a picture or text of the interface.
class Label : public Component {
  FIELDS(Component, _text, _color, _size, _picture, _next, _offset)
  std::string _text;
  Color _color;
  float _size = 1;
  Asset<Template> _picture;
  Ref<Label> _next;
  Vector2 _offset;
};
REGISTER(Label)

constexpr const char* Row = R"({ "Label": { "color": "#FF8800", "size": 3, "offset": [1, 2] },
  "children": {
    "Icon": { "Label": { "text": "icon", "picture": "Row", "color": "#FFFFFF80" } },
    "Title": { "Label": { "text": "Btn_Title", "next": "Icon" } },
    "Button": { "tag": "x", "Label": { "text": "Btn_Ok" }, "position": [1, 2] },
    "Frame": { "Label": {} } } })";

/// A popup of 61 objects, each with a component.
TemplateNode ReadPopup() {
  ValueMap rows;
  for (int i = 0; i < 12; ++i) rows["Row" + std::to_string(i)] = ValueMap{{"extends", "Row"}};
  return Templates::Read(ValueMap{{"Label", ValueMap()}, {"children", rows}}, "Popup");
}

void MakePopups(benchmark::State& state, bool anew) {
  TestEngine engine;
  ContentFiles::Add("test", {{"Templates/Row.json", Row}});
  Asset<Template> popup(std::make_shared<Template>(ReadPopup()));
  for (auto _ : state) {
    Ref<SceneObject> made = anew ? Templates::Make(ReadPopup()) : Templates::Make(popup);
    state.PauseTiming();
    made->Destroy();
    World::RemoveMarked();
    state.ResumeTiming();
  }
}
BENCHMARK_CAPTURE(MakePopups, AsUsual, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(MakePopups, ReadAnew, true)->Unit(benchmark::kMicrosecond);

}  // namespace
