#pragma once

#include <string>
#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/Teams/Events/TeamEventData.h"

using GlobalTeamData = TeamLeaderboardData;
/// One team on the championship's board.
using GlobalEventLeaderboardEntry = TeamLeaderboardEntry;

/// The championship's board.
struct GlobalLeaderboardEventData {
  std::vector<GlobalEventLeaderboardEntry> Leaderboard;  ///< the best first

  RECORD(Leaderboard)
};

struct GlobalLeaderboardConfig : BaseEventConfig {
  struct ChampionshipReward {
    int Threshold = 0;  ///< the last rank that wins it
    std::string BundleId;

    RECORD(Threshold, ABundle(BundleId))
  };

  std::vector<ChampionshipReward> RewardBundles;

  RECORD_OF(BaseEventConfig, RewardBundles)
};
