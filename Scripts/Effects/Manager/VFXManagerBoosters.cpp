// Effects of the breakers.

#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Pieces/Boosters/BoosterButtonComponent.h"
#include "Scripts/Board/Pieces/Boosters/BoosterEffect.h"
#include "Scripts/Board/Pieces/Boosters/BoosterTraits.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Effects/Flights/BezierPaths.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"

namespace {

/// Without a button, the visual stays where it is.
void FlyFromButton(const Ref<SceneObject>& visual, BoosterType type, float lift) {
  Ref<BoardHUD> display = BoardManager::Instance()->BoardHUD();
  Ref<BoosterButtonComponent> button = display ? display->GetBoosterButtonComponent(type) : nullptr;
  if (!button) return;
  Vector3 start = button->Object()->Position().Flat() + Vector3(0, lift, 0);
  Vector3 target = visual->Position(), leaving(3, 0, 0), arriving(0, -3, 0);
  if (GameCanvas::Instance()->IsLandscape()) std::swap(leaving, arriving);
  visual->SetPosition(start);
  Motions::MoveAlong(visual, BezierPaths::Arc(start, leaving, target, arriving),
                     Constants::MoveDuration)
      .Ease(Easing::InOutQuad);
}

}  // namespace

Ref<BoosterEffect> VFXManager::InitBoosterEffect(BoosterType type, const Vector3& position,
                                                 Done onComplete, Done onEvent,
                                                 const Ref<SceneObject>& parent) {
  const BoosterTraits* traits = BoosterTraits::Find(type);
  if (!traits || !traits->IsBreaker()) return nullptr;
  auto complete = [type, onComplete = std::move(onComplete)] {
    if (onComplete) onComplete();
    Events::Raise(BoosterEvent{.Event = BoosterEvent::EventType::BOOSTER_EFFECT_COMPLETED,
                               .BoosterType = type});
  };
  auto effect = Spawn<BoosterEffect>(traits->effect, position, {.parent = parent});
  if (!effect) {
    complete();
    return nullptr;
  }
  if (traits->startAboveButton) FlyFromButton(effect->Object(), type, *traits->startAboveButton);
  effect->Init(complete, std::move(onEvent));
  return effect;
}
