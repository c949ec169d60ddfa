#pragma once

#include <string>
#include <vector>

#include "Engine/Data/Value.h"
#include "Scripts/App/Core/RewardMap.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

/// What the mail says that the back end sends at the end of a league. Its numbers may be of any
/// kind.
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
  int tier = 0, newTier = 0;    ///< in which it was played, and in which he plays next
  int partitionSize = 0;
};
