#include "Scripts/Board/Pieces/Boosters/BoosterEffect.h"

#include "Engine/Data/Register.h"
#include "Scripts/Board/Session/Pools/BoardPoolingManager.h"

REGISTER(BoosterEffect)

void BoosterEffect::Init(Callback onComplete, Callback onCustomEvent) {
  _onComplete = std::move(onComplete);
  _onCustomEvent = std::move(onCustomEvent);
  // A trigger would show the effect at rest for a frame.
  if (_animator) _animator->Play(_animationTriggerName);
}

void BoosterEffect::OnAnimationEvent() {
  if (_onCustomEvent) _onCustomEvent();
}

void BoosterEffect::Complete(float afterglow) {
  if (Callback onComplete = std::exchange(_onComplete, nullptr)) onComplete();
  BoardPoolingManager::ReturnObjectToPool(Object(), afterglow);
}
