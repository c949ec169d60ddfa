#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

struct LeagueTierConfig {
  std::vector<std::string> RankedRewards;  ///< the bundles for the first ranks
  RECORD(ABundle(RankedRewards).Old("rankedRewards"))
};

/// What the events of both leagues with tiers say.
struct CommonLeagueEventConfig : BaseEventConfig {
  int PartitionSize = 0;            ///< players who are ranked together
  std::string QualificationReward;  ///< a bundle
  std::vector<LeagueTierConfig> Tiers;

  RECORD_OF(BaseEventConfig, PartitionSize, ABundle(QualificationReward), Tiers)
};
