#pragma once

#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct ProgressEventReward {
  int LevelProgress = 0;  ///< the number of won levels that earns it
  std::string RewardBundleId;
  RECORD(LevelProgress, ABundle(RewardBundleId))
};

struct ProgressEventConfig : BaseEventConfig {
  int TotalLevelCount = 0;
  std::vector<ProgressEventReward> ProgressRewards;
  bool Repeatable = false;  ///< starts again after the last level
  RECORD_OF(BaseEventConfig, TotalLevelCount, ProgressRewards, Repeatable)

  /// The key of the title over the event's rewards; empty if the look has none of its own.
  const char* RewardTitle() const {
    if (EventVariant == 0) return "Reward_Event_Scoops_Sweet_Dream";
    return EventVariant == 1 ? "Reward_Event_Cookie_Stack" : "";
  }
};
