#pragma once

#include "Engine/Scene/Component.h"
#include "Scripts/App/Core/Events.h"

struct HotStreakTierOpenAnimationUpdateEvent : GameEvent {
  bool WasAnimationPlayed = false;
};

/// Lets clips report that the opening of a tier has played, so that it plays only once.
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
