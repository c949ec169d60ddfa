#include "Engine/Data/Json.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Store/SubscriptionsManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class PlayerSyncTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Backend().Functions().Called.Add([sent = sent](const FunctionCall& call) {
      if (call.Name == "dataSync")
        sent->push_back(ParseJson(call.Data.Find("PLAYER_DATA")->ToText()));
    });
  }
  static std::string SavePath() { return "Player/" + UserId(); }

  std::shared_ptr<Value::List> sent = std::make_shared<Value::List>();
};

TEST_F(PlayerSyncTest, TheFirstStartSavesAFreshRecordAndFillsItIn) {
  EXPECT_EQ(PlayerSaveFile::Read(UserId()).value().inventory.at("HARD_CURRENCY"), 1000);
  EXPECT_EQ(ThePlayer().CurrentLives(), 5);
  EXPECT_EQ(PlayerRecord().DaysSinceInstall(), 0);
  EXPECT_THAT(PlayerRecord().playerIcon, testing::AllOf(testing::Ge(0), testing::Lt(8)));
  EXPECT_THAT(PlayerRecord().playerIconId.value_or(""), testing::StartsWith("USER_PROFILE_"));
}

TEST_F(PlayerSyncTest, SavesWhatHasChangedAtTheEndOfTheFrameAndOnlyThen) {
  const std::function<void()> changes[] = {
      [] { ThePlayer().ModifyItemBalance("HARD_CURRENCY", 5); },
      [] { ThePlayer().ConsumeRegularLife(); },
      [] { ThePlayer().ActivateUnlimitedLives(TimeSpan::Hours(1)); },
      [] { PlayerRecord().activeEvents["Race"].badges = 3; },
  };
  for (const auto& change : changes) {
    change();
    game.Step();
    EXPECT_TRUE(PlayerSaveFile::Read(UserId()) == PlayerRecord());
  }
  Files::Remove(SavePath());
  game.Step(5);
  EXPECT_FALSE(Files::Exists(SavePath()));
}

TEST_F(PlayerSyncTest, StartsAgainOfflineFromWhatIsOnTheDevice) {
  PlayerRecord().maxLevelId = 7;
  Economy().LoadEconomyData({});
  Backend().SetOffline(true);
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_TRUE(GameManager::Instance()->IsOffline());
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 7);
  EXPECT_TRUE(Economy().BundleExists("REFILL_LIVES_BUNDLE"));
}

TEST_F(PlayerSyncTest, AFailingBackEndStopsALoadOnlyWithoutASaveFile) {
  PlayerRecord().maxLevelId = 7;
  ThePlayer().SavePlayerData();
  Backend().Functions().Refuse("dataSync", StatusCode::Internal);
  Backend().Functions().Refuse("GET_PLAYER_DATA", StatusCode::Internal);
  EXPECT_TRUE(Load());
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 7);

  Files::Remove(SavePath());
  EXPECT_FALSE(Load());
  GoOffline();
  EXPECT_FALSE(Load());
  EXPECT_FALSE(Sync());
  ThePlayer().SavePlayerData();
  EXPECT_FALSE(Files::Exists(SavePath()));
}

TEST_F(PlayerSyncTest, SetsUnreadableSavesAsideAndTakesTheBackEndsRecord) {
  PlayerRecord().maxLevelId = 7;
  ASSERT_TRUE(Sync());
  for (const char* damaged : {"first", "second"}) {
    Files::Write(SavePath(), damaged);
    EXPECT_TRUE(Load());
  }
  EXPECT_EQ(PlayerSaveFile::Read(UserId())->maxLevelId, 7);
  EXPECT_EQ(Files::Read(SavePath() + ".unreadable"), "first");
  EXPECT_EQ(Files::Read(SavePath() + ".unreadable2"), "second");
}

