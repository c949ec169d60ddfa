#pragma once

#include "Engine/Scene/SceneObject.h"

/// Turns the moves that fall into it into beans.
class BeanMachine : public Component {
  FIELDS(Component, moveTweenLocation, beanTween, _pfx, _eyes)

 public:
  /// World positions where moves fall in, and where beans come out.
  Vector3 MoveTweenEnd() const { return moveTweenLocation->Position(); }
  Vector3 BeanTweenStart() const { return beanTween->Position(); }
  /// Shows the effects of the working machine instead of its resting eyes.
  void TurnOnPfx(bool on) {
    _pfx->SetActive(on);
    _eyes->SetActive(!on);
  }

 private:
  Ref<SceneObject> moveTweenLocation, beanTween, _pfx, _eyes;
};
