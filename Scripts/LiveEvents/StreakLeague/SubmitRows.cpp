#include "Scripts/LiveEvents/StreakLeague/SubmitRows.h"

#include <algorithm>

#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

namespace SubmitRows {
namespace {

using Entry = CommonLeagueLeaderboardEntry;

/// Equal scores share a rank, and the potential row takes up none.
void Rank(Rows& rows, const std::string& potentialId) {
  int position = 0;
  bool isAfterPotential = false;
  const Entry* before = nullptr;
  for (Entry& row : rows) {
    ++position;
    row.Rank = before && before->Score == row.Score ? before->Rank : position - isAfterPotential;
    isAfterPotential = isAfterPotential || row.UserId == potentialId;
    before = &row;
  }
}

/// Keeps a few rows, with the player's among them.
void Shorten(Rows& rows, const std::string& userId) {
  constexpr std::ptrdiff_t Most = MAX_ENTRIES_IN_SUBMIT_LEADERBOARD;
  auto own = std::ranges::find(rows, userId, &Entry::UserId);
  std::ptrdiff_t tooMany = own - rows.begin() - (Most - 1);
  if (tooMany > 0) rows.erase(rows.begin(), rows.begin() + tooMany);
  if (std::ssize(rows) > Most) rows.erase(rows.begin() + Most, rows.end());
}

}  // namespace

std::string PotentialUserId(const std::string& userId) { return userId + "-potential"; }

int PotentialRank(const Rows& rows, const std::string& userId, int pendingScore) {
  auto own = std::ranges::find(rows, userId, &Entry::UserId);
  if (own == rows.end() || pendingScore <= 0) return 0;
  int potential = own->Score + pendingScore;
  auto isAhead = [=](const Entry& row) { return row.Score > potential; };
  return 1 + static_cast<int>(std::ranges::count_if(rows, isAhead));
}

Rows Make(const Rows& leaderboard, const std::string& userId, int pendingScore) {
  Rows rows = leaderboard;
  auto own = std::ranges::find(rows, userId, &Entry::UserId);
  if (own == rows.end() || pendingScore <= 0) return rows;
  std::ranges::stable_sort(rows, std::greater(), &Entry::Score);

  Entry potential = *std::ranges::find(rows, userId, &Entry::UserId);
  potential.UserId = PotentialUserId(userId);
  potential.Score += pendingScore;
  auto place =
      std::ranges::find_if(rows, [&](const Entry& row) { return row.Score <= potential.Score; });
  place = rows.insert(place, potential);
  Rank(rows, potential.UserId);
  rows.erase(place + 1, std::ranges::find(rows, userId, &Entry::UserId));
  Shorten(rows, userId);
  return rows;
}

}  // namespace SubmitRows
