#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/Animator.h"

/// What is seen of a breaker. Its clip calls it back, and so ends it.
class BoosterEffect : public Component {
  FIELDS(Component, _animator, _animationTriggerName)
  METHODS(OnAnimationEnd, OnAnimationEvent)

 public:
  using Callback = std::function<void()>;

  virtual void Init(Callback onComplete, Callback onCustomEvent);
  void OnAnimationEnd() { Complete(0); }
  void OnAnimationEvent();

 protected:
  /// It goes back to its pool when it has been seen for `afterglow` more seconds.
  void Complete(float afterglow);

  Ref<Animator> _animator;
  std::string _animationTriggerName;
  Callback _onComplete, _onCustomEvent;
};
