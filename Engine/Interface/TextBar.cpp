#include "Engine/Interface/TextBar.h"

#include <ranges>

#include "Engine/Content/Template.h"
#include "Engine/Data/Json.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Rectangle.h"
#include "Engine/Tasks/Waits.h"

namespace {

// A touch beside the bar only ends it. A long line wraps, and its letters shrink: the bar grows
// over nothing that one may want to touch.
constexpr std::string_view Look = R"({
  "TouchArea": {}, "Canvas": { "ownSorting": true, "order": 30000 },
  "children": { "Bar": {
    "rect": { "left": 0, "right": 0, "bottom": 0, "height": 150 }, "Image": { "color": "#FFFFFF" },
    "TextField": { "text": "Line" },
    "children": { "Line": {
      "rect": { "left": 40, "right": 40, "top": 6, "bottom": 6 },
      "Text": { "size": 50, "color": "#303030", "align": "Left", "fit": true, "smallest": 26 } } } } }
})";

Ref<SceneObject> open;

/// Over all that is shown; none without any canvas on the screen.
Ref<SceneObject> MakeBar() {
  const auto canvases = SceneDrawing::CanvasesInOrder();
  for (const auto& [camera, renderer] : canvases | std::views::reverse) {
    const auto* canvas = dynamic_cast<const Canvas*>(renderer.Get());
    if (!canvas || !canvas->FillsScreen()) continue;
    auto bar = Templates::Make(Templates::Read(ParseJson(Look), "TextBar"), canvas->Object());
    bar->Get<Canvas>()->SetSortingLayer(canvases.back().renderer->SortingLayer());
    return bar;
  }
  return nullptr;
}

/// Takes the bar away at the end, however that comes.
struct Closing {
  Ref<SceneObject> bar;
  ~Closing() {
    if (bar) bar->Destroy();
  }
};

bool IsTouched(const Ref<SceneObject>& element) {
  return element && std::ranges::any_of(Input::Fingers(), [&](const Finger& finger) {
           return finger.landed && element->Get<Rectangle>()->Area().Contains(
                                       Elements::FromScreen(*element, finger.point));
         });
}

}  // namespace

bool TextBar::IsOpen() { return static_cast<bool>(open); }

Task<TextBar::Line> TextBar::Ask(std::string text, int limit, Ref<SceneObject> done) {
  if (open) open->Destroy();
  Closing closing{MakeBar()};
  open = closing.bar;
  if (!open) co_return Line{text};
  auto field = closing.bar->GetBelow<TextField>();
  field->SetText(text);
  field->SetLimit(limit);
  auto line = std::make_shared<Line>();
  field->Submitted().Add([line](const std::string&) { line->isDone = true; });
  field->EditEnded().Add([line, done](const std::string& written) {
    line->text = written;
    line->isDone |= IsTouched(done);
  });
  field->Focus();
  co_await Until([field] { return !field || !field->IsFocused(); });
  co_return *line;
}
