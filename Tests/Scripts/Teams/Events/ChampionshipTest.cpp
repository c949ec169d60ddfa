// The championship of all teams: its board, which outlasts it, and the prizes and trucks of its
// ranks.

#include <gmock/gmock.h>

#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Teams/Events/TeamGlobalLeaderboardEventManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

using testing::ElementsAre;

class ChampionshipTest : public TeamTest {
 protected:
  void SetUp() override {
    TeamTest::SetUp();
    Backend().Functions().Replace("GET_LEADERBOARD", [this](const ValueMap& sent) {
      asked.push_back(sent.Find("EVENT_ID")->ToText());
      auto row = [](const char* team, int rank) {
        return ValueMap{{"userId", team}, {"rank", rank}};
      };
      return FunctionReply{StatusCode::Ok,
                           ValueMap{{"leaderboard", Value::List{row("B", 2), row("A", 1)}}}};
    });
  }
  static TeamGlobalLeaderboardEventManager& Championship() {
    return *PlayerEventManager::Get<TeamGlobalLeaderboardEventManager>();
  }
  static ValueMap Run(const std::string& id, std::int64_t end) {
    auto reward = [](int threshold, const char* bundle) {
      return ValueMap{{"Threshold", threshold}, {"BundleId", bundle}};
    };
    return {{"Id", id},
            {"StartTimeUtc", Now() - Hour},
            {"EndTimeUtc", end},
            {"RewardBundles",
             Value::List{reward(10, "CHAMPIONSHIP_PRIZE_10"), reward(1, "CHAMPIONSHIP_PRIZE_1")}}};
  }
  static void Announce(const ValueMap& run) {
    Championship().SetEventConfigs({{"globalTeamEventConfig", Value::List{run}}}, {});
  }

  std::vector<std::string> asked;
};

TEST_F(ChampionshipTest, KeepsItsBoardWhenItIsOver) {
  Announce(Run("Spring", Now() + Hour));
  game.Step(2);
  ASSERT_TRUE(Championship().GlobalData);
  EXPECT_EQ(Championship().GlobalData->Leaderboard.front().UserId, "A");
  EXPECT_EQ(Championship().GetRewardsForRank(2), Championship().GetRewardsForRank(10));
  EXPECT_NE(Championship().GetRewardsForRank(1), Championship().GetRewardsForRank(2));
  EXPECT_TRUE(Championship().GetRewardsForRank(11).empty());
  Pass(2 * Hour);
  EXPECT_FALSE(Championship().IsEventActive());
  asked.clear();
  Championship().GetLeaderboard();
  game.Step(2);
  EXPECT_THAT(asked, ElementsAre("Spring"));
}

TEST_F(ChampionshipTest, BeginsAndEndsSilentlyWithoutTheNetwork) {
  GoOffline();
  Announce(Run("Spring", Now() + Hour));
  Pass(2 * Hour);
  EXPECT_FALSE(Championship().IsEventActive());
  EXPECT_FALSE(IsOpen<MessagePopupController>());
  Championship().GetLeaderboard();
  EXPECT_TRUE(IsOpen<MessagePopupController>()) << "the player has asked for the board";
}

TEST_F(ChampionshipTest, HasNoBoardBeforeTheFirstOne) {
  static int updates = 0;
  Events::AddListener(+[](const GlobalTeamDataUpdated&) { ++updates; });
  Championship().GetLeaderboard();
  EXPECT_FALSE(Championship().GlobalData);
  EXPECT_EQ(updates, 1);
  EXPECT_TRUE(asked.empty());
}

TEST_F(ChampionshipTest, PaintsTrucksByTheirRank) {
  struct Case {
    int rank;
    bool isOwn;
    int color;
    const char *team, *body, *cone;
  } cases[] = {
      {1, false, -1, "", "Guild_Truck_Championship_Gold_Body",
       "Guild_Truck_Championship_Gold_Cone"},
      {10, false, 2, "", "Guild_Truck_Championship_Green_Body",
       "Guild_Truck_Championship_Green_Cone"},
      {100, true, -1, "", "Guild_Truck_Championship_Blue_Body",
       "Guild_Truck_Championship_Blue_Cone"},
      {250, true, -1, "", "Guild_Truck_Yellow_Body", "Guild_Truck_Cone"},
      {0, false, 3, "", "Guild_Truck_Red_Body", "Guild_Truck_Cone"},  // uses up Blue's turn
      {101, false, -1, "", "Guild_Truck_Green_Body", "Guild_Truck_Cone"},
      {101, false, -1, "Rye", "Guild_Truck_Red_Body", "Guild_Truck_Cone"},
      {101, false, -1, "", "Guild_Truck_Red_Body", "Guild_Truck_Cone"},
  };
  Championship().FreeTruckColorMapping["Rye"] = "Red";
  for (const Case& each : cases) {
    TruckParts truck =
        Championship().GetAnimatedTruckPartsForRank(each.rank, each.isOwn, each.color, each.team);
    EXPECT_EQ(truck.Body, each.body);
    EXPECT_EQ(truck.Cone, each.cone);
  }
}

}  // namespace
