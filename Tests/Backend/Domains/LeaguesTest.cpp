#include "Engine/Content/ContentFiles.h"
#include "Engine/Core/Format.h"
#include "Engine/Time/Dates.h"
#include "Scripts/Social/Mail/InGameMessage.h"
#include "Tests/Backend/TestServer.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr const char* Rows = R"({
  "Bake-off": { "first": "2024-01-04", "every": "1w", "length": "4d", "turns": [
    { "name": "CollectionLeague", "family": "collectionLeagueEventConfig", "config": {
        "PartitionSize": 25, "UnlockLevelId": 44, "CollectionPoints": { "BLUE_PIECE": 1 },
        "QualificationRequirements": { "BLUE_PIECE": 50 },
        "Tiers": [{ "rankedRewards": ["FIRST", "LOST"] }, {}, { "rankedRewards": ["FIRST"] }] } }] },
  "Duel": { "first": "2024-02-01", "every": "year", "length": "4d", "turns": [
    { "name": "InfiniteStreak", "family": "infiniteStreakLeagueEventConfig",
      "config": { "PartitionSize": 2 } }] },
  "Cupcakes": { "first": "2024-01-02", "every": "1w", "length": "1w", "turns": [
    { "name": "CupcakeRun", "family": "leagueEventConfig", "config": {
        "RegularLevelPoints": 10, "ExtremeLevelPoints": 30, "ExtremeLevelOffset": 10,
        "UnlockLevelId": 200, "Rewards": ["FIRST"] } }] }
})";
constexpr const char* BakeOff = "CollectionLeague_2024-01-04";

