#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupEvents.h"

/// Tells that the title animation is over; sits on its last state.
class TitleScreenStateBehavior : public StateBehaviour {
  FIELDS(StateBehaviour)

 public:
  void OnStateEnter(Animator&) override { Events::Raise(TitleAnimationCompleteEvent()); }
};
REGISTER(TitleScreenStateBehavior)
