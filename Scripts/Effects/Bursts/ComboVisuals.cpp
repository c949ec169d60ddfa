#include "Scripts/Effects/Bursts/ComboVisuals.h"

#include <algorithm>

#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Scripts/Content/ContentSprite.h"

REGISTER(ComboPair)
REGISTER(DoubleSprinkle)
REGISTER(GumballAndGumball)
REGISTER(SprinkleAndGumball)

namespace {

constexpr float SwingDuration = 0.2f;

/// None if no child has the colour in its name.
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
    ShowPartner(*_leftRenderer, contentIds[0]);
    ShowPartner(*_rightRenderer, contentIds[1]);
  }
  Play(state);
}

// Shows every rocket as a horizontal one. It begins as it stood in its cell, and swings into place.
void ComboPair::ShowPartner(SpriteRenderer& renderer, const std::string& contentId) const {
  bool isUprightRocket = contentId == "V_MATCH_FOUR_PIECE";
  renderer.SetSprite(ContentSprite(isUprightRocket ? "H_MATCH_FOUR_PIECE" : contentId));
  Quaternion inItsCell = Quaternion::Euler(0, 0, isUprightRocket ? -90 : 0);
  renderer.Object()->SetLocalRotation(Object()->Rotation().Inverse() * inItsCell);
  Motions::RotateLocalTo(renderer.Object(), {}, SwingDuration).Ease(Easing::OutQuad);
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
