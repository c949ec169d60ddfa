#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/Events.h"

/// An animator has entered or left a state that reports this.
struct AnimatorEvent : GameEvent {
  enum class EventType { STATE_ENTER, STATE_EXIT };
  EventType Event = EventType::STATE_ENTER;
  Ref<Animator> SourceAnimator;
};

/// Raised by an animation for the scripted sequence that started it and waits.
struct AnimationTriggerEvent : GameEvent {};

/// Lets clips and controls raise `AnimationTriggerEvent`.
class RaiseAnimationTriggerEvent : public Component {
  FIELDS(Component)
  METHODS(Raise)

 public:
  void Raise() { Events::Raise(AnimationTriggerEvent()); }
};
