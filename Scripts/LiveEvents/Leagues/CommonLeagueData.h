#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "Engine/Data/Fields.h"

/// One row of any leaderboard.
struct LeaderboardEntry {
  std::string Name;
  int Score = 0;
  int Rank = 0;  ///< from 1; equal scores may share one
  std::string UserId;

  bool operator==(const LeaderboardEntry&) const = default;

  RECORD(Name, Score, Rank, UserId)
};

/// One player of a league.
struct CommonLeagueLeaderboardEntry : LeaderboardEntry {
  int Level = 0;
  int PlayerIcon = 0;
  std::string PlayerIconId, FacebookId;
  std::int64_t PremiumBakingPassExpirationTimeMs = 0;

  RECORD_OF(LeaderboardEntry, Level, PlayerIcon, PlayerIconId, FacebookId,
            PremiumBakingPassExpirationTimeMs)
};

/// The players against whom the player is ranked, the best first.
struct CommonLeagueData {
  std::string PartitionId;
  std::vector<CommonLeagueLeaderboardEntry> Leaderboard;

  RECORD(PartitionId, Leaderboard)
};
