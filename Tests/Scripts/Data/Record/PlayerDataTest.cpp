#include "Scripts/Data/Record/PlayerData.h"

#include <gmock/gmock.h>

#include "Engine/Content/Asset.h"
#include "Engine/Core/Format.h"
#include "Engine/Data/Json.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Client/DataConverter.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/Services/Remote/ExperimentManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using PlayerKeyValue::Key;

Value Saved(const PlayerData& player) { return ParseBinaryJson(WriteBinaryJson(ToValue(player))); }

// Players keep files in this form, and the back end reads it.
TEST(PlayerDataTest, SavesEveryMemberOfAFreshRecord) {
  EXPECT_EQ(
      WriteJson(Saved({})),
      R"({"playerName":"","playerRank":-1,"playerIcon":-1,"playerIconId":null,"maxSpend":0,)"
      R"("InstallTime":0,"FacebookId":null,"AppleId":null,"lastMaxSpendUpdateTime":0,)"
      R"("playerLanguage":null,"maxLives":5,"bonusMaxLives":0,"currentLives":5,"boosterLives":0,)"
      R"("nextLifeMs":0,"unlimitedLivesMs":0,"unlimitedBoostersMs":{},"maxLevelId":0,)"
      R"("maxRegionId":0,"completedQuests":[],"completedFtues":[],"CurrentLevelAttempts":0,)"
      R"("inventory":{},"equippedItems":{},"oneTimeBundles":[],"activeEvents":{},)"
      R"("CakeDecoratorData":{"DessertIndex":0,"Choices":{},"Currency":0,"EpisodeIndex":0,)"
      R"("LastFinishedEpisodeIndex":0,"LayerIndex":0,"PrizeAvailability":false,)"
      R"("UnlockTimetamps":{},"Ftue1Completed":false,"ReminderPopupShowed":false,)"
      R"("OldChoicesAddedToInventory":false},"PremiumBakingPassExpirationTimeMs":0,)"
      R"("LevelsCompletedForSeasonPassLevel":0,"ActiveSales":{},"PurchasedStarterBundles":[],)"
      R"("PuzzleSaleCampaignIds":[],"timeOfLastLapsedPayerSale":0,)"
      R"("timeOfLapsedPayerSalePurchase":0,"lapsedPayerSaleVariant":false,)"
      R"("lapsedPayerLockedOfferUnlockedIndex":0,"activeSubscriptionProduct":"",)"
      R"("LastTeamLivesRequestsSent":0,"NextTeamResurfacingTime":0,"PlayerInviteCode":null,)"
      R"("TeamInviteeCode":null,"AutoJoinTeamAttempted":false,)"
      R"("CrmTextPopupWasPopupShownOnce":false,"CrmRewardNotClaimed":false,)"
      R"("EnergyEconomyVariant":null,"RegionContentVariant":null,)"
      R"("Ledger":{"Paid":{},"Owed":{},"Offers":{},"GrantedOffers":{},"Number":0,"Device":""}})");
}

TEST(PlayerDataTest, SavesWholeNumbersAsWideAsTheyAreDeclared) {
  PlayerData player;
  player.inventory["ENERGY"] = 2;
  player.unlimitedBoostersMs["X"] = 3;
  player.activeEvents["hot"] = {.nextEventLifeMs = 4, .unlockTimetamps = {{1, 5}}};
  Value saved = Saved(player);
  using Kind = Value::Kind;
  EXPECT_EQ(saved["inventory"]["ENERGY"].GetKind(), Kind::Int);
  EXPECT_EQ(saved["InstallTime"].GetKind(), Kind::Long);
  EXPECT_EQ(saved["unlimitedBoostersMs"]["X"].GetKind(), Kind::Long);
  EXPECT_EQ(saved["activeEvents"]["hot"]["maxEventLevel"].GetKind(), Kind::Int);
  EXPECT_EQ(saved["activeEvents"]["hot"]["unlockTimetamps"]["1"].GetKind(), Kind::Long);
}

TEST(PlayerDataTest, ReadsBackWhatItSavesAndWhatOlderVersionsSaved) {
  Value old = ParseJson(R"({"PlayerInventory": {"HARD_CURRENCY": 250}, "playerIconId": "cat",
    "AppliedOneTimeBundles": ["starter"], "RegionContentVariant": {"3": "B"},
    "activeEvents": {"hot": {"claimedPaidPrizes": {"2": true}}},
    "ActiveSales": {"may": {"SelectedSaleBundles": ["a"]}}})");
  const Value saved = Saved(ToRecord<PlayerData>(old));
  EXPECT_EQ(WriteJson(saved["inventory"]), R"({"HARD_CURRENCY":250})");
  EXPECT_EQ(WriteJson(saved["oneTimeBundles"]), R"(["starter"])");
  EXPECT_TRUE(saved["PlayerInventory"].IsNone() && saved["AppliedOneTimeBundles"].IsNone());
  EXPECT_EQ(saved["activeEvents"]["hot"]["claimedPaidPrizes"]["2"], Value(true));
  EXPECT_EQ(WriteJson(Saved(ToRecord<PlayerData>(saved))), WriteJson(saved));
  EXPECT_EQ(WriteJson(Saved(DataConverter::ToObject<PlayerData>(saved))), WriteJson(saved));
}

TEST(PlayerDataTest, ReadsAnotherAccountsRecord) {
  auto account = DataConverter::ToObject<PlayerCloudData>(
      ParseJson(R"({"playerName": "Moth", "lastSeen": 1700000000000})"));
  EXPECT_EQ(account.playerName, "Moth");
  EXPECT_EQ(account.lastSeen, 1'700'000'000'000);
}

TEST(PlayerDataTest, CountsWholeDaysSinceTheInstallation) {
  TestEngine engine;
  constexpr std::int64_t Hour = 3'600'000;
  std::int64_t now = PlayerClockManager::CurrentEpoch();
  PlayerData player;
  EXPECT_EQ(player.DaysSinceInstall(), -1);
  for (auto [hoursAgo, days] : {std::pair{23, 0}, {24, 1}, {71, 2}, {-1, -1}}) {
    player.InstallTime = now - hoursAgo * Hour;
    EXPECT_EQ(player.DaysSinceInstall(), days) << hoursAgo;
  }
}

TEST(PlayerDataTest, NotesWhenALevelFirstTookManyAttempts) {
  TestGame game;
  game.StartRoot();
  Assets::Put(typeid(Value), "remoteConfigDefaults",
              std::make_shared<Value>(
                  ParseJson(R"({"levelAdjustmentAfterNAttempts": {"LevelAttemptThreshold": 5}})")));
  ExperimentManager::Instance().Init();
  ThePlayer().LastPlayedLevel().LevelId = 12;
  PlayerData& player = PlayerRecord();
  auto level = [] {
    return PlayerKeyValue::GetIntValue(Key::LastPlayedLevelOverLevelAttemptThreshold, -1);
  };
  auto time = [] {
    return PlayerKeyValue::GetStringValue(Key::LastPlayedLevelOverLevelAttemptTime);
  };

  player.SetCurrentLevelAttempt(4);
  EXPECT_EQ(level(), -1);
  player.SetCurrentLevelAttempt(5);
  std::string fifth = time();
  EXPECT_EQ(fifth, ToText(PlayerClockManager::CurrentEpoch()));
  game.StepSeconds(1);
  player.SetCurrentLevelAttempt(6);
  EXPECT_EQ(level(), 12);
  EXPECT_EQ(time(), fifth);
  player.SetCurrentLevelAttempt(0);
  EXPECT_EQ(level(), -1);
  EXPECT_EQ(time(), "");
}

}  // namespace
