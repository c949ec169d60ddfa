#pragma once

#include <functional>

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
  /// The switch of the whole event is off.
  bool IsFeatureDisabled() const { return true; }
  int EpisodeIndex() const { return 0; }
  int DessertIndex() const { return 0; }
  bool CurrentEpisodeExists() const { return false; }
  /// A cake is done, so there is something to see in the kitchen.
  bool HasKitchen() const {
    return HasConfig() && (EpisodeIndex() >= 2 || (EpisodeIndex() == 1 && DessertIndex() > 0));
  }
  /// Those of all episodes.
  void LoadIcons(const std::function<void()>& callback) { callback(); }
  /// What the kitchen is to show first.
  bool CakeCollectionMode = false;
  int CakeCollectionModeRequestedIndex = -1;

  NoticePlacement GetNoticePlacement() const { return NoticePlacement::HUD; }
  bool IsEventActive() const { return _currencyForALevel > 0; }
  bool IsCurrentEventUnlocked() const { return IsEventActive(); }
  bool EventCompleted() const { return false; }
  /// No episode has hosted content yet.
  void LoadAssetBundle(int episodeIndex, const std::function<void()>& callback) { callback(); }
  static bool SceneIsLoaded() { return false; }
  /// Its tutorial runs.
  bool IsInFtue() const { return false; }
  static std::string GetPatternChoiceBundleName(const CakePatternChoice& choice) {
    return Format("CAKE_PATTERN_{0}_{1}_{2}_{3}_BUNDLE", choice.EpisodeIndex, choice.DessertIndex,
                  choice.LayerIndex, choice.ChoiceIndex);
  }
  int PotentialCountOfCurrencyToEarnForLevel(int levelId) const { return _currencyForALevel; }
  int AltCurrencyCount() const { return _currency; }
  /// Of the layer that is next.
  int CurrentLayerCost() const { return 0; }
  /// What giving up the running level would cost.
  RewardMap GetItemsLost() const {
    if (_currencyForALevel == 0) return {};
    return {{"CakeDecorator_AltCurrency_Icon", _currencyForALevel}};
  }
  /// For tests and tools, until there is such an event.
  void Pretend(int forALevel, int owned) { _currencyForALevel = forALevel, _currency = owned; }

 private:
  int _currencyForALevel = 0, _currency = 0;
};
