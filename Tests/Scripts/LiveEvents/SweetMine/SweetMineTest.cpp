#include "Engine/Input/Fingertip.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/LiveEvents/Framework/BaseEventHUD.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/SweetMine/TenLayerLadderEventManager.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Map/Regions/RegionSectorManager.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"

namespace {

Ref<TenLayerLadderEventManager> Mine() {
  return PlayerEventManager::Get<TenLayerLadderEventManager>();
}

class MilestonesTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    TenLayerLadderEventConfig mine;
    mine.Id = "mine";
    mine.EndTimeUtc = Now() + Hour;
    mine.LevelIds = {21, 22, 23, 24, 25, 26, 27, 28, 29, 30};
    mine.RewardBundleId = {{3, "FIRST_TRY_CHEST_1"}, {6, "NO_BUNDLE"}, {10, "FIRST_TRY_CHEST_3"}};
    Mine()->SetCurrentEvent(std::make_shared<TenLayerLadderEventConfig>(mine));
    State() = {.eventLives = 3, .maxEventLives = 3};
  }
  static PlayerEventData& State() { return PlayerRecord().activeEvents["mine"]; }
};

TEST_F(MilestonesTest, AreCountedByLayers) {
  for (auto [layer, number] : {std::pair{2, 0}, {3, 1}, {6, 2}, {10, 3}, {11, 0}})
    EXPECT_EQ(Mine()->GetMilestoneNumber(layer), number) << layer;
  for (auto [number, bundle] :
       {std::pair{0, ""}, {1, "FIRST_TRY_CHEST_1"}, {3, "FIRST_TRY_CHEST_3"}, {4, ""}})
    EXPECT_EQ(Mine()->GetRewardBundleIdForMilestoneNumber(number), bundle) << number;

  State().claimedMilestones = {{1, true}};
  EXPECT_EQ(Mine()->GetClaimedMilestones(), 0);
  State().claimedMilestones = {{0, true}, {1, true}};
  EXPECT_EQ(Mine()->GetClaimedMilestones(), 2);
}

TEST_F(MilestonesTest, OweTheirPrizeWhileTheirLayerIsPlayed) {
  State().maxEventLevel = 2;
  EXPECT_EQ(Mine()->GetRewardBundleId(), "FIRST_TRY_CHEST_1");
  State().maxEventLevel = 3;
  EXPECT_EQ(Mine()->GetRewardBundleId(), "");
  State().maxEventLevel = 10;
  EXPECT_EQ(Mine()->GetRewardBundleId(), "FIRST_TRY_CHEST_3");
  EXPECT_TRUE(Mine()->ClaimMilestone(10));
  EXPECT_EQ(Mine()->GetRewardBundleId(), "");
}

TEST_F(MilestonesTest, PayOnceAndCountAsPaidWithoutABundle) {
  PlayerRecord().inventory.clear();
  EXPECT_TRUE(Mine()->ClaimMilestone(3));
  EXPECT_FALSE(Mine()->ClaimMilestone(3));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 50);
  EXPECT_FALSE(Mine()->ClaimMilestone(6));
  EXPECT_TRUE(Mine()->IsMilestoneClaimed(1));
  EXPECT_EQ(Logged("There is no bundle NO_BUNDLE"), 1);
}

/// Sittings on one device, each ended by a kill.
class SweetMineTest : public testing::Test {
 protected:
  using Play = std::function<void(TestGame&)>;

  int CoinsAfter(const Play& play, const char* date = "2027-02-05T20:00") {
    return CoinsAfterStartOn(_device, "EverythingOpen", "SweetMines60", date, true, play);
  }
  static void Skip(TestGame& game) {
    EXPECT_TRUE(game.StepUntil([&game] {
      try {
        Fingertip(game).Tap("Skip");
        return true;
      } catch (const std::exception&) {
        return false;
      }
    }));
  }
  static void Enter(TestGame& game) {
    Mine()->EnterScene();
    game.StepSeconds(8);
  }
  static void EnterAndSkipScenes(TestGame& game) {
    Skip(game);
    game.StepSeconds(3);
    Enter(game);
    Skip(game);
    game.StepSeconds(6);
  }
  static void Win(int layers) {
    PlayerEventData& state = PlayerEventData::GetEventData(Mine()->CurrentEvent()->Id);
    state.maxEventLevel = layers - 1;
    int level = Mine()->GetCurrentEventLevel();
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 1});
    ThePlayer().SavePlayerData();
  }
  static bool IsRewardShown() {
    return UIManager::Instance()->IsPopupActive<ProgressionBonusPopup>();
  }
  static void TakeReward(TestGame& game) {
    UIManager::Instance()->GetActivePopup<ProgressionBonusPopup>()->OnCancel();
    game.StepSeconds(2);
    ThePlayer().SavePlayerData();
  }

  ScratchFolder _device;
};

TEST_F(SweetMineTest, PaysEachChestOnceAndShowsItThoughTheGameIsKilledBefore) {
  int coins = 0;
  int coinsAtEnd = CoinsAfter([&coins](TestGame& game) {
    EnterAndSkipScenes(game);
    coins = ThePlayer().HardCurrencyBalance();
    Win(3);
  });
  coins += 50;
  EXPECT_EQ(coinsAtEnd, coins) << "the event may be over at the next start";
  EXPECT_EQ(CoinsAfter([](TestGame& game) {
              Enter(game);
              EXPECT_TRUE(IsRewardShown());
              TakeReward(game);
            }),
            coins);
  EXPECT_EQ(CoinsAfter([](TestGame& game) {
              Enter(game);
              EXPECT_FALSE(IsRewardShown());
              Win(10);
            }),
            coins + 400);
  coins += 400;
  EXPECT_EQ(CoinsAfter([](TestGame& game) { EXPECT_TRUE(game.StepUntil(IsRewardShown)); }), coins);
  EXPECT_EQ(CoinsAfter({}), coins);
}

