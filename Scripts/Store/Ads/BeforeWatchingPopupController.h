#pragma once

#include <functional>
#include <vector>

#include "Scripts/Store/Ads/AdAddon.h"
#include "Scripts/UI/Framework/PopupController.h"

/// Asks whether the player wants to watch an advertisement for a reward.
class BeforeWatchingPopupController : public PopupController {
  FIELDS(PopupController, variants)
  METHODS(OnStart)

 public:
  /// `variant` names the object in `variants` to show.
  void Init(const AdReward& rewardMap, std::function<void()> onStart, const std::string& variant);
  void OnStart();

 private:
  std::vector<Ref<SceneObject>> variants;
  std::function<void()> _onStart;
};
