#include "Scripts/Board/Pieces/Boosters/ColorBreakerBoosterEffect.h"

#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Effects/Bursts/ColorVariants.h"

REGISTER(ColorBreakerBoosterEffect)

void ColorBreakerBoosterEffect::Init(Callback onComplete, Callback onCustomEvent) {
  BoosterEffect::Init(std::move(onComplete), std::move(onCustomEvent));
  _shadow->SetActive(true);
}

void ColorBreakerBoosterEffect::SetColor(BoardPieceColor color) {
  for (const Ref<SceneObject>& look : _colorObjects)
    look->SetActive(look->Name() == "Sprite_" + ToText(color));
  if (auto variants = Get<ColorVariants>()) variants->SetColor(color);
}

void ColorBreakerBoosterEffect::EndEffect(float delay) {
  StartRoutine(&ColorBreakerBoosterEffect::EndEffectAfterWait, delay);
}

Task<> ColorBreakerBoosterEffect::EndEffectAfterWait(float delay) {
  co_await Delay(delay);
  _animator->SetTrigger(_endingTriggerName);
  _shadow->SetActive(false);
  Complete(_endExplosionDuration);
}

void ColorBreakerBoosterEffect::OnDeactivated() { _endExplosion->SetActive(false); }
