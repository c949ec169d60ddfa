#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

/// The mail that the back end sends at the end of a league. Its numbers may be texts.
struct LeagueReward {
  RewardMap rewards;
  std::string eventId, partitionId, collectionPiece;
  Value newTier, previousTier, partitionSize;
};

/// How a league has ended, with its final list.
struct LeagueResult {
  std::vector<CommonLeagueLeaderboardEntry> entries;
  std::string eventId, partitionId;
  std::string collectionPiece;  ///< a content id
  int rank = 0;                 ///< the player's; 0 without a row
  int tier = 0, newTier = 0;    ///< the league's, and the player's next one
  int partitionSize = 0;
};
