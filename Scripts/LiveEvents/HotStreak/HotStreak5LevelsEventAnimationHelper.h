#pragma once

#include "Engine/Scene/Component.h"
#include "Scripts/App/Core/Events.h"

struct HotStreakTierOpenAnimationUpdateEvent : GameEvent {
  bool WasAnimationPlayed = false;
};

/// Lets the animation with which a tier opens say that it has played, so that it plays once.
class HotStreak5LevelsEventAnimationHelper : public Component {
  FIELDS(Component)
  METHODS(OpenAnimationPlayed, OpenAnimationReset)

 public:
  void OpenAnimationPlayed() { Tell(true); }
  void OpenAnimationReset() { Tell(false); }

 private:
  static void Tell(bool wasPlayed) {
    Events::Raise(HotStreakTierOpenAnimationUpdateEvent{.WasAnimationPlayed = wasPlayed});
  }
};
