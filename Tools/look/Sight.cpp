#include "Tools/look/Sight.h"

#include <algorithm>
#include <ranges>
#include <set>

#include "Engine/App/Device.h"
#include "Engine/Drawing/Camera.h"
#include "Engine/Drawing/SceneDrawing.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Input/ObjectPaths.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/Controls.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Engine/Text/PlacedText.h"
#include "Scripts/UI/Kit/CardFrame.h"

namespace {

constexpr float FaintestAlpha = 0.05f;

template <class T>
Ref<T> ActivePart(const SceneObject& object) {
  Ref<T> part = object.Get<T>();
  return part && part->IsActive() ? part : nullptr;
}

Rect WholeScreen() { return Rect::Between({}, Device::ScreenSize()); }

/// The upright box around an area in an element's own points.
Rect InPixels(const SceneObject& element, const Rect& own) {
  Vector2 low = Elements::ToScreen(element, own.Low()), high = low;
  for (Vector2 corner : {own.High(), Vector2{own.x, own.Top()}, Vector2{own.Right(), own.y}}) {
    Vector2 point = Elements::ToScreen(element, corner);
    low = {std::min(low.x, point.x), std::min(low.y, point.y)};
    high = {std::max(high.x, point.x), std::max(high.y, point.y)};
  }
  return Rect::Between(low, high);
}

/// Content that is scrolled out of its window counts as masked, even by the screen's edge.
void Enter(Sight& sight, const ScrollView& view) {
  const SceneObject& holder = *view.Content()->Object()->Parent();
  Rect inside = sight.window.Common(InPixels(holder, holder.Get<Rectangle>()->Area()));
  Rect& window = sight.window;
  if (view.IsHorizontal()) window.x = inside.x, window.width = inside.width;
  if (view.IsVertical()) window.y = inside.y, window.height = inside.height;
  sight.scrollsAcross |= view.IsHorizontal();
  sight.scrollsUpright |= view.IsVertical();
}

/// Adds an object's own groups, masks and scrolling to those above it.
void Enter(Sight& sight, const Ref<SceneObject>& object) {
  sight.object = object;
  if (auto group = ActivePart<CanvasGroup>(*object)) {
    sight.alpha = group->Alpha() * (group->IgnoresParents() ? 1 : sight.alpha);
    sight.takesTouches = group->TakesTouches() && (sight.takesTouches || group->IgnoresParents());
  }
  if (auto group = ActivePart<RendererGroup>(*object)) sight.alpha *= group->Alpha();
  if (auto mask = ActivePart<Mask>(*object))
    sight.window = sight.window.Common(InPixels(*object, mask->Area()));
  if (auto view = ActivePart<ScrollView>(*object); view && view->Content()) Enter(sight, *view);
}

bool IsBlank(const Image& image, float alpha) {
  constexpr float Opaque = 0.99f;
  return !image.GetSprite() && !image.GetMaterial() && image.GetColor().WithAlpha(1) == Color() &&
         image.GetColor().a * alpha >= Opaque;
}

/// A drawn picture, in pixels. Only cards have a frame.
struct Ground {
  Rect area;
  std::optional<Rect> insideFrame;
};

/// What has been seen so far.
struct Survey {
  std::vector<Sight> sights;
  std::vector<Ground> grounds;
};

void NoteGround(const Sight& sight, const Image& image, std::vector<Ground>& grounds) {
  constexpr float Solid = 0.9f;
  if (!image.GetSprite() || sight.alpha * image.GetColor().a < Solid) return;
  std::optional<Rect> inside = CardFrame::Inside(image);
  if (inside) inside = InPixels(*sight.object, *inside);
  grounds.push_back({sight.area.Common(sight.window), inside});
}

/// The inside of the topmost picture's frame under the text's middle. None if it is no card.
std::optional<Rect> CardBelow(const Rect& text, const std::vector<Ground>& grounds) {
  for (const Ground& ground : grounds | std::views::reverse) {
    if (ground.area.Contains(text.Center())) return ground.insideFrame;
  }
  return std::nullopt;
}

void Note(Sight sight, Survey& survey) {
  std::vector<Sight>& sights = survey.sights;
  const SceneObject& object = *sight.object;
  Ref<Rectangle> rectangle = object.Get<Rectangle>();
  if (sight.alpha < FaintestAlpha || !rectangle || object.Scale().x == 0) return;
  sight.area = InPixels(object, rectangle->Area());
  if (auto control = ActivePart<Control>(object)) sights.emplace_back(sight).control = control;
  if (auto image = ActivePart<Image>(object)) {
    if (IsBlank(*image, sight.alpha)) sights.emplace_back(sight).blank = image;
    NoteGround(sight, *image, survey.grounds);
  }

  sight.text = ActivePart<Text>(object);
  if (!sight.text || sight.text->GetText().empty()) return;
  sight.alpha *= sight.text->GetColor().a;
  sight.area = InPixels(object, Sight::AreaOfLines(*sight.text));
  bool isScrolledAway = !sight.window.Contains(sight.area.Center());
  if (!isScrolledAway) sight.card = CardBelow(sight.area, survey.grounds);
  if (sight.alpha >= FaintestAlpha) sights.push_back(sight);
}

/// Visits objects in the order of drawing.
void LookAt(const Ref<SceneObject>& object, Sight sight, Survey& survey) {
  Enter(sight, object);
  Note(sight, survey);
  for (const Ref<SceneObject>& child : object->Children()) {
    Ref<Canvas> canvas = ActivePart<Canvas>(*child);
    if (child->IsActive() && !(canvas && canvas->HasOwnSorting())) LookAt(child, sight, survey);
  }
}

}  // namespace

