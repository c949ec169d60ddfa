#pragma once

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/App/Core/Events.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

/// One chest.
struct FirstTryTreasuresTier {
  int MedalsCount = 0;
  std::string RewardBundleId;
  RECORD(MedalsCount, ABundle(RewardBundleId))
};

struct FirstTryTreasuresEventConfig : BaseEventConfig {
  int RepeatsCount = 0;  ///< of the last chest; below 0 for endless
  std::vector<FirstTryTreasuresTier> Tiers;
  RECORD_OF(BaseEventConfig, RepeatsCount, Tiers)
};

/// The popup shows how medals are lost. Times are in seconds; `Max` is how many a chest needs.
struct FirstTryTreasuresEventAnimateResetProgress : GameEvent {
  float Delay = 0, Duration = 0, Max = 0;
};
