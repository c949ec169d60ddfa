#include "Scripts/LiveEvents/StreakLeague/SubmitRows.h"

#include <gmock/gmock.h>

#include "Engine/Core/Format.h"
#include "Scripts/LiveEvents/Leagues/CommonLeagueData.h"

namespace {

using testing::ElementsAre;

/// Rows with these scores, the best first. "me" is the one at `place`.
SubmitRows::Rows Leaderboard(std::initializer_list<int> scores, int place) {
  SubmitRows::Rows rows;
  for (int score : scores) {
    CommonLeagueLeaderboardEntry row;
    row.Rank = static_cast<int>(rows.size()) + 1;
    row.UserId = row.Rank == place ? "me" : Format("player{0}", row.Rank);
    row.Score = score;
    rows.push_back(row);
  }
  return rows;
}

std::vector<std::string> Texts(const SubmitRows::Rows& rows) {
  std::vector<std::string> texts;
  for (const auto& row : rows)
    texts.push_back(Format("{0} {1} {2}", row.Rank, row.UserId, row.Score));
  return texts;
}

TEST(SubmitRowsTest, ShowOnlyWhoStaysAheadAndThePlayerTwice) {
  auto tenth = Leaderboard({100, 90, 80, 70, 60, 50, 40, 30, 20, 10}, 10);
  EXPECT_THAT(
      Texts(SubmitRows::Make(tenth, "me", 45)),
      ElementsAre("3 player3 80", "4 player4 70", "5 player5 60", "6 me-potential 55", "10 me 10"));
  auto second = Leaderboard({100, 90, 80, 70, 60, 50}, 2);
  EXPECT_THAT(
      Texts(SubmitRows::Make(second, "me", 30)),
      ElementsAre("1 me-potential 120", "2 me 90", "3 player3 80", "4 player4 70", "5 player5 60"));
}

TEST(SubmitRowsTest, ChangeNothingWithoutBeansOrARowOfThePlayer) {
  auto rows = Leaderboard({30, 20, 10}, 2);
  EXPECT_EQ(SubmitRows::Make(rows, "me", 0).size(), 3u);
  EXPECT_EQ(SubmitRows::Make(rows, "stranger", 50).size(), 3u);
  EXPECT_EQ(SubmitRows::PotentialRank(rows, "stranger", 50), 0);
}

TEST(SubmitRowsTest, ThePotentialRankCountsWhoStaysAhead) {
  auto rows = Leaderboard({30, 20, 10}, 3);
  EXPECT_EQ(SubmitRows::PotentialRank(rows, "me", 5), 3);
  EXPECT_EQ(SubmitRows::PotentialRank(rows, "me", 10), 2);  // shared
  EXPECT_EQ(SubmitRows::PotentialRank(rows, "me", 100), 1);
}

}  // namespace
