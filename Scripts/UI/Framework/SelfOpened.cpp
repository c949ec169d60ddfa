#include "Scripts/UI/Framework/SelfOpened.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Animation/Motion.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Renderer.h"
#include "Engine/Input/Latecomer.h"
#include "Engine/Tasks/Waits.h"

REGISTER(SelfOpened)

namespace {

constexpr float SecondsOut = 0.7f, SecondsToGrow = 0.3f;  // after the popup has entered

void GrowIn(const Ref<SceneObject>& button) {
  Vector3 size = button->LocalScale();
  Motions::ScaleTo(button, size, SecondsToGrow).From(size * 0.4f).Ease(Easing::OutBack).RealTime();
  auto fade = [group = button->Get<RendererGroup>()](float alpha) { group->SetAlpha(alpha); };
  Motions::Number(button, 0, 1, SecondsToGrow / 2, fade).RealTime();
}

}  // namespace

void SelfOpened::HoldBack(const Ref<SceneObject>& button) {
  if (button->Get<Latecomer>()) return;
  button->Add<Latecomer>();
  button->Add<RendererGroup>()->SetAlpha(0);
  _heldBack.push_back(button);
}

bool SelfOpened::HasEntered() const {
  Ref<Animator> animator = Get<Animator>();
  return !animator || !(animator->IsIn("Init") || animator->IsIn("Enter"));
}

Task<> SelfOpened::LetIn() {
  co_await Until([this] { return HasEntered(); });
  co_await RealSeconds(SecondsOut);
  std::erase_if(_heldBack, [](const Ref<SceneObject>& button) { return !button; });
  for (const Ref<SceneObject>& button : _heldBack) GrowIn(button);
  co_await RealSeconds(SecondsToGrow);
  for (const Ref<SceneObject>& button : _heldBack) {
    if (!button) continue;
    button->Get<Latecomer>()->RemoveComponent();
    button->Get<RendererGroup>()->RemoveComponent();
  }
  RemoveComponent();
}
