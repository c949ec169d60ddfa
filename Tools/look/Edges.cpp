#include "Tools/look/Edges.h"

#include <algorithm>

#include "Engine/App/Device.h"
#include "Engine/Core/Format.h"
#include "Engine/Drawing/Sprite.h"
#include "Engine/Input/TouchTarget.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Quests/Tutorials/CanvasPlace.h"
#include "Tools/look/Sight.h"

namespace {

/// How far inside its edges a part is touched, as a share of its size.
constexpr float Inwards = 0.15f;
/// Fainter parts are only shadows.
constexpr float FaintestPart = 0.5f;

struct Edge {
  const char* name;
  Vector2 place;  ///< 0 to 1
};
constexpr Edge Edges[] = {{"left", {Inwards, 0.5f}},
                          {"right", {1 - Inwards, 0.5f}},
                          {"lower", {0.5f, Inwards}},
                          {"upper", {0.5f, 1 - Inwards}}};

/// While it exists, a part of a control takes touches, with all groups between the two.
class Awakening {
 public:
  Awakening(Graphic& part, const SceneObject& control) : _part(part), _took(part.TakesTouches()) {
    part.SetTakesTouches(true);
    for (Ref<SceneObject> at = part.Object(); at.Get() != &control; at = at->Parent()) {
      Ref<CanvasGroup> group = at->Get<CanvasGroup>();
      if (!group || group->TakesTouches()) continue;
      group->SetTakesTouches(true);
      _groups.push_back(group);
    }
  }
  ~Awakening() {
    _part.SetTakesTouches(_took);
    for (const Ref<CanvasGroup>& group : _groups) group->SetTakesTouches(false);
  }
  Awakening(const Awakening&) = delete;

 private:
  Graphic& _part;
  bool _took;
  std::vector<Ref<CanvasGroup>> _groups;
};

Ref<SceneObject> TargetAbove(Ref<SceneObject> object) {
  while (object && !object->As<TouchTarget>()) object = object->Parent();
  return object;
}

bool IsHit(const SceneObject& control, Vector2 point) {
  Ref<Graphic> top = Elements::At(point);
  return top && top->Object()->IsBelow(control);
}

/// A light around a control is not part of it.
bool IsLight(const Image& image) {
  return std::ranges::any_of(std::initializer_list{"glow", "rays", "burst"}, [&](const char* word) {
    return image.GetSprite().Key().find(word) != std::string::npos;
  });
}

/// What the part fills, in its own points.
Rect DrawnArea(const Graphic& part) {
  Rect area = part.Get<Rectangle>()->Area();
  if (const auto* text = dynamic_cast<const Text*>(&part)) return Sight::AreaOfLines(*text);
  const auto* image = dynamic_cast<const Image*>(&part);
  const Sprite* sprite = image ? image->GetSprite().Get().get() : nullptr;
  if (!sprite || sprite->IsSliced()) return area;
  if (image->KeepsAspect()) area = area.Fitted(sprite->size);
  const Rect& trimmed = sprite->trimmed;
  return {area.x + trimmed.x * area.width, area.y + trimmed.y * area.height,
          trimmed.width * area.width, trimmed.height * area.height};
}

/// A lesson's hand lies on what it points at.
bool IsHand(const Graphic& part) {
  return static_cast<bool>(part.Object()->GetAbove<PointerPlace>());
}

bool IsDrawn(const Graphic& part) {
  const auto* text = dynamic_cast<const Text*>(&part);
  const auto* image = dynamic_cast<const Image*>(&part);
  const bool isSolid = text ? !text->GetText().empty() : image && !IsLight(*image);
  return isSolid && part.IsActive() && part.GetColor().a >= FaintestPart &&
         Sight::IsSeen(part.Object());
}

std::string DeadEdgeOf(Graphic& part, const SceneObject& control) {
  const Rect area = DrawnArea(part), screen = Rect::Between({}, Device::ScreenSize());
  for (const Edge& edge : Edges) {
    const Vector2 own{area.x + edge.place.x * area.width, area.y + edge.place.y * area.height};
    const Vector2 point = Elements::ToScreen(*part.Object(), own);
    if (!screen.Contains(point) || IsHit(control, point)) continue;
    Awakening awake(part, control);
    if (IsHit(control, point)) return edge.name;  // nothing lies over it
  }
  return "";
}

}  // namespace

std::vector<std::string> DeadEdgesOn(const SceneObject& control) {
  std::vector<std::string> dead;
  for (const Ref<Graphic>& part : control.GetAllBelow<Graphic>()) {
    if (!IsDrawn(*part) || IsHand(*part) || TargetAbove(part->Object()).Get() != &control) continue;
    const std::string edge = DeadEdgeOf(*part, control);
    if (!edge.empty())
      dead.push_back(
          Format("A tap misses it at the {0} edge of {1}", edge, part->Object()->Name()));
  }
  return dead;
}
