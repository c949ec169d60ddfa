#pragma once

#include "Engine/Animation/Motion.h"

/// A bean on its way from a machine to the counter.
class InfiniteStreakLeagueBeanTween : public Component {
  FIELDS(Component)

 public:
  /// Destroys the bean when it arrives.
  void TweenAndFade(float time, float delay, const Vector3& position) {
    Ref<SceneObject> bean = Object();
    Motions::MoveTo(bean, position, time).Delay(delay).Ease(Easing::InOutQuad).OnEnd([bean] {
      bean->Destroy();
    });
  }
};
