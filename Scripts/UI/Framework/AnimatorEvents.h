#pragma once

#include "Engine/Animation/Animator.h"
#include "Scripts/App/Core/Events.h"

/// An animator has entered or left a state that tells of it.
struct AnimatorEvent : GameEvent {
  enum class EventType { STATE_ENTER, STATE_EXIT };
  EventType Event = EventType::STATE_ENTER;
  Ref<Animator> SourceAnimator;
};

/// What a scripted sequence waits for, raised by the animation that it started.
struct AnimationTriggerEvent : GameEvent {};

/// Lets clips and controls raise the event.
class RaiseAnimationTriggerEvent : public Component {
  FIELDS(Component)
  METHODS(Raise)

 public:
  void Raise() { Events::Raise(AnimationTriggerEvent()); }
};
