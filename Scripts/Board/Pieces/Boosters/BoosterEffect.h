#pragma once

#include <functional>
#include <string>

#include "Engine/Animation/Animator.h"

/// The visual of a breaker. Its clip calls `OnAnimationEnd`.
class BoosterEffect : public Component {
  FIELDS(Component, _animator, _animationTriggerName)
  METHODS(OnAnimationEnd, OnAnimationEvent)

 public:
  using Callback = std::function<void()>;

  virtual void Init(Callback onComplete, Callback onCustomEvent);
  void OnAnimationEnd() { Complete(0); }
  void OnAnimationEvent();

 protected:
  /// Returns the effect to its pool after `afterglow` more seconds.
  void Complete(float afterglow);

  Ref<Animator> _animator;
  std::string _animationTriggerName;
  Callback _onComplete, _onCustomEvent;
};
