#pragma once

#include "Engine/Content/Asset.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"

class MapHUD;
class Template;
class TweenPath;

/// Coins that have been paid fly to the map's counter, which counts them as they land.
class TweenCoinsToHUD : public HudFlight {
  FIELDS(HudFlight, _coinTweenTemplate, _coinToHUDPath, _frequency)

 public:
  void TweenCoins(int quantity, int numberOfTweens, float scale, bool skipUpdatingHUD);
  /// One coin for each unit, to the counter that stands in while the top bar is away.
  void TweenToCoinsOnlyCounter(int quantity);
  /// What has not landed is counted at once.
  void CancelTween() { End(); }

 protected:
  void Fly(const FlightOrder& order) override;
  void Settle() override;

 private:
  Task<> FlyCoins(std::vector<int> shares, float scale);
  /// None when there is no counter to fly to.
  Task<Ref<SceneObject>> AwaitTarget();
  Task<> FlyCoin(int worth, float scale, bool isLast);
  bool IsDisplayShown() const;

  Asset<Template> _coinTweenTemplate;
  Ref<TweenPath> _coinToHUDPath;
  float _frequency = 0.1f;  // seconds between two coins

  Ref<MapHUD> _display;
  int _remainder = 0;          // still to be counted
  bool _holdsCounter = false;  // no caller keeps it waiting, so this flight does
};