TEST_F(SweetMineTest, PaysTheLastChestThoughTheEventEndsBeforeIt) {
  int coins = 0;
  int coinsAtEnd = CoinsAfter([&coins](TestGame& game) {
    EnterAndSkipScenes(game);
    coins = ThePlayer().HardCurrencyBalance();
    Win(10);
    TenLayerLadderEventConfig over = *Mine()->CurrentEvent();
    over.EndTimeUtc = PlayerClockManager::CurrentEpoch() - 1;
    Mine()->SetCurrentEvent(std::make_shared<TenLayerLadderEventConfig>(over));
    Events::Raise(MapSceneLoadedEvent());
    Skip(game);
    game.StepSeconds(8);
  });
  EXPECT_EQ(coinsAtEnd, coins + 400);
}

TEST_F(SweetMineTest, NewLandWaitsUntilThePlayerLeavesButAnotherPlayersMapDoesNot) {
  CoinsAfter([](TestGame& game) {
    Skip(game);
    game.StepSeconds(3);
    Heard<IdentityChangeMapRefreshEvent> remade;
    for (bool isOtherPlayer : {false, true}) {
      SCOPED_TRACE(isOtherPlayer);
      Enter(game);
      if (isOtherPlayer) {
        Events::Raise(AuthEvent{.EventType = AuthEvent::Type::BackendIdentityChange});
      } else {
        MapController::Instance()->MakeAnew();
        game.StepSeconds(10);
        EXPECT_TRUE(Mine()->IsOnScene());
        EXPECT_EQ(remade.Count(), 0u);
        Mine()->LeaveScene();
      }
      game.StepSeconds(10);
      EXPECT_EQ(remade.Count(), isOtherPlayer ? 2u : 1u);
      EXPECT_FALSE(Mine()->IsOnScene());
      EXPECT_FALSE(UIManager::Instance()->EventHud()->Object()->IsActive());
      EXPECT_TRUE(UIManager::Instance()->MapHUD()->Object()->IsActive());
    }
  });
}

TEST_F(SweetMineTest, LeavesTheVillageToWhoGoesAtOnce) {
  CoinsAfter([](TestGame& game) {
    EnterAndSkipScenes(game);
    Mine()->LeaveScene();
    game.StepSeconds(4);
    Mine()->EnterScene();
    ASSERT_TRUE(game.StepUntil([] { return UIManager::Instance()->MapInputBlocked(); }));
    Mine()->LeaveScene();
    game.StepSeconds(4);
    EXPECT_FALSE(UIManager::Instance()->MapInputBlocked());
  });
}

TEST_F(SweetMineTest, ADragThatHidingEndsLeavesNoGlideToTheNextTap) {
  CoinsAfter([](TestGame& game) {
    EnterAndSkipScenes(game);
    auto height = [] { return World::FindByName("SweetMine")->Find("View/Target")->Position().y; };
    const Vector2 middle{540, 960};
    Fingertip finger(game);
    finger.Land(middle);
    finger.MoveBy({0, 60}, 0.1);
    game.Hide();
    game.ShowAfter(1);
    game.StepSeconds(1);
    const float before = height();
    for (auto kind : {WindowEvent::Kind::FingerDown, WindowEvent::Kind::FingerUp})
      game.Report({.kind = kind, .point = middle});  // within one frame
    game.StepSeconds(1);
    EXPECT_FLOAT_EQ(height(), before);
  });
}

/// The scene is made for ten floors, three chests and three lanterns.
TEST(OddSweetMineTest, HoldsNobodyUp) {
  TestGame game;
  game.KeepCalm();
  ASSERT_TRUE(StartAs(game, "EverythingOpen"));
  game.StepSeconds(3);
  TenLayerLadderEventConfig none, many;
  many.LevelIds = {21, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31, 32};
  many.RewardBundleId = {{2, "NO_BUNDLE"}, {4, "MINE_CHEST_1"}, {6, ""}, {12, "MINE_CHEST_3"}};
  many.MaxLives = 5;
  for (TenLayerLadderEventConfig mine : {none, many}) {
    mine.Id = "odd" + ToText(mine.MaxLives);
    mine.SceneName = "SweetMine";
    mine.EndTimeUtc = PlayerClockManager::CurrentEpoch() + TimeSpan::Days(1).milliseconds;
    PlayerEventData& state = PlayerEventData::GetEventData(mine.Id, true);
    state = {.eventFtues = {"Intro", "Start"}, .eventLives = 4, .maxEventLives = 5};
    Mine()->SetCurrentEvent(std::make_shared<TenLayerLadderEventConfig>(mine));
    for (int won : {2, 4, 11, 12}) {
      state.maxEventLevel = won - 1;
      Mine()->EnterScene();
      game.StepSeconds(5);
      state.maxEventLevel = won;
      Events::Raise(MapSceneLoadedEvent());
      game.StepSeconds(5);
      UIManager::Instance()->CloseAllPopups();
      game.StepSeconds(1);
      EXPECT_FALSE(UIManager::Instance()->BlockingInput()) << mine.Id << " " << won;
      Mine()->LeaveScene();
      game.StepSeconds(4);
      EXPECT_FALSE(RegionSectorManager::Instance()->IsEventSceneLoaded()) << mine.Id << " " << won;
    }
  }
}

}  // namespace
