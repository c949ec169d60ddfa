#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"
#include "Scripts/LiveEvents/HotStreakTierBonus.h"

struct HotStreakEventConfig : BaseEventConfig {};

/// Levels won in a row bring help for the next one.
class HotStreakEventManager : public BaseEventManager<HotStreakEventConfig> {
 public:
  void InitEventPopup() {}
  int PreviousTier() const { return 0; }
  HotStreakTierBonus GetHotStreakTierBonus() const { return {}; }
};
