#include "Engine/Animation/Animator.h"
#include "Engine/Data/Register.h"
#include "Scripts/App/Startup/StartupEvents.h"

/// Reports the end of the title animation. Belongs to its last state.
class TitleScreenStateBehavior : public StateBehaviour {
  FIELDS(StateBehaviour)

 public:
  void OnStateEnter(Animator&) override { Events::Raise(TitleAnimationCompleteEvent()); }
};
REGISTER(TitleScreenStateBehavior)
