// The first-try treasures in the whole game.

#include <gmock/gmock.h>

#include "Engine/Data/Json.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/App/Startup/StartupEvents.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresEventManager.h"
#include "Scripts/LiveEvents/FirstTryTreasures/FirstTryTreasuresIntroPopupController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

using enum LevelEvent::EventType;

class FirstTryTreasuresTest : public testing::Test {
 protected:
  static FirstTryTreasuresEventManager& Treasures() {
    return *PlayerEventManager::Get<FirstTryTreasuresEventManager>();
  }
  static PlayerEventData& Data() { return *Treasures().CurrentEventData(); }

  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  }
  /// `rules`: members of the configuration.
  void Begin(const std::string& rules) {
    Value event = ParseJson(rules);
    event["Id"] = "Hunt";
    event["EndTimeUtc"] = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(3).milliseconds;
    Value next = event;
    next["Id"] = "Next";
    next["StartTimeUtc"] = event["EndTimeUtc"];
    next["EndTimeUtc"] = event["EndTimeUtc"].ToLong() + TimeSpan::Days(3).milliseconds;
    Treasures().SetEventConfigs({{Treasures().ConfigKey(), Value::List{event, next}}}, {});
    ASSERT_TRUE(Treasures().IsEventActive());
    game.Step();
  }
  static void Play(LevelEvent::EventType end) {
    Events::Raise(LevelEvent{.Type = Start});
    Events::Raise(LevelEvent{.Type = end});
    if (end == Success) {
      ThePlayer().LastPlayedLevel() = {.LevelId = 1};
      Events::Raise(LevelSuccessEvent{.levelId = 1});
    }
    Events::Raise(ExitBoardSceneEvent());
  }
  static void Win(int times) {
    for (int i = 0; i < times; ++i) Play(Success);
  }
  static bool IsPopupOpen() {
    return UIManager::Instance()->IsPopupActive<FirstTryTreasuresIntroPopupController>();
  }

  TestGame game;
};

TEST_F(FirstTryTreasuresTest, OpensOneChestAfterAnotherAndRepeatsTheLast) {
  Begin(R"({ "RepeatsCount": 1, "Tiers": [{ "MedalsCount": 3 }, { "MedalsCount": 5 }] })");
  Win(4);
  EXPECT_EQ(Treasures().CollectedMedalsInCurrentPlay(), 1);
  Treasures().AdvanceToNextTier();
  EXPECT_EQ(Data().badges, 1);  // medals left over count for the next chest
  Treasures().AdvanceToNextTier();
  EXPECT_EQ(Data().tierIndex, 1);
  for (int chest = 1; chest < 3; ++chest) {
    EXPECT_FALSE(Treasures().HasPlayerCompletedEvent());
    Win(5 - Data().badges);
    Treasures().AdvanceToNextTier();
  }
  EXPECT_TRUE(Treasures().HasPlayerCompletedEvent());
  Win(1);
  EXPECT_EQ(Data().badges, 0);
  Treasures().ShowPopupImmediate();  // as from the popup before a level
  game.Step();
  EXPECT_FALSE(IsPopupOpen());
}

TEST_F(FirstTryTreasuresTest, TakesTheMedalsForALossOnceThePlayerHasSeenItOrPlaysOn) {
  Begin(R"({ "Tiers": [{ "MedalsCount": 5 }] })");
  for (LevelEvent::EventType end : {Fail, Quit}) {
    Win(2);
    Play(end);
    EXPECT_EQ(Data().badges, 2);  // for the popup to show
    Events::Raise(LevelEvent{.Type = Start});
    EXPECT_EQ(Data().badges, 0);
    Events::Raise(LevelEvent{.Type = Success});
  }
  Win(2);
  Events::Raise(LevelEvent{.Type = Start});
  Events::Raise(LevelEvent{.Type = Start});  // the game was closed in between
  EXPECT_EQ(Data().badges, 0);
}

TEST_F(FirstTryTreasuresTest, WarnsOfTheLossAtTheFirstTryOnly) {
  Begin(R"({ "Tiers": [{ "MedalsCount": 5 }] })");
  Win(2);
  PlayerRecord().CurrentLevelAttempts = 1;
  EXPECT_EQ(Treasures().GetItemsLost(), (RewardMap{{"FIRST_TRY_TREASURES_MEDALS", 2}}));
  PlayerRecord().CurrentLevelAttempts = 2;
  EXPECT_TRUE(Treasures().GetItemsLost().empty());
}

