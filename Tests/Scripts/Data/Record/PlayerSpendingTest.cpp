#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Data/Record/QuestEvents.h"
#include "Scripts/Store/GameStoreUtils.h"
#include "Tests/Backend/Attributed.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Map/TestRegions.h"

namespace {

using enum BoosterType;
using PlayerSpendingTest = PlayerTest;
using PlayerProgressTest = PlayerTest;

TEST_F(PlayerSpendingTest, BalancesChangeOnlyForKnownItemsAndNeverStayBelowOne) {
  PlayerRecord().inventory = {{"ROW_BREAKER", 1}, {"X_BREAKER", 1}};
  ThePlayer().ApplyRewardFromMap(
      {{"ROW_BREAKER", -1}, {"X_BREAKER", -2}, {"MOON", 1}, {"ENERGY", 2}});
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"ENERGY", 2}}));
  EXPECT_EQ(Logged("went to negative"), 1);
}

TEST_F(PlayerSpendingTest, AProductOfTheStorePaysItsBundleAndRaisesTheTier) {
  for (const char* product : {"game.coin_pack_799", "game.coin_pack_199", "game.nothing"})
    ThePlayer().ApplyRewardFromIapProduct(product);
  PlayerData saved = *PlayerSaveFile::Read(UserId());
  EXPECT_EQ(saved.maxSpend, 799);
  EXPECT_EQ(saved.inventory, (Items{{"HARD_CURRENCY", 6000}}));
}

TEST_F(PlayerSpendingTest, TheTierDropsOncePerPeriodWithoutAPurchase) {
  SetRemote(
      "maxSpendAdjustments",
      R"({"maxSpendAdjustmentTiers": [20, 5, 50, 2], "hoursFrequencyToDecreaseMaxSpend": 72})");
  struct Case {
    int spend, hours, spendAfter, hoursAfter;
  };
  for (Case each : {Case{50, 150, 5, 6},
                    {20, 71, 20, 71},
                    {20, 216, 2, 0},
                    {30, 72, 5, 0},
                    {1, 72, 2, 0},
                    {0, 100, 0, 100}}) {
    PlayerRecord().maxSpend = each.spend;
    PlayerRecord().lastMaxSpendUpdateTime = Now() - each.hours * Hour;
    ThePlayer().SavePlayerData();
    ASSERT_TRUE(Load());
    EXPECT_EQ(PlayerRecord().maxSpend, each.spendAfter) << each.spend << " " << each.hours;
    EXPECT_EQ((Now() - PlayerRecord().lastMaxSpendUpdateTime) / Hour, each.hoursAfter);
  }
}

TEST_F(PlayerSpendingTest, TellsOnceOfEachThresholdOfCoinsSpentOnTheFirstDay) {
  AttributionKit::Instance().Start({});
  PlayerRecord().inventory = {{"HARD_CURRENCY", 9000}};
  for (auto [coins, events] : {std::pair{899, 0}, {1, 1}, {1000, 1}, {800, 2}, {1000, 2}}) {
    ThePlayer().ModifyItemBalance("HARD_CURRENCY", -coins);
    EXPECT_EQ(Attributed("c7jt5v") + Attributed("e9pw3h"), events) << coins;
  }
}

TEST_F(PlayerSpendingTest, CoinsStayAtTheHighestNumberThereIs) {
  constexpr int Highest = std::numeric_limits<int>::max();
  PlayerRecord().inventory = {{"HARD_CURRENCY", Highest - 5}};
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 900);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), Highest);
}

TEST_F(PlayerSpendingTest, GiftedBoostersAreUsedBeforeThoseOfTheInventory) {
  ThePlayer().LastPlayedLevel().LevelId = 1;
  GameSceneManager::Instance()->LoadScene(SceneType::BoardScene);
  ASSERT_TRUE(game.StepUntil(
      [] { return BoardManager::Exists() && BoardManager::Instance()->CurrentSession(); }));
  LevelInfo& level = ThePlayer().LastPlayedLevel();
  level.AdGrantedBooster = level.FTUEBooster = ROW_BREAKER;
  level.HotStreakTierBonus = HotStreakTierBonus{.BoostersMap = {{ROW_BREAKER, 2}}};
  BoardManager::Instance()->CurrentSession()->MidlevelBoosters = {{ROW_BREAKER, 2}, {X_BREAKER, 1}};
  PlayerRecord().inventory = {{"ROW_BREAKER", 2}};
  for (int balance : {2, 2, 2, 2, 2, 2, 1, 0}) {
    ThePlayer().RequestUseBooster(ROW_BREAKER);
    EXPECT_EQ(ThePlayer().GetItemBalance("ROW_BREAKER"), balance);
  }
  ThePlayer().RequestUseBooster(UNLIMITED_MATCH4_RANDOM_REPLACEMENT);
  EXPECT_EQ(Logged("Error consuming booster"), 0);
  ThePlayer().RequestUseBooster(ROW_BREAKER);
  EXPECT_EQ(Logged("Error consuming booster ROW_BREAKER"), 1);
}

