#include "Scripts/Map/Decorations/Arrivals/LivingParts.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Content/Template.h"

namespace {

/// The names of parts in the village, in the order in which they wake.
constexpr std::array Kinds = {"smoke", "window", "glow", "flicker", "sparkle", "bob", "turn"};
constexpr float FirstSeconds = 0.25f, NextSeconds = 0.14f, FirstSmokeSeconds = 4;

std::vector<Ref<SceneObject>> Find(const SceneObject& model) {
  std::vector<Ref<SceneObject>> found;
  Ref<SceneObject> picture = model.Find("Body/Picture");
  if (!picture) return found;
  for (const Ref<SceneObject>& part : picture->AllChildren()) {
    if (std::ranges::find(Kinds, std::string_view(part->Name())) != Kinds.end())
      found.push_back(part);
  }
  return found;
}

/// Whether the part is also there while nothing moves.
bool IsPart(const SceneObject& living) { return living.Name() == "turn" || living.Name() == "bob"; }

/// Starts gradually, as sails gather speed.
void SetOut(const Ref<Animator>& animator) {
  const float speed = animator->Speed();
  animator->SetEnabled(true);
  Motions::Number(animator->Object(), 0, speed, 1.5f, [animator](float now) {
    animator->SetSpeed(now);
  }).Ease(Easing::InQuad);
}

void Wake(const Ref<SceneObject>& living) {
  if (IsPart(*living)) {
    if (Ref<Animator> animator = living->Get<Animator>()) SetOut(animator);
    return;
  }
  living->SetActive(true);
  if (living->Name() == "smoke") {
    Templates::Make("MapFirstSmoke", living)->Destroy(FirstSmokeSeconds);
    return;
  }
  const Vector3 scale = living->LocalScale();
  Motions::ScaleTo(living, scale, 0.3f).From(scale * 0.1f).Ease(Easing::OutBack, 2);
}

}  // namespace

void LivingParts::Sleep(const SceneObject& model) {
  for (const Ref<SceneObject>& living : Find(model)) {
    if (!IsPart(*living))
      living->SetActive(false);
    else if (Ref<Animator> animator = living->Get<Animator>())
      animator->SetEnabled(false);
  }
}

void LivingParts::Wake(const SceneObject& model) {
  auto all = Find(model);
  std::ranges::stable_sort(all, {}, [](const Ref<SceneObject>& living) {
    return std::ranges::find(Kinds, std::string_view(living->Name())) - Kinds.begin();
  });
  float delay = FirstSeconds;
  for (const Ref<SceneObject>& living : all) {
    Motions::After(living->Parent(), delay, [living] {
      if (living) ::Wake(living);
    });
    delay += NextSeconds;
  }
}

void LivingParts::CarryOver(const SceneObject& from, const SceneObject& to) {
  auto old = Find(from), fresh = Find(to);
  if (old.size() != fresh.size()) return;
  for (std::size_t i = 0; i < old.size(); ++i) {
    const Ref<SceneObject> picture = fresh[i]->Parent();
    const int index = fresh[i]->Index();
    fresh[i]->Destroy();
    old[i]->SetParent(picture, false);
    old[i]->SetIndex(index);
  }
}
