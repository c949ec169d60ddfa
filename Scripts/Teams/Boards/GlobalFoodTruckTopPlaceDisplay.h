#pragma once

#include <functional>
#include <string>

#include "Engine/Interface/Text.h"
#include "Scripts/Teams/Events/GlobalLeaderboardData.h"

class TruckComponent;

/// A place on the championship's podium: a leading team's truck, as earned in the last one.
class GlobalFoodTruckTopPlaceDisplay : public Component {
  FIELDS(Component, _tipObject, _tipText, _truckComponent)
  METHODS(OnEntryTapped)

 public:
  using Spinner = std::function<void(bool)>;

  /// If the truck has changed, the old one leaves and the new one drives up.
  void Refresh(const GlobalEventLeaderboardEntry& entry, bool isInit, Spinner spinner);
  /// The truck is invisible until `delay` is over.
  void AnimateIn(float delay = 0);
  void OnEntryTapped();
  bool IsInitialized() const { return _isInitialized; }

  /// Thousands and millions with one decimal.
  static std::string GetScoreStringSimplified(int score);

 private:
  void FadeOut();
  void ShowWhole();

  Ref<SceneObject> _tipObject;
  Ref<Text> _tipText;
  Ref<TruckComponent> _truckComponent;

  GlobalEventLeaderboardEntry _entry;
  Spinner _showLoadingSpinner;
  bool _isInitialized = false;
  bool _isComplete = false;  // the truck has driven up
};
