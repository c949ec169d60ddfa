#include "Scripts/Map/Decorations/CustomProp.h"

#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Engine/Drawing/Particles.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Commands/DialogSequenceEvent.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/Content/ContentManager.h"
#include "Scripts/Map/Regions/MapGeometryManager.h"
#include "Scripts/Map/Scenery/ExitAnimationGroup.h"
#include "Scripts/Map/Scenery/MapAnimator.h"

REGISTER(CustomProp)

namespace {

constexpr float DropDistance = 1.25f, DropTime = 0.5f;
constexpr std::string_view SingleSparkle = "PFX_Map_Sparkle_Single";

const ContentManager& Contents() { return *ContentManager::Instance(); }

}  // namespace

void CustomProp::Init(bool playAnimation) {
  Events::AddListener(this, &CustomProp::OnDialogSequence);
  AddAmbientEffects();
  RefreshAnimation(playAnimation);
}

void CustomProp::AddAmbientEffects() {
  for (const VFXNode& spot : ambientVFXNodes) {
    Asset<Template> effect = GetEffect(spot.effect, spot.customEffect);
    if (!effect || !spot.node) continue;
    Ref<SceneObject> made = Templates::Make(effect, spot.node);
    if (made && spot.effect == PropEffect::Custom) made->SetName(spot.customEffect);
  }
}

Asset<Template> CustomProp::GetEffect(PropEffect effect, const std::string& customEffect) const {
  if (effect == PropEffect::SparkleSingle) return Contents().GetAsset(std::string(SingleSparkle));
  if (effect == PropEffect::Custom && !customEffect.empty())
    return Contents().GetAsset(customEffect);
  DebugLog::LogWarning(Format("Could not load effect {0} - {1} - {2} ", ToText(effect),
                              customEffect, Object()->Name()));
  return {};
}

void CustomProp::RefreshAnimation(bool playAnimation) {
  if (!playAnimation) {
    if (_animator && _disableAnimator) _animator->SetEnabled(false);
  } else if (_animator) {
    SetupVFX();
    TriggerAnimation("activate");
  } else if (_animationPivot) {
    SetupVFX();
    MapAnimator::Enter(_animationPivot, DropDistance, DropTime, Easing::InQuad);
  } else if (!mainVFXName.empty()) {
    SetupVFX();
  }
}

void CustomProp::Hop() {
  constexpr float Height = 0.35f, Delay = 0.15f;
  if (_animationPivot) MapAnimator::Hop(_animationPivot, Height, Delay);
}

void CustomProp::SetupVFX() {
  if (!mainVFXName.empty()) {
    if (!mainVFXParent) mainVFXParent = Object();
    _introVFX = Templates::Make(Contents().GetAsset(mainVFXName), mainVFXParent);
    if (_introVFX && _exitGroup && _exitGroup->MainVFXDelay() > 0)
      _exitGroup->DelayMainEffect(mainVFXParent);
  }
  for (const VFXNode& spot : vFXNodes) {
    if (spot.node) StartRoutine(&CustomProp::Sparkle, spot);
  }
  if (_animator) _animator->Restart();
}

Task<> CustomProp::Sparkle(VFXNode spot) {
  co_await Delay(spot.delay);
  if (!spot.node || !MapGeometryManager::Exists()) co_return;
  Ref<SceneObject> made = Templates::Make(MapGeometryManager::Instance()->introEffect, spot.node);
  if (!made) co_return;
  for (const Ref<Particles>& particles : made->GetAllBelow<Particles>())
    particles->SetScale(spot.startSize);
}

void CustomProp::TriggerAnimation(const std::string& trigger) {
  if (!_animator) return;
  _animator->SetEnabled(true);
  _animator->SetTrigger(trigger);
}

void CustomProp::SetAnimationBool(const std::string& name, bool value) {
  if (!_animator) return;
  _animator->SetEnabled(true);
  _animator->SetBool(name, value);
}

void CustomProp::Exit() {
  if (_exitGroup)
    _exitGroup->Exit();
  else if (_animator)
    TriggerAnimation("exit");
  else if (_animationPivot)
    MapAnimator::Exit(_animationPivot, DropDistance, DropTime, Easing::InQuad);
}

void CustomProp::OnDialogSequence(const DialogSequenceEvent& event) {
  if (event.Type != DialogSequenceEvent::EventType::SequenceComplete) return;
  if (_animator && _disableAnimator) _animator->SetEnabled(false);
  if (_introVFX) _introVFX->Destroy();
}