TEST_F(PlayerSyncTest, AReplyReplacesTheRecordWhole) {
  PlayerRecord().playerName = "Willow";
  AnswerSyncWith(
      ParseJson(R"({"maxLevelId": 9, "activeSubscriptionProduct": "sub", "equippedItems": [
      {"itemId": "R1_Well", "itemIndex": 2}, {"itemId": "", "itemIndex": 1}, {"itemId": "Diz"}]})"));
  Heard<PlayerDataLoadedEvent> loaded;
  EXPECT_TRUE(Sync());
  EXPECT_EQ(PlayerRecord().playerName, "");
  EXPECT_EQ(PlayerRecord().equippedItems, (Items{{"R1_Well", 2}}));
  EXPECT_EQ(PlayerSaveFile::Read(UserId())->maxLevelId, 9);
  EXPECT_TRUE(SubscriptionsManager::Instance().IsSubscriptionActive);
  EXPECT_EQ(loaded.Count(), 1u);
}

/// A back end may keep only what it knows of a record.
TEST_F(PlayerSyncTest, WhatTheGameAloneNotesStaysWithTheRecordThoughNoReplyTellsOfIt) {
  struct Case {
    const char* changed;
    int by;
    bool isKept;
  };
  const Case cases[] = {
      {"playerRank", 1, true},
      {"maxLevelId", 1, false},              // the record of another device
      {"lastMaxSpendUpdateTime", 1, false},  // another device's too: it lacks what was bought here
      {"InstallTime", 1, false},             // the account was deleted there
      {"lastMaxSpendUpdateTime", 0, true},   // left out
  };
  for (auto [changed, by, isKept] : cases) {
    SCOPED_TRACE(changed);
    Backend().Functions().Replace("dataSync", [=](const ValueMap& data) {
      Value record = ParseJson(data.Find("PLAYER_DATA")->ToText());
      record.Entries().Remove("Ledger");
      record["activeEvents"]["over"].Entries().Remove("unneededSinceMs");
      record[changed] = by == 0 ? 0 : record[changed].ToLong() + by;
      return FunctionReply{StatusCode::Ok, record};
    });
    PlayerRecord().activeEvents["over"].unneededSinceMs = 5;
    ThePlayer().PayOnce("mail", {"1"}, nullptr);
    ASSERT_TRUE(Sync());
    EXPECT_EQ(ThePlayer().WasPaid("mail", "1"), isKept);
    EXPECT_EQ(PlayerRecord().activeEvents["over"].unneededSinceMs, isKept ? 5 : 0);
  }
}

/// Otherwise, somebody who has just paid would count as a lapsed payer.
TEST_F(PlayerSyncTest, TimesThatAReplyLeavesOutStay) {
  for (bool hasLedger : {true, false}) {
    SCOPED_TRACE(hasLedger);
    Backend().Functions().Replace("dataSync", [=](const ValueMap& data) {
      Value record = ParseJson(data.Find("PLAYER_DATA")->ToText());
      for (const char* time : {"InstallTime", "lastMaxSpendUpdateTime"})
        record.Entries().Remove(time);
      if (!hasLedger) record.Entries().Remove("Ledger");
      return FunctionReply{StatusCode::Ok, record};
    });
    PlayerRecord().InstallTime = 7;
    PlayerRecord().lastMaxSpendUpdateTime = 8;
    ASSERT_TRUE(Sync());
    EXPECT_EQ(PlayerRecord().InstallTime, 7);
    EXPECT_EQ(PlayerRecord().lastMaxSpendUpdateTime, 8);
  }
}

TEST_F(PlayerSyncTest, AReplyWithoutAUsableRecordLeavesThePlayers) {
  PlayerRecord().maxLevelId = 7;
  const char* twiceTheSameKey = R"({"RegionContentVariant": {"1": "a", "01": "b"}})";
  for (auto [reply, isSuccess] : {std::pair{"null", true}, {twiceTheSameKey, false}}) {
    AnswerSyncWith(ParseJson(reply));
    Heard<DataSyncCompleteEvent> complete;
    EXPECT_EQ(Sync(), isSuccess) << reply;
    EXPECT_EQ(complete.events.at(0).Success, isSuccess);
    EXPECT_EQ(PlayerRecord().maxLevelId, 7);
  }
}

