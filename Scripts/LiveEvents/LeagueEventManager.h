#pragma once

#include <functional>

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct LeagueEventConfig : BaseEventConfig {
  int RegularLevelPoints = 0, ExtremeLevelPoints = 0;
  std::string LevelRewardBundleId;
  RECORD_OF(BaseEventConfig, RegularLevelPoints, ExtremeLevelPoints, LevelRewardBundleId)
};

/// A league with levels of its own for players who have won all others.
class LeagueEventManager : public BaseEventManager<LeagueEventConfig> {
 public:
  LeagueEventManager();

  std::string GetLevelRewardBundleId() const {
    return CurrentEvent() ? CurrentEvent()->LevelRewardBundleId : "LEAGUE_LEVEL_REWARD_BUNDLE";
  }
  void OpenLeagueEndedPopup(const std::function<void(bool)>& callback) {}
};
