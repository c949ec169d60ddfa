#pragma once

#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

/// One player of the Cupcake Run.
struct LeagueLeaderboardEntry : LeaderboardEntry {
  int Level = 0;
  std::int64_t PremiumBakingPassExpirationTimeMs = 0;
  RECORD_OF(LeaderboardEntry, Level, PremiumBakingPassExpirationTimeMs)
};

/// The players who are ranked together, as the back end lists them.
struct LeagueData {
  std::string PartitionId;
  std::vector<LeagueLeaderboardEntry> Leaderboard;
  RECORD(PartitionId, Leaderboard)

  /// Null if the signed-in player is not among them.
  const LeagueLeaderboardEntry* OwnEntry() const;
};
