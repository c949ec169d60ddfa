#pragma once

#include <string>
#include <vector>

struct CommonLeagueLeaderboardEntry;

/// What handing in the beans would do to the player's place.
namespace SubmitRows {

using Rows = std::vector<CommonLeagueLeaderboardEntry>;

constexpr int MAX_ENTRIES_IN_SUBMIT_LEADERBOARD = 5;

/// The id of the row that stands where the player would be.
std::string PotentialUserId(const std::string& userId);
/// 0 when there is nothing to hand in, or no row of the player's.
int PotentialRank(const Rows& rows, const std::string& userId, int pendingScore);
/// The player's row with the potential one above it, and a few that stay above both. Those that he
/// would overtake are left out.
Rows Make(const Rows& leaderboard, const std::string& userId, int pendingScore);

}  // namespace SubmitRows
