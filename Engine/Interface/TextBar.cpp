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

// A touch beside the bar only ends it. A long line wraps, and its letters shrink.
constexpr std::string_view Look = R"({
  "TouchArea": {}, "Canvas": { "ownSorting": true, "order": 30000 },
  "children": { "Bar": {
    "rect": { "left": 0, "right": 0, "bottom": 0, "height": 150, "pivot": "bottom" }, "Image": { "color": "#FFFFFF" },
    "TextField": { "text": "Line" },
    "children": { "Line": {
      "rect": { "left": 40, "right": 40, "top": 6, "bottom": 6 },
      "Text": { "size": 50, "color": "#303030", "align": "Left", "fit": true, "smallest": 26 } } } } }
})";

Ref<SceneObject> open;

/// Makes the bar above all that is shown. None if there is no canvas on the screen.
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

/// Removes the bar at the end, even if the task is stopped.
struct Closing {
  Ref<SceneObject> bar;
  ~Closing() {
    if (bar) bar->Destroy();
  }
};

/// Moves the bar above `send` if it would cover that.
void KeepClear(const SceneObject& screen, Rectangle& bar, const Ref<SceneObject>& send) {
  if (!send) return;
  Rect area = send->Get<Rectangle>()->Area();
  float floor = screen.Get<Rectangle>()->Area().y;
  auto height = [&](Vector2 point) {
    return Elements::FromScreen(screen, Elements::ToScreen(*send, point)).y - floor;
  };
  constexpr float Gap = 24;
  bool isCovered = height(area.Low()) < bar.Height();
  bar.SetAnchoredPosition({0, isCovered ? height(area.High()) + Gap : 0});
}

bool IsTouched(const Ref<SceneObject>& element) {
  return element && std::ranges::any_of(Input::Fingers(), [&](const Finger& finger) {
           return finger.landed && Elements::IsMeant(*element, finger.point);
         });
}

}  // namespace

bool TextBar::IsOpen() { return static_cast<bool>(open); }

Task<bool> TextBar::Ask(std::string text, int limit, std::function<void(const std::string&)> write,
                        Ref<SceneObject> send) {
  if (open) open->Destroy();
  Closing closing{MakeBar()};
  open = closing.bar;
  if (!open) co_return false;
  auto field = closing.bar->GetBelow<TextField>();
  field->SetText(text);
  field->SetLimit(limit);
  auto isDone = std::make_shared<bool>(false);
  field->Changed().Add(std::move(write));
  field->Submitted().Add([isDone](const std::string&) { *isDone = true; });
  field->EditEnded().Add([isDone, send](const std::string&) { *isDone |= IsTouched(send); });
  field->Focus();
  while (field && field->IsFocused()) {
    KeepClear(*closing.bar, *field->Get<Rectangle>(), send);
    co_await NextFrame();
  }
  co_return *isDone;
}
