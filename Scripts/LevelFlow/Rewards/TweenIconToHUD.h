#pragma once

#include <cstdint>

#include "Scripts/LevelFlow/Rewards/HudFlight.h"

namespace Tween {
class TweenController;
}

/// Flies an icon to the place of its kind: lives to their counter, boosters to the play button,
/// profile pictures to the settings.
class TweenIconToHUD : public HudFlight {
  FIELDS(HudFlight, _rewardTween, _rays)

 protected:
  enum class Kind { Lives, Booster, Profile };
  void TweenIcon(Kind kind, const std::string& key, float scale);
  /// The flight ends when this task has ended.
  virtual Task<> AfterLanding(std::string key) { co_return; }

 private:
  Task<> FlyTo(Ref<SceneObject> target, std::string key);

  Ref<Tween::TweenController> _rewardTween;
  Ref<SceneObject> _rays;
};

class TweenLivesToHUD : public TweenIconToHUD {
  FIELDS(TweenIconToHUD)

 public:
  void TweenLives(std::int64_t rewardTime, float scale);

 protected:
  void Fly(const FlightOrder& order) override { TweenLives(order.value, order.scale); }
  void Settle() override;
};

class TweenBoosterToHUD : public TweenIconToHUD {
  FIELDS(TweenIconToHUD)

 public:
  void TweenBooster(const std::string& key, float scale) { TweenIcon(Kind::Booster, key, scale); }

 protected:
  void Fly(const FlightOrder& order) override { TweenBooster(order.key, order.scale); }
};

/// Opens the profile editor on the new picture when it has landed.
class TweenProfileToHUD : public TweenIconToHUD {
  FIELDS(TweenIconToHUD)

 public:
  void TweenProfile(const std::string& key, float scale) { TweenIcon(Kind::Profile, key, scale); }

 protected:
  void Fly(const FlightOrder& order) override { TweenProfile(order.key, order.scale); }
  Task<> AfterLanding(std::string key) override;
};