TEST_F(PlayerSyncTest, KeepsWhatHappensWhileASyncIsUnderWay) {
  PlayerRecord().inventory = {{"HARD_CURRENCY", 100}, {"ROW_BREAKER", 1}, {"X_BREAKER", 1}};
  AnswerSyncWith(ParseJson(R"({"playerRank": 3, "maxLevelId": 0,
      "inventory": {"HARD_CURRENCY": 100, "ROW_BREAKER": 1, "X_BREAKER": 4, "FREE_REFILL": 1}})"));
  ThePlayer().DataSync();
  PlayerRecord().maxLevelId = 1;
  ThePlayer().ApplyRewardFromMap({{"HARD_CURRENCY", 25}, {"ENERGY", 1}});
  Economy().ConsumeItem("ROW_BREAKER", 1);
  ASSERT_TRUE(game.StepUntilHeard<DataSyncCompleteEvent>());
  EXPECT_EQ(PlayerRecord().maxLevelId, 1);
  EXPECT_EQ(PlayerRecord().playerRank, 3);
  EXPECT_EQ(PlayerRecord().inventory,
            (Items{{"HARD_CURRENCY", 125}, {"ENERGY", 1}, {"X_BREAKER", 4}, {"FREE_REFILL", 1}}));
}

TEST_F(PlayerSyncTest, OneSyncFollowsThoseAskedForWhileAnotherRan) {
  Backend().SetDelay(0.5);
  ThePlayer().DataSync();
  int answers = 0;
  for (int level : {1, 2}) {
    PlayerRecord().maxLevelId = level;
    ThePlayer().DataSync([&](bool success) { answers += success; });
  }
  EXPECT_EQ(answers, 2);
  game.StepSeconds(5);
  ASSERT_EQ(sent->size(), 2u);
  EXPECT_EQ(sent->back()["maxLevelId"], Value(2));

  // What has changed may be sent as soon as the first sync ends. Then nothing is left to follow.
  ThePlayer().DataSync([](bool) { ThePlayer().SendChanges(); });
  ++PlayerRecord().maxLevelId;
  ThePlayer().DataSync();
  game.StepSeconds(5);
  EXPECT_EQ(sent->size(), 4u);
}

TEST_F(PlayerSyncTest, ALateReplyNeverReachesAnotherRecord) {
  PlayerData other;
  other.playerName = "Other";
  PlayerSaveFile::Write("other", other);
  const std::function<void()> changes[] = {
      [] { ThePlayer().ParsePlayerDataReturn({{"playerName", "Other"}}); },
      [] { ThePlayer().Init("other", {}); },
  };
  for (const auto& change : changes) {
    PlayerRecord().playerName = "Other";
    AnswerSyncWith(ParseJson(R"({"playerName": "Old"})"));
    EXPECT_FALSE(Await([&](auto done) {
      ThePlayer().DataSync(done);
      game.StepUntil([&] { return !sent->empty(); });
      Backend().Functions().Replace("dataSync", {});
      change();
    }));
    game.StepSeconds(3);
    EXPECT_EQ(PlayerRecord().playerName, "Other");
    sent->clear();
  }
}

TEST_F(PlayerSyncTest, ARecordIsNeverSentInAnotherUsersName) {
  PlayerSaveFile::Write("other", {});
  ASSERT_TRUE(Load("other"));
  EXPECT_FALSE(Sync());
  EXPECT_THAT(*sent, testing::IsEmpty());
}

TEST_F(PlayerSyncTest, OnlyPlayersWhoHaveNotSeenTheMapGetAVariantOfIt) {
  SetRemote("regionUIExperiment", R"({"1": "Winter"})");
  for (auto [tutorial, getsVariant] : {std::pair{"FTUE_Map_Intro_B", false}, {"Other", true}}) {
    PlayerRecord().completedFtues = {tutorial};
    PlayerRecord().RegionContentVariant.reset();
    ThePlayer().SavePlayerData();
    ASSERT_TRUE(Load());
    EXPECT_EQ(PlayerRecord().RegionContentVariant.has_value(), getsVariant) << tutorial;
  }
}

}  // namespace
