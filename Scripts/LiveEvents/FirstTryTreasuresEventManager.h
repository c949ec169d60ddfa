#pragma once

#include "Scripts/LiveEvents/BaseEventManager.h"

struct FirstTryTreasuresEventConfig : BaseEventConfig {};

/// Treasures for levels won at the first try.
class FirstTryTreasuresEventManager : public BaseEventManager<FirstTryTreasuresEventConfig> {
 public:
  bool CanAdvanceToNextTier() const { return false; }
  void ShowPopupImmediate() {}
};