class LeaguesTest : public ServerTest {
 protected:
  LeaguesTest() {
    ContentFiles::Add("test", {{"Data/Calendar.json", Rows},
                               {"Data/TurboStart.json", R"({"eventHash": "", "events": {},
                                  "bundles": [{"Id": "FIRST", "Reward": {"HARD_CURRENCY": 900}}]})"}});
    Go("2024-01-04T10:00");
  }
  static void Go(const char* date) { Clock::SetUtc(Dates::Parse(date).value()); }

  std::string Join(const std::string& user, const std::string& event = BakeOff) {
    return CallAs(user, "getEventPartitionId", {{"eventId", event}}).Data["partitionId"].ToText();
  }
  void Sync(const std::string& user, int score) {
    Value record;
    record["activeEvents"][BakeOff]["progress"]["BLUE_PIECE"] = score;
    SyncAs(user, record);
  }
  Value::List Leaderboard(const std::string& user, const std::string& event = BakeOff) {
    return CallAs(user, "GET_LEADERBOARD", {{"EVENT_ID", event}}).Data["Leaderboard"].Items();
  }
  /// "Ada 1: 50" for each row.
  std::vector<std::string> Ranks(const std::string& user, const std::string& event = BakeOff) {
    std::vector<std::string> ranks;
    for (const Value& row : Leaderboard(user, event))
      ranks.push_back(Format("{0} {1}: {2}", row["UserId"].ToText(), row["Rank"].ToInt(),
                             row["Score"].ToInt()));
    return ranks;
  }
  Value::List MailOf(const std::string& user) {
    return CallAs(user, "LIST_MESSAGES").Data["messages"].Items();
  }
  int TierOf(const std::string& user) {
    return CallAs(user, "turboStart").Data["leagueTier"].ToInt(-1);
  }
  static Value RowOf(const Value::List& rows, const std::string& user) {
    for (const Value& row : rows) {
      if (row["UserId"] == user) return row;
    }
    return {};
  }
};

TEST_F(LeaguesTest, PutRealPlayersOfATierTogetherAndNeighboursInTheOtherPlaces) {
  backend->Cloud().Village().MoveIn();
  backend->Tables().Run("INSERT INTO league_tiers VALUES ('Cleo', 2)");
  std::string partition = Join("Ada");
  EXPECT_EQ(Join("Bo"), partition);
  EXPECT_EQ(Join("Ada"), partition);
  EXPECT_NE(Join("Cleo"), partition);

  Value::List rows = Leaderboard("Bo");
  ASSERT_EQ(rows.size(), 25u);
  EXPECT_FALSE(RowOf(rows, "Ada").IsNone());
  EXPECT_TRUE(RowOf(rows, "Cleo").IsNone());
  for (const Value& row : rows) {
    if (row["UserId"] == "Ada" || row["UserId"] == "Bo") continue;
    EXPECT_GE(row["Score"].ToInt(), 50);  // neighbours have qualified too
    EXPECT_GE(row["Level"].ToInt(), 44);
    EXPECT_FALSE(row["Name"].ToText().empty());
  }
}

TEST_F(LeaguesTest, OpenAnotherPartitionWhenOneIsFull) {
  Go("2024-02-02");
  constexpr const char* Duel = "InfiniteStreak_2024-02-01";
  EXPECT_EQ(Join("Ada", Duel), Join("Bo", Duel));
  EXPECT_EQ(Join("Cleo", Duel), Join("Dot", Duel));
  EXPECT_NE(Join("Ada", Duel), Join("Dot", Duel));
}

/// Neighbours once scored at a quicker pace. Groups that began then keep their ranks.
TEST_F(LeaguesTest, KeepTheRanksOfGroupsThatBeganAtAnotherPace) {
  backend->Cloud().Village().MoveIn();
  Join("Ada");
  backend->Tables().Run("UPDATE partitions SET config = json_remove(config, '$.NeighbourPace')",
                        {});
  Go("2024-01-08");
  std::vector<std::string> ranks = Ranks("Ada");
  ranks.resize(3);
  EXPECT_THAT(ranks, ElementsAre("neighbour-76104 1: 775", "neighbour-77994 2: 484",
                                 "neighbour-78530 3: 427"));
}

TEST_F(LeaguesTest, ShowAPartitionOnlyToItsPlayers) {
  std::string partition = Join("Ada");
  EXPECT_THAT(Ranks("Bo"), IsEmpty());
  Go("2024-01-09");
  EXPECT_THAT(Ranks("Ada"), ElementsAre("Ada 1: 0"));
  EXPECT_EQ(CallAs("Bo", "getEventPartitionId", {{"eventId", BakeOff}}).Status,
            StatusCode::FailedPrecondition);
  EXPECT_EQ(CallAs("Bo", "GET_LEADERBOARD", {{"EVENT_ID", "Unknown_2024-01-04"}}).Status,
            StatusCode::NotFound);
  Value stranger =
      CallAs("Ada", "GET_LEADERBOARD", {{"EVENT_ID", BakeOff}, {"PARTITION_ID", partition + "0"}})
          .Data;
  EXPECT_THAT(stranger["Leaderboard"].Items(), IsEmpty());
}

/// Two running games share one file.
TEST_F(LeaguesTest, TakeTheScoresFromTheRecordsUntilTheEnd) {
  LocalBackend second(Files::Folder());
  Join("Ada");
  second.Cloud().Answer({"getEventPartitionId", {{"eventId", BakeOff}}},
                        second.Users().IssueToken("Bo"));
  Join("Cleo");
  Sync("Ada", 60);
  Sync("Bo", 75);
  Sync("Cleo", 60);
  EXPECT_THAT(Ranks("Ada"), ElementsAre("Bo 1: 75", "Ada 2: 60", "Cleo 2: 60"));
  SyncAs("Ada", {});  // the game has forgotten the event
  Go("2024-01-08");
  Sync("Ada", 200);
  EXPECT_THAT(Ranks("Ada"), ElementsAre("Bo 1: 75", "Ada 2: 60", "Cleo 2: 60"));
}

TEST_F(LeaguesTest, SendOneMailToEachPlayerAtTheEnd) {
  Join("Ada");
  Join("Bo");
  Sync("Ada", 51);
  Sync("Bo", 50);
  EXPECT_THAT(MailOf("Ada"), IsEmpty());
  Go("2024-01-08");
  for (int visit = 0; visit < 2; ++visit) {
    Value::List mail = MailOf("Ada");
    ASSERT_EQ(mail.size(), 1u);
    EXPECT_EQ(mail[0]["Type"], static_cast<int>(InGameMessageType::SinglePlayerLeagueEventReward));
    EXPECT_EQ(WriteJson(mail[0]["Payload"]),
              R"({"EventId":"CollectionLeague_2024-01-04",)"
              R"("PartitionId":"CollectionLeague_2024-01-04_1",)"
              R"("RewardMap":"{\"HARD_CURRENCY\":900}","PreviousTier":0,"NewTier":0,)"
              R"("PartitionSize":25,"CollectionPiece":"BLUE_PIECE"})");
    Reopen();
  }
  // Bo's prize is missing from the catalogue.
  EXPECT_EQ(MailOf("Bo").at(0)["Payload"]["RewardMap"], "{}");
  EXPECT_EQ(MailOf("Bo").size(), 1u);
}

TEST_F(LeaguesTest, EndLaterWhenTheyAreLengthened) {
  Join("Ada");
  Sync("Ada", 51);
  Value calendar = ParseJson(Rows);
  calendar["Bake-off"]["length"] = "6d";
  ContentFiles::Add("edited", {{"Data/Calendar.json", WriteJson(calendar)}});
  Go("2024-01-09");
  EXPECT_THAT(MailOf("Ada"), IsEmpty());
  Sync("Ada", 80);
  EXPECT_EQ(RowOf(Leaderboard("Ada"), "Ada")["Score"], 80);
  Go("2024-01-10");
  EXPECT_EQ(MailOf("Ada").size(), 1u);
}

TEST_F(LeaguesTest, MovePlayersUpAndDownByTheirRanks) {
  std::vector<std::string> users;
  for (int i = 0; i < 25; ++i) users.push_back(Format("user{0:00}", i));
  for (int i = 0; i < 25; ++i) {
    backend->Tables().Run("INSERT INTO league_tiers VALUES (?, 2)", {users[i]});
    Join(users[i]);
    Sync(users[i], 100 - i);
  }
  Go("2024-01-08");
  std::string tiers;
  for (const std::string& user : users) tiers += std::to_string(TierOf(user));
  EXPECT_EQ(tiers, "3333333322222222211111111");
  EXPECT_EQ(MailOf(users[0]).at(0)["Payload"]["NewTier"], 3);
}

/// The game enters players with their first win, and they qualify with the third.
TEST_F(LeaguesTest, RankOnlyPlayersWhoHaveQualifiedForTheStreakLeague) {
  Go("2024-02-02");
  constexpr const char* Duel = "InfiniteStreak_2024-02-01";
  for (const char* user : {"Ada", "Bo"}) {
    backend->Tables().Run("INSERT INTO league_tiers VALUES (?, 2)", {user});
    Value record;
    record["activeEvents"][Duel]["hasQualified"] = user == std::string("Ada");
    SyncAs(user, record);
    Join(user, Duel);
  }
  EXPECT_THAT(Ranks("Ada", Duel), ElementsAre("Ada 1: 0"));
  Go("2024-02-06");
  EXPECT_EQ(MailOf("Ada").size(), 1u);
  EXPECT_THAT(MailOf("Bo"), IsEmpty());
  EXPECT_EQ(TierOf("Bo"), 2);
  SyncAs("Bo", {});  // the game has forgotten the event
  EXPECT_THAT(Ranks("Ada", Duel), ElementsAre("Ada 1: 0"));
}

TEST_F(LeaguesTest, CountOnlyThePointsThatAWinOfTheCupcakeRunCanGive) {
  constexpr const char* Run = "CupcakeRun_2024-01-02";
  auto post = [&](int points) {
    return CallAs("Ada", "postLeaderboardScore", {{"eventId", Run}, {"score", points}}).Status;
  };
  for (int points : {0, 10, 30, 10}) EXPECT_EQ(post(points), StatusCode::Ok);
  for (int points : {-10, 20, 1000}) EXPECT_EQ(post(points), StatusCode::InvalidArgument);
  EXPECT_THAT(Ranks("Ada", Run), ElementsAre("Ada 1: 50"));
  Go("2024-01-09");
  EXPECT_EQ(post(10), StatusCode::FailedPrecondition);
  const Value payload = MailOf("Ada").at(0)["Payload"];
  EXPECT_EQ(payload["BundleId"], "FIRST");
  EXPECT_EQ(payload["Rank"], 1);
  EXPECT_TRUE(payload["NewTier"].IsNone());
  EXPECT_EQ(TierOf("Ada"), 0);
}

TEST_F(LeaguesTest, ShowTheTrophiesOfTheCupcakeRunToTheTeam) {
  backend->Users().LogIn("Ada");
  CallAs("Ada", "postLeaderboardScore", {{"eventId", "CupcakeRun_2024-01-02"}, {"score", 30}});
  Value team = CallAs("Ada", "teamCreate",
                      {{"name", "Rye Smiles"},
                       {"symbolId", "TEAM_BADGE_3"},
                       {"language", "en"},
                       {"requiresJoinApproval", false},
                       {"minLevel", 0}})
                   .Data;
  EXPECT_EQ(team["members"]["Ada"]["playerEventScore"], 30);
}

TEST_F(LeaguesTest, ClaimOnlyTheCallersMailAndEachOnce) {
  for (const char* user : {"Ada", "Bo"}) Join(user);
  Go("2024-01-08");
  const std::string own = MailOf("Ada")[0]["Id"].ToText();
  std::string ids = Format("[\"{0}\",\"{1}\",\"99\",\"\"]", own, MailOf("Bo")[0]["Id"].ToText());
  Value reply = CallAs("Ada", "claimMessages", {{"messageIds", ids}}).Data;
  EXPECT_THAT(reply["successIds"].Items(), ElementsAre(own));
  EXPECT_THAT(reply["messages"].Items(), IsEmpty());
  reply = CallAs("Ada", "claimMessages", {{"messageIds", ids}}).Data;
  EXPECT_THAT(reply["successIds"].Items(), IsEmpty());
  EXPECT_EQ(MailOf("Bo").size(), 1u);
}

// The neighbours' play.

TEST_F(LeaguesTest, LetNeighboursScoreNowAndThenAndNeverBackwards) {
  backend->Cloud().Village().MoveIn();
  Join("Ada");
  std::map<std::string, int> scores;
  int rises = 0, hours = 0;
  for (std::int64_t end = Clock::Utc() + 4 * DayMs; Clock::Utc() < end; ++hours) {
    for (const Value& row : Leaderboard("Ada")) {
      int& last = scores[row["UserId"].ToText()];
      ASSERT_GE(row["Score"].ToInt(), last);
      rises += row["Score"].ToInt() > last;
      last = row["Score"].ToInt();
    }
    Clock::SetUtc(Clock::Utc() + HourMs);
  }
  EXPECT_GT(rises, 100);
  EXPECT_LT(rises, 24 * hours / 8);  // they score in bursts
}

/// In the lowest tier, three won levels a day come near the first eight, who rise, and five near
/// the first three. A player who stops falls behind.
TEST_F(LeaguesTest, LetWhoWinsThreeLevelsADayComeNearToRising) {
  backend->Cloud().Village().MoveIn();
  constexpr int PointsOfAWin = 10, Leagues = 12;
  double thirdPerDay = 0, eighthPerDay = 0;
  int overtaken = 0;
  for (int league = 0; league < Leagues; ++league) {
    std::int64_t start = Dates::Parse("2024-01-04").value() + league * 7 * DayMs;
    std::string event = "CollectionLeague_" + Dates::DayOf(start);
    std::string user = Format("user{0}", league);
    Clock::SetUtc(start + 8 * HourMs);
    Join(user, event);
    Clock::SetUtc(start + 2 * DayMs);
    int thirdAtHalf = Leaderboard(user, event)[2]["Score"].ToInt();
    Clock::SetUtc(start + 4 * DayMs);
    Value::List final = Leaderboard(user, event);
    auto winsPerDay = [&](int row) {
      return (final[row]["Score"].ToInt() - 50) / (4.0 * PointsOfAWin * Leagues);
    };
    thirdPerDay += winsPerDay(2);
    eighthPerDay += winsPerDay(7);
    overtaken += final[5]["Score"].ToInt() > thirdAtHalf;
  }
  EXPECT_NEAR(thirdPerDay, 5, 1.5);
  EXPECT_NEAR(eighthPerDay, 3, 1);
  EXPECT_GT(overtaken, Leagues / 2);
}

TEST_F(LeaguesTest, FillTheCupcakeRunWithNeighboursWhoHaveWonAllLevels) {
  backend->Cloud().Village().MoveIn();
  constexpr const char* Run = "CupcakeRun_2024-01-02";
  Join("Ada", Run);
  Value::List rows = Leaderboard("Ada", Run);
  ASSERT_EQ(rows.size(), 25u);
  for (const Value& row : rows) EXPECT_EQ(row["Score"].ToInt() % 10, 0);
  EXPECT_EQ(rows[0]["Level"], 200);
}

TEST_F(LeaguesTest, StillTellWhoComesBackAfterAYear) {
  backend->Cloud().Village().MoveIn();
  Join("Ada");
  Sync("Ada", 5000);
  Go("2025-01-06");
  EXPECT_EQ(TierOf("Ada"), 1);
  EXPECT_EQ(MailOf("Ada").size(), 1u);
  EXPECT_EQ(Leaderboard("Ada").at(0)["UserId"], "Ada");
}

}  // namespace