TEST_F(PlayerSpendingTest, ExtraMovesComeOnlyWhenTheyArePaid) {
  AttributionKit::Instance().Start({});
  SetRemote("outOfCoinsSpecialDeal", R"({"BonusMoves": 8})");
  struct Case {
    Items inventory;
    bool isDeal, hasPass, isFree;
    int moves, purchases;
  };
  const Case cases[] = {
      {{}, false, false, false, 0, 0},
      {{}, false, false, true, 0, 0},
      {{}, false, true, false, 5, 0},
      {{{"FREE_CONTINUE", 1}}, false, false, true, 5, 0},
      {{{"HARD_CURRENCY", 900}}, true, false, false, 8, 1},
  };
  for (const Case& each : cases) {
    PlayerRecord().inventory = each.inventory;
    Heard<SessionEvent> session;
    std::optional<bool> success;
    ThePlayer().RequestBuyMovesBundle(
        each.isDeal, each.hasPass, each.isFree, "FIVE_MOVES_1", [&] { success = true; },
        [&] { success = false; });
    EXPECT_EQ(success, each.moves > 0);
    EXPECT_EQ(session.Count() ? session.events[0].AddedMoves : 0, each.moves);
    EXPECT_THAT(PlayerRecord().inventory, testing::IsEmpty());
    EXPECT_EQ(Attributed("y3hc7n"), each.purchases);
  }
}

TEST_F(PlayerProgressTest, EachWinGivesTheLifeBackAndTheFirstPays) {
  int successes = 0;
  auto win = [&](int level) {
    ThePlayer().HandleLevelSuccess(level, "", 4, 3, [&] { ++successes; });
  };
  ThePlayer().LastPlayedLevel().LevelId = 1;
  for (int i = 0; i < 2; ++i) ThePlayer().ConsumeLife();
  const std::int64_t nextLifeMs = PlayerRecord().nextLifeMs;
  for (auto [level, lives] : {std::pair{2, 3}, {1, 4}, {1, 5}}) {
    Pass(Minute);
    win(level);
    EXPECT_EQ(ThePlayer().CurrentLives(), lives);
    EXPECT_EQ(PlayerRecord().nextLifeMs, lives < 5 ? nextLifeMs : 0);
    EXPECT_EQ(ThePlayer().PlayerLifeRefillClock() != nullptr, lives < 5);
  }
  EXPECT_EQ(successes, 1);
  EXPECT_EQ(ThePlayer().NextIncompleteLevelId(), 2);
  EXPECT_EQ(ThePlayer().TotalLevelsPlayedPerSession()->back(), 1);
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"HARD_CURRENCY", 15 + 4 + 3}, {"ENERGY", 1}}));
}

TEST_F(PlayerProgressTest, ALevelPaysItsOwnBundleOrThatOfItsKind) {
  int hard = 1;
  while (hard < 20 && !LevelManager::IsHardLevel(hard)) ++hard;
  Economy().SetEconomyOverride(R"([{"id": "LEVEL_REWARD_BUNDLE_1"}])");
  EXPECT_EQ(GameStoreUtils::GetBundleIdForLevelReward(1), "LEVEL_REWARD_BUNDLE_1");
  EXPECT_EQ(GameStoreUtils::GetBundleIdForLevelReward(hard), "HARD_LEVEL_REWARD_BUNDLE");
}

TEST_F(PlayerProgressTest, TheLastLevelStaysTheNextOne) {
  while (!ThePlayer().AllLevelsCompleted())
    ThePlayer().SetHighestCompletedLevelId(PlayerRecord().maxLevelId + 1);
  EXPECT_GE(PlayerRecord().maxLevelId, 20);
  EXPECT_EQ(ThePlayer().NextIncompleteLevelId(), PlayerRecord().maxLevelId);
}

TEST_F(PlayerProgressTest, AQuestTakesItsStarsAndGivesItsPropAndBundleAlsoOffline) {
  Economy().SetEconomyOverride(R"([{"id": "R1_WELL_2_BUNDLE", "reward": {"R1_WELL_2": 1}},
                                   {"id": "CHEST", "reward": {"X_BREAKER": 1}}])");
  UseRegions(game, {{.Quests = {{"well", {.EnergyCost = 3, .QuestRewards = "CHEST"}}}}}, 1);
  GoOffline();
  Heard<QuestCompletedEvent> completed;
  for (int stars : {2, 3}) {
    PlayerRecord().inventory = {{"ENERGY", stars}};
    for (const char* quest : {"unknown", "well"})
      ThePlayer().RequestCompleteQuests(quest, "R1_Well", 2, false, true);
  }
  EXPECT_EQ(completed.Count(), 1u);
  PlayerData saved = *PlayerSaveFile::Read(UserId());
  EXPECT_THAT(saved.completedQuests, testing::ElementsAre("well"));
  EXPECT_EQ(saved.inventory, (Items{{"R1_WELL_2", 1}, {"X_BREAKER", 1}}));
  EXPECT_EQ(saved.equippedItems, (Items{{"R1_Well", 2}}));
}

TEST_F(PlayerProgressTest, OnlyWhatIsOwnedIsEquipped) {
  Economy().SetEconomyOverride(
      R"([{"id": "R1_WELL_2_BUNDLE", "cost": {"HARD_CURRENCY": 10}, "reward": {"R1_WELL_2": 1}}])");
  PlayerRecord().inventory = {{"HARD_CURRENCY", 10}};
  std::string answers;
  auto yes = [&] { answers += "+"; };
  auto no = [&] { answers += "-"; };
  ThePlayer().RequestEquipProp("R1_Well", 2, yes, no);
  ThePlayer().RequestPurchaseAndEquipPropItem("R1_Well", 2, yes, no);
  ThePlayer().RequestEquipOutfit("Diz", 0, yes, no);
  ThePlayer().RequestEquipOutfit("Diz", 99, yes, no);
  EXPECT_EQ(answers, "-++-");
  EXPECT_EQ(PlayerRecord().equippedItems, (Items{{"R1_Well", 2}, {"Diz", 0}}));
}

}  // namespace
