#include <algorithm>

#include "Engine/Animation/Animator.h"
#include "Engine/Core/Chance.h"
#include "Engine/Data/Register.h"
#include "Engine/Tasks/Waits.h"

// Components that vary animations, so that idle things do not move alike.

namespace {

void SetOneOf(const std::vector<std::string>& triggers, const Ref<Animator>& animator) {
  if (triggers.empty() || !animator) return;
  int pick = Chance::Range(0, static_cast<int>(triggers.size()));
  animator->SetTrigger(triggers[static_cast<std::size_t>(pick)]);
}

}  // namespace

/// Interrupts an idle animation now and then.
class RandomIdleBreakBehaviour : public Component {
  FIELDS(Component, _animator, InitialTrigger, minTime, maxTime, IdleBreakTriggers)

 protected:
  void OnActivated() override {
    if (!_animator) return;
    if (!InitialTrigger.empty()) _animator->SetTrigger(InitialTrigger);
    StartRoutine(&RandomIdleBreakBehaviour::BreakIdle);
  }

 private:
  Task<> BreakIdle() {
    while (_animator) {
      co_await Seconds(Chance::Range(minTime, maxTime));
      SetOneOf(IdleBreakTriggers, _animator);
    }
  }

  Ref<Animator> _animator;
  std::string InitialTrigger = "default";
  float minTime = 25, maxTime = 50;
  std::vector<std::string> IdleBreakTriggers{"active"};
};
REGISTER(RandomIdleBreakBehaviour)

/// Sets a random trigger whenever its object is shown.
class RandomAnimatorTriggerOnEnable : public Component {
  FIELDS(Component, _animator, _triggers)

 protected:
  void OnActivated() override { SetOneOf(_triggers, _animator); }

 private:
  Ref<Animator> _animator;
  std::vector<std::string> _triggers;
};
REGISTER(RandomAnimatorTriggerOnEnable)

/// Sets the animator's "Offset" to a random whole number when its state is entered, so that
/// animations begin at different frames.
class RandomOffsetBehavior : public StateBehaviour {
  FIELDS(StateBehaviour, MinRange, MaxRange)

 public:
  void OnStateEnter(Animator& animator) override {
    MinRange = std::max(MinRange, 0);
    MaxRange = std::max(MaxRange, 0);
    animator.SetFloat("Offset", static_cast<float>(Chance::Range(MinRange, MaxRange)));
  }

 private:
  int MinRange = 0, MaxRange = 0;
};
REGISTER(RandomOffsetBehavior)

/// Resets the animator's parameters when its state is entered.
class ResetAnimationParameters : public StateBehaviour {
  FIELDS(StateBehaviour)

 public:
  void OnStateEnter(Animator& animator) override { animator.ResetParameters(); }
};
REGISTER(ResetAnimationParameters)
