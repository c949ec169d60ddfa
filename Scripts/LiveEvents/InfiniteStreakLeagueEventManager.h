#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct InfiniteStreakLeagueEventConfig : BaseEventConfig {};

/// A league of the longest winning streaks.
class InfiniteStreakLeagueEventManager : public BaseEventManager<InfiniteStreakLeagueEventConfig> {
 public:
  int GetPendingScore() const { return AmountAtStake(); }
};
