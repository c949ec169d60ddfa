#pragma once

#include <optional>
#include <string>

#include "Engine/Core/Signal.h"
#include "Engine/Scene/SceneObject.h"
#include "Scripts/Store/AdsManager.h"

/// Gets rewarded advertisements for the element that carries it. There never is one yet.
class AdAddon : public Component {
  FIELDS(Component)

 public:
  void TryRequestAd() {}
  void OnWatchAdClick() {}

  Signal<const AdReward&> onAdReady;
  /// With a reward only when it was watched to its end.
  Signal<const std::optional<AdReward>&> onAdClosed;
  Signal<> onNotEligibleAnymore;
};