TEST_F(FirstTryTreasuresTest, ThePopupPaysAFullChestOnceAndShowsALoss) {
  Begin(R"({ "Tiers": [{ "MedalsCount": 1, "RewardBundleId": "LEVEL_REWARD_BUNDLE" },
                       { "MedalsCount": 3, "RewardBundleId": "of no catalogue" }] })");
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  UIManager::Instance()->CloseAllPopups();
  int coins = ThePlayer().HardCurrencyBalance();
  Win(1);
  ASSERT_TRUE(game.StepUntil(
      [] { return UIManager::Instance()->IsPopupActive<ProgressionBonusPopup_TreasureChest>(); }));
  int paid = ThePlayer().HardCurrencyBalance() - coins;
  EXPECT_GT(paid, 0);
  UIManager::Instance()->CloseAllPopups();
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));  // with the next chest
  UIManager::Instance()->CloseAllPopups();

  Win(2);
  Play(Fail);
  ASSERT_TRUE(game.StepUntil(IsPopupOpen));
  game.StepSeconds(3);
  EXPECT_EQ(Data().badges, 0);
  UIManager::Instance()->CloseAllPopups();

  Win(3);
  ASSERT_TRUE(game.StepUntil([] { return Data().tierIndex == 2; }));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance() - coins, paid);
}

TEST_F(FirstTryTreasuresTest, AChestThatIsFullAtTheEndIsPaidOnce) {
  int paid = EconomyManager::Instance()
                 .GetBundleInfo("LEVEL_REWARD_BUNDLE")
                 ->GetBundleHardCurrencyReward();
  for (bool isGameClosed : {false, true}) {
    SCOPED_TRACE(isGameClosed);
    PlayerRecord().activeEvents.erase("Hunt");
    Begin(R"({ "Tiers": [{ "MedalsCount": 2, "RewardBundleId": "LEVEL_REWARD_BUNDLE" }] })");
    int coins = ThePlayer().HardCurrencyBalance();
    CommandQueue::Instance().FlushCommandQueue();  // the player stays away from the map
    Data().badges = 2;
    if (isGameClosed) Treasures().ResetCurrentEvent();
    Clock::Pass(TimeSpan::Days(3.1).TotalSeconds());
    EXPECT_FALSE(Treasures().IsEventExpired("Hunt"));
    if (isGameClosed)
      Treasures().UpdateCurrentEvent();
    else
      game.StepSeconds(1);
    EXPECT_EQ(Treasures().CurrentEvent()->Id, "Next");
    for (int start = 0; start < 2; ++start) Events::Raise(StartupCompleteEvent());
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + paid);
    EXPECT_TRUE(Treasures().IsEventExpired("Hunt"));
  }
}

TEST_F(FirstTryTreasuresTest, GreetsOnceThoughTheMapIsMadeAnew) {
  Begin(R"({ "Tiers": [{ "MedalsCount": 5 }] })");
  for (bool isOtherRecord : {false, true}) {
    ASSERT_TRUE(game.StepUntil(IsPopupOpen));
    UIManager::Instance()->CloseAllPopups();
    game.StepSeconds(1);
    Events::Raise(IdentityChangeMapRefreshEvent());
    game.StepSeconds(5);
    EXPECT_FALSE(IsPopupOpen()) << isOtherRecord;
    Events::Raise(RecordTakenOverEvent());
  }
}

/// Neither chests nor medals: nothing that a player would have to wait for.
TEST_F(FirstTryTreasuresTest, BearsPoorConfigurations) {
  Begin(R"({ "RepeatsCount": -1 })");
  EXPECT_TRUE(Treasures().HasPlayerCompletedEvent());
  Win(1);
  game.StepSeconds(5);
  EXPECT_FALSE(IsPopupOpen());

  Begin(R"({ "RepeatsCount": -1, "Tiers": [{}] })");
  game.StepSeconds(30);
  EXPECT_EQ(Data().tierIndex, 1);
}

}  // namespace
