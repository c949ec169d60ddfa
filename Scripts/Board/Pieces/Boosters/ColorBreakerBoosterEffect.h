#pragma once

#include <vector>

#include "Scripts/Board/Model/PieceKinds.h"
#include "Scripts/Board/Pieces/Boosters/BoosterEffect.h"

/// The colour breaker's visual. Its length depends on the board, so `EndEffect` ends it.
class ColorBreakerBoosterEffect : public BoosterEffect {
  FIELDS(BoosterEffect, _endingTriggerName, _colorObjects, _endExplosion, _endExplosionDuration,
         _shadow)

 public:
  void Init(Callback onComplete, Callback onCustomEvent) override;
  void SetColor(BoardPieceColor color);
  void EndEffect(float delay);

 protected:
  void OnDeactivated() override;

 private:
  Task<> EndEffectAfterWait(float delay);

  std::string _endingTriggerName;
  std::vector<Ref<SceneObject>> _colorObjects;  // named "Sprite_Blue" and so on
  Ref<SceneObject> _endExplosion, _shadow;
  float _endExplosionDuration = 0;
};
