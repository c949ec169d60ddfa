#include "Scripts/UI/Framework/UIGroup.h"

#include <algorithm>

#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"

REGISTER(UIGroup)
REGISTER(UIGroupParticleEffectComponent)
REGISTER(ColorGroup)

void UIGroup::OnCreated() {
  _thisGroup = Object()->GetOrAdd<CanvasGroup>();
  _originalInteractableFlag = _thisGroup->IsInteractable();
}

std::vector<Ref<SceneObject>> UIGroup::GetChildren() const {
  std::vector<Ref<SceneObject>> children = GetAllChildren();
  std::erase_if(children, [](const auto& child) { return child->Tag() == "Persistent"; });
  return children;
}

void UIGroup::RemoveChild(const std::string& childName) {
  auto children = GetChildren();
  auto child = std::ranges::find_if(children, [&](auto& own) { return own->Name() == childName; });
  if (child != children.end()) (*child)->Destroy();
}

void UIGroup::ClearAll() {
  for (const Ref<SceneObject>& child : GetChildren()) child->Destroy();
}

void UIGroup::Reset() {
  _fade.Stop();
  _thisGroup->SetAlpha(1);
  _thisGroup->SetInteractable(_originalInteractableFlag);
  UpdateGroupParticleEffectComponentList();
  if (std::exchange(_faded, false)) EnableParticles(true);
}

void UIGroup::FadeGroupIn(float duration, std::function<void()> endFunc) {
  Fade(1, duration, [this, endFunc = std::move(endFunc)] {
    EnableParticles(true);
    _thisGroup->SetInteractable(_originalInteractableFlag);
    _faded = false;
    if (endFunc) endFunc();
  });
}

void UIGroup::FadeGroupOut(float duration, std::function<void()> endFunc) {
  _faded = true;
  EnableParticles(false);
  _thisGroup->SetInteractable(false);
  Fade(0, duration, std::move(endFunc));
}

void UIGroup::Fade(float endAlpha, float duration, std::function<void()> endFunc) {
  _fade.Stop();
  float seconds = std::abs(endAlpha - _thisGroup->Alpha()) * duration;
  if (seconds > 0) {
    _fade = Motions::FadeTo(Object(), endAlpha, seconds).OnEnd(std::move(endFunc));
    return;
  }
  _thisGroup->SetAlpha(endAlpha);
  if (endFunc) endFunc();
}

void UIGroup::UpdateGroupParticleEffectComponentList() {
  _groupParticleEffectComponentList.clear();
  for (const Ref<Particles>& particles : Object()->GetAllBelow<Particles>(true)) {
    auto component = particles->Object()->GetOrAdd<UIGroupParticleEffectComponent>();
    component->SetParentUIGroup(this);
    _groupParticleEffectComponentList.push_back(component);
  }
}

void UIGroup::EnableParticles(bool enable) {
  for (const auto& component : _groupParticleEffectComponentList) {
    if (component && component->Object()->IsActive()) component->EnableParticleSystem(enable);
  }
}

void UIGroupParticleEffectComponent::OnActivated() {
  if (_parentUIGroup && _parentUIGroup->IsFaded()) EnableParticleSystem(false);
}

void UIGroupParticleEffectComponent::EnableParticleSystem(bool enable) {
  Ref<Particles> particles = Get<Particles>();
  if (!particles) return;
  if (!enable)
    particles->Stop(true);
  else if (particles->PlaysOnStart())
    particles->Play();
}

void ColorGroup::SetColor(const Color& color) {
  for (const Ref<Graphic>& graphic : _canvasRenderers) graphic->SetColor(color);
}

void ColorGroup::TweenColor(const Color& startColor, const Color& targetColor, float duration) {
  if (_canvasRenderers.empty()) return;
  Motions::Number(Object(), 0, 1, duration,
                  [=, this](float share) { SetColor(Lerp(startColor, targetColor, share)); });
}

void ColorGroup::TweenColor(const Color& targetColor, float duration) {
  if (!_canvasRenderers.empty())
    TweenColor(_canvasRenderers.front()->GetColor(), targetColor, duration);
}
