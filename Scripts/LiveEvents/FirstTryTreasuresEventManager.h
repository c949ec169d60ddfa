#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct FirstTryTreasuresEventConfig : BaseEventConfig {};

/// Treasures for levels won at the first try.
class FirstTryTreasuresEventManager : public BaseEventManager<FirstTryTreasuresEventConfig> {
 public:
  FirstTryTreasuresEventManager();

  bool CanAdvanceToNextTier() const { return false; }
  void ShowPopupImmediate() {}
};
