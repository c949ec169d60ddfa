#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct LeagueTierConfig {
  std::vector<std::string> RankedRewards;  ///< the bundles for the first ranks
  RECORD(ABundle(RankedRewards).Old("rankedRewards"))
};

/// The configuration that both leagues with tiers share.
struct CommonLeagueEventConfig : BaseEventConfig {
  int PartitionSize = 0;            ///< players who are ranked together
  std::string QualificationReward;  ///< a bundle
  std::vector<LeagueTierConfig> Tiers;

  RECORD_OF(BaseEventConfig, PartitionSize, ABundle(QualificationReward), Tiers)
};
