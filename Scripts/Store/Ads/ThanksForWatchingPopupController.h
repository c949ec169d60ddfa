#pragma once

#include <functional>

#include "Scripts/Store/Ads/AdEvents.h"
#include "Scripts/UI/Framework/PopupController.h"

class HudFlight;
class Text;

/// Thanks for an advertisement. Its coins are already paid, and fly to the map's counter.
class ThanksForWatchingPopupController : public PopupController {
  FIELDS(PopupController, message)
  METHODS(OnClaim)

 public:
  void Init(const AdReward& rewardMap, std::function<void()> onClaim);
  void OnClaim();
  /// Claims too, because `onClaim` must always run.
  void OnCancel() override { OnClaim(); }

 private:
  Task<> FlyCoins();

  Ref<Text> message;
  std::function<void()> _onClaim;
  int _coins = 0;
  bool _isClaimed = false;
};
