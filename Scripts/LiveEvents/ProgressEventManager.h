#pragma once

#include "Scripts/LiveEvents/Framework/BaseEventManager.h"

struct ProgressEventConfig : BaseEventConfig {};

/// Rewards for a number of won levels.
class ProgressEventManager : public BaseEventManager<ProgressEventConfig> {
 public:
  ProgressEventManager();

  void InitEventPopup() {}
};
