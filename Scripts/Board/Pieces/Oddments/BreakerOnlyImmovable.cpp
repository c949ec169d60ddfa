#include "Engine/Data/Register.h"
#include "Scripts/Board/Model/Objects/MultiPartBlocker.h"

/// A metal gem. Groups beside it do not harm it; only a blast or a breaker breaks it.
class BreakerOnlyImmovable : public MultiPartBlocker, public ITapAnimated {
  FIELDS(MultiPartBlocker)

 public:
  using MultiPartBlocker::Matched;
  Task<> Matched(bool isAdjacentMatch, float visualDelay, bool matchedByBooster) override {
    if (!isAdjacentMatch) return MultiPartBlocker::Matched(false, visualDelay, matchedByBooster);
    AnimateBlocked();
    return DoneTask();
  }

  void OnTapRelease() override { AnimateBlocked(); }

 private:
  void AnimateBlocked() { TriggerAfter("Blocked", 0); }
};
REGISTER(BreakerOnlyImmovable)
