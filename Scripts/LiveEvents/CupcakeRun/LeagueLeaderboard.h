#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// One player of the Cupcake Run.
struct LeagueLeaderboardEntry {
  std::string Name;
  int Score = 0;
  int Rank = 0;  ///< from 1; equal scores may share it
  std::string UserId;
  int Level = 0;
  std::int64_t PremiumBakingPassExpirationTimeMs = 0;
  RECORD(Name, Score, Rank, UserId, Level, PremiumBakingPassExpirationTimeMs)
};

/// The players who run against each other, as the back end has listed them.
struct LeagueData {
  std::string PartitionId;
  std::vector<LeagueLeaderboardEntry> Leaderboard;
  RECORD(PartitionId, Leaderboard)

  /// Null when the signed-in player is not among them.
  const LeagueLeaderboardEntry* OwnEntry() const;
};
