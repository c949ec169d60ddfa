#pragma once

#include "Engine/Core/Counted.h"
#include "Engine/Core/Format.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/UI/Notices/NoticePlacement.h"

/// One of the patterns that a layer of a cake can have.
struct CakePatternChoice {
  int EpisodeIndex = 0, DessertIndex = 0, LayerIndex = 0, ChoiceIndex = 0;
};

/// The event in which the player decorates cakes. The application root owns it.
class CakeDecoratorEventManager : public Counted {
 public:
  bool HasConfig() const { return false; }
  NoticePlacement GetNoticePlacement() const { return NoticePlacement::HUD; }
  bool IsEventActive() const { return false; }
  bool IsCurrentEventUnlocked() const { return false; }
  bool EventCompleted() const { return false; }
  static bool SceneIsLoaded() { return false; }
  static std::string GetPatternChoiceBundleName(const CakePatternChoice& choice) {
    return Format("CAKE_PATTERN_{0}_{1}_{2}_{3}_BUNDLE", choice.EpisodeIndex, choice.DessertIndex,
                  choice.LayerIndex, choice.ChoiceIndex);
  }

  /// What giving up the running level would cost: what tests and tools have put at stake.
  RewardMap GetItemsLost() const { return _atStake; }
  void PutAtStake(RewardMap items) { _atStake = std::move(items); }

 private:
  RewardMap _atStake;
};
