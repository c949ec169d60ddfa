#pragma once

#include "Engine/Scene/SceneObject.h"

/// Makes beans of the moves that fall into it.
class BeanMachine : public Component {
  FIELDS(Component, moveTweenLocation, beanTween, _pfx, _eyes)

 public:
  /// In the world: where the moves fall in, and where the beans come out.
  Vector3 MoveTweenEnd() const { return moveTweenLocation->Position(); }
  Vector3 BeanTweenStart() const { return beanTween->Position(); }
  /// What is seen only while it is at work; its resting eyes give way to that.
  void TurnOnPfx(bool on) {
    _pfx->SetActive(on);
    _eyes->SetActive(!on);
  }

 private:
  Ref<SceneObject> moveTweenLocation, beanTween, _pfx, _eyes;
};
