#include "Scripts/Effects/ComboVisuals.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(ComboPair)
REGISTER(DoubleSprinkle)
REGISTER(GumballAndGumball)
REGISTER(SprinkleAndGumball)

namespace {

/// None when no child has the colour.
Ref<SceneObject> ShowColor(const std::vector<Ref<SceneObject>>& children,
                           const std::string& color) {
  for (const Ref<SceneObject>& child : children) {
    if (child->Name().find(color) == std::string::npos) continue;
    child->SetActive(true);
    return child;
  }
  return nullptr;
}

}  // namespace

void ComboPair::Show(const std::vector<std::string>& contentIds, const std::string& state) {
  if (contentIds.size() == 2) {
    _leftRenderer->SetSprite(ContentSprite(contentIds[0]));
    _rightRenderer->SetSprite(ContentSprite(contentIds[1]));
  }
  Play(state);
}

void ComboPair::Play(const std::string& state) { _animator->Play(state); }

void DoubleSprinkle::Init(const Vector3& destination, float delay, float duration,
                          bool isHorizontal, std::vector<std::string> spriteIds) {
  if (isHorizontal) std::ranges::reverse(spriteIds);
  Show(spriteIds, isHorizontal ? "Intro_H" : "Intro_V");
  Motions::MoveTo(Object(), destination, duration).Ease(Easing::InOutCubic).Delay(delay);
}

void SprinkleAndGumball::Init(const Vector3& destination, float duration, const Vector3& secondDest,
                              float secondTweenDuration, float secondTweenDelay, bool isHorizontal,
                              const std::string& sprinkleColor, const std::string& gumballColor) {
  _sprinkleToTween = ShowColor(_colorSprinkles, sprinkleColor);
  ShowColor(_colorGumballs, gumballColor);
  Motions::MoveTo(Object(), destination, duration).Ease(Easing::InOutQuad);
  if (!_sprinkleToTween) return;
  Motions::After(Object(), secondTweenDelay, [=, sprinkle = _sprinkleToTween] {
    Motions::MoveTo(sprinkle, secondDest, secondTweenDuration).Ease(Easing::InOutCubic);
    Motions::Number(sprinkle, 0, -360, secondTweenDuration, [sprinkle](float degrees) {
      sprinkle->SetLocalRotation(Quaternion::Euler(0, 0, degrees));
    });
  });
}

void SprinkleAndGumball::OnActivated() {
  for (const auto* children : {&_colorSprinkles, &_colorGumballs}) {
    for (const Ref<SceneObject>& child : *children) child->SetActive(false);
  }
}

void SprinkleAndGumball::OnDeactivated() {
  if (!_sprinkleToTween) return;
  Motions::StopAllOf(_sprinkleToTween);
  _sprinkleToTween->SetLocalPosition({});
  _sprinkleToTween->SetLocalRotation({});
}