std::vector<Sight> Sight::All() {
  Survey survey;
  std::set<const Canvas*> surveyed;  // several cameras may show one
  for (const auto& [camera, renderer] : SceneDrawing::CanvasesInOrder()) {
    const auto* canvas = dynamic_cast<const Canvas*>(renderer.Get());
    if (!canvas || !(canvas->HasOwnSorting() || canvas->IsOutermost())) continue;
    if (surveyed.insert(canvas).second)
      LookAt(canvas->Object(), {.isInWorld = !canvas->GetCamera()}, survey);
  }
  return std::move(survey.sights);
}

std::vector<Ref<SceneObject>> Sight::Find(const std::string& path) {
  std::vector<Ref<SceneObject>> found = FollowPath(path + "/.");  // so that a class alone is a path
  std::erase_if(found, [](const Ref<SceneObject>& each) { return !IsSeen(each); });
  return found;
}

bool Sight::IsSeen(const Ref<SceneObject>& object) {
  if (!object->IsActive()) return false;
  Ref<Canvas> canvas = Canvas::Of(*object);
  Ref<Rectangle> rectangle = object->Get<Rectangle>();
  if (!canvas || !rectangle) return true;
  std::vector<Ref<SceneObject>> way{object};
  while (way.back() != canvas->Object()) way.push_back(way.back()->Parent());
  Sight sight{.area = InPixels(*object, rectangle->Area()).Grown(1)};
  for (const Ref<SceneObject>& step : way | std::views::reverse) Enter(sight, step);
  return sight.alpha >= FaintestAlpha && sight.IsInView();
}

Rect Sight::AreaOfLines(const Text& text) {
  const auto& layout = dynamic_cast<const PlacedText&>(text.GetLayout());
  Rect box = text.Get<Rectangle>()->Area();
  Vector2 size = layout.Size(), room = box.Size() - size;
  float left = std::ranges::min(layout.Lines(), {}, &TextLine::left).left;
  return {box.x + left, box.y + room.y * layout.Box().vertical, size.x, size.y};
}

bool Sight::IsInView() const { return area.Overlaps(window.Common(WholeScreen())); }

std::string Sight::Wording() const {
  return dynamic_cast<const PlacedText&>(text->GetLayout()).Text().source.text;
}
