#pragma once

#include <vector>

#include "Scripts/App/Core/ContentKinds.h"
#include "Scripts/LiveEvents/Framework/BaseEventConfig.h"

/// One Cupcake Run: which levels are replayed, and what they are worth.
struct LeagueEventConfig : BaseEventConfig {
  int RandomLevelSeed = 0;
  int ExtremeLevelOffset = 0;            ///< 5 makes every fifth level an extreme one
  int StartLevelId = 0, EndLevelId = 0;  ///< these levels and all between them
  int RegularLevelPoints = 0, ExtremeLevelPoints = 0;
  std::string LevelRewardBundleId;   ///< may be empty
  std::vector<std::string> Rewards;  ///< bundles, from the first rank on
  RECORD_OF(BaseEventConfig, RandomLevelSeed, ExtremeLevelOffset, StartLevelId, EndLevelId,
            RegularLevelPoints, ExtremeLevelPoints, ABundle(LevelRewardBundleId), ABundle(Rewards))

  /// The levels of the player's current round, in playing order.
  std::vector<int> ShuffleLevels() const;
};
