#pragma once

#include <string>
#include <vector>

struct CommonLeagueLeaderboardEntry;

/// Shows how handing in the beans would change the player's rank.
namespace SubmitRows {

using Rows = std::vector<CommonLeagueLeaderboardEntry>;

constexpr int MAX_ENTRIES_IN_SUBMIT_LEADERBOARD = 5;

/// The id of the row at the player's possible rank.
std::string PotentialUserId(const std::string& userId);
/// 0 if there is nothing to hand in, or if the player has no row.
int PotentialRank(const Rows& rows, const std::string& userId, int pendingScore);
/// The player's row, the potential one above it, and a few others. Rows that the player would
/// overtake are left out.
Rows Make(const Rows& leaderboard, const std::string& userId, int pendingScore);

}  // namespace SubmitRows
