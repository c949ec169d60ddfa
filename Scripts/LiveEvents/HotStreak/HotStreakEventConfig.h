#pragma once

#include "Scripts/Board/Model/Levels/HotStreakTierBonus.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct HotStreakEventConfig : BaseEventConfig {
  int TierLoss = 0;  ///< taken when a level starts, given back when it is won
  std::vector<HotStreakTierBonus> Tiers;
  RECORD_OF(BaseEventConfig, TierLoss, Tiers)
};
