#pragma once

#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct ProgressEventReward {
  int LevelProgress = 0;  ///< after so many won levels
  std::string RewardBundleId;
  RECORD(LevelProgress, ABundle(RewardBundleId))
};

struct ProgressEventConfig : BaseEventConfig {
  int TotalLevelCount = 0;
  std::vector<ProgressEventReward> ProgressRewards;
  bool Repeatable = false;  ///< begins anew instead of being complete
  RECORD_OF(BaseEventConfig, TotalLevelCount, ProgressRewards, Repeatable)

  /// The key of the title over its rewards; empty for a look that has none of its own.
  const char* RewardTitle() const {
    if (EventVariant == 0) return "Reward_Event_Scoops_Sweet_Dream";
    return EventVariant == 1 ? "Reward_Event_Cookie_Stack" : "";
  }
};
