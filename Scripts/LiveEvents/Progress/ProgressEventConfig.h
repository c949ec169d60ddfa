#pragma once

#include <vector>

#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct ProgressEventReward {
  int LevelProgress = 0;  ///< after so many won levels
  std::string RewardBundleId;
  RECORD(LevelProgress, RewardBundleId)
};

struct ProgressEventConfig : BaseEventConfig {
  int TotalLevelCount = 0;
  std::vector<ProgressEventReward> ProgressRewards;
  bool Repeatable = false;  ///< begins anew instead of being complete
  RECORD_OF(BaseEventConfig, TotalLevelCount, ProgressRewards, Repeatable)
};
