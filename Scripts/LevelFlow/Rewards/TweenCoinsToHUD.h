#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"

class MapHUD;
class Template;
class TweenPath;

/// Flies paid coins to the map's counter, which counts them as they land.
class TweenCoinsToHUD : public HudFlight {
  FIELDS(HudFlight, _coinTweenTemplate, _coinToHUDPath, _frequency)

 public:
  void TweenCoins(int quantity, int numberOfTweens, float scale, bool skipUpdatingHUD);
  /// Flies one coin for each unit to the counter that replaces a hidden top bar.
  void TweenToCoinsOnlyCounter(int quantity);
  /// Counts at once what has not landed.
  void CancelTween() { End(); }

 protected:
  void Fly(const FlightOrder& order) override;
  void Settle() override;

 private:
  Task<> FlyCoins(std::vector<int> shares, float scale);
  /// None if there is no counter to fly to.
  Task<Ref<SceneObject>> AwaitTarget();
  Task<> FlyCoin(int worth, float scale, bool isLast);
  bool IsDisplayShown() const;
  /// Lets the counter show what the player has, or leaves that to another flight.
  void ReleaseCounter();

  Asset<Template> _coinTweenTemplate;
  Ref<TweenPath> _coinToHUDPath;
  float _frequency = 0.1f;  // seconds between two coins

  Ref<MapHUD> _display;
  int _remainder = 0;          // still to be counted
  bool _holdsCounter = false;  // this flight, not its caller, makes the counter wait
};
