// A win in the whole game, from the winning tap to the map or the next board.

#include <set>

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LevelFlow/Win/PostLevelWinModule.h"
#include "Scripts/LevelFlow/Win/PostLevelWinPopupControllerV2.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Store/Sales/SalesCommands.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Board/LoadLevel.h"
#include "Tests/Scripts/Quests/TestLesson.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using enum AdsManagerUpdateEvent::Status;
using Feature = FeatureGates::FeatureType;

constexpr int MovesLeft = 20, CoinsOfWin = 15 + MovesLeft;

class WinTest : public testing::Test {
 protected:
  static PostLevelWinManager& Figures() { return PostLevelWinManager::Instance(); }
  static AdsManager& Ads() { return AdsManager::Instance(); }
  /// Loads an advertisement before the win, as the map's play button does.
  void AllowDoubling() {
    TestAds::Allow({{AdPlacement::POST_LEVEL_SEQUENCE, "HARD_CURRENCY", 0}});
    Ads().RequestAd(AdPlacement::POST_LEVEL_SEQUENCE);
    _finger.Wait(0.5);
  }
  static Ref<PostLevelWinPopupControllerV2> Popup() {
    return UIManager::Instance()->GetActivePopup<PostLevelWinPopupControllerV2>();
  }
  static bool IsShown(const std::string& name) { return World::FindByName(name) != nullptr; }
  /// 0 if it is not shown.
  static int Counter(const std::string& name) {
    Ref<SceneObject> balances = World::FindByName("Balances");
    return balances ? std::stoi(balances->Find(name + "/Amount")->Get<Text>()->GetText()) : 0;
  }
  static bool IsOnMap() {
    return GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
           MapController::Instance()->MapIsReady() &&
           !GameCanvas::Instance()->TransitionScreen()->IsOn();
  }

  void SetUp() override { ASSERT_TRUE(_game.StartToMap()); }

  void Enter(int levelId) {
    ThePlayer().SetHighestCompletedLevelId(levelId - 1);
    LoadLevel(LevelSketch({"R R oo B B"})
                  .Id(levelId)
                  .Moves(MovesLeft + 1)
                  .Objective("RED_PIECE", 2)
                  .Profile(),
              levelId);
    _board.AwaitFirstMove();
    _coins = ThePlayer().HardCurrencyBalance();
    _stars = ThePlayer().EnergyBalance();
  }
  void Win(int levelId = 16) {
    Enter(levelId);
    _board.Tap(0, 0);
    ASSERT_TRUE(Reaches("Fanfare"));
  }
  void SkipToRewards() {
    _finger.Press("Escape");
    ASSERT_TRUE(Reaches("Balances"));
    _finger.Wait(0.4);
  }
  bool Reaches(const std::string& name) {
    return _game.StepUntil([&] { return IsShown(name); });
  }
  /// Waits until nothing of the win is left. Returns what its counters showed last.
  std::pair<int, int> AwaitMap() {
    std::pair<int, int> last;
    EXPECT_TRUE(_game.StepUntil(
        [&] {
          if (IsShown("Balances")) last = {Counter("Coins"), Counter("Stars")};
          return IsOnMap();
        },
        1200));
    EXPECT_FALSE(Popup());
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled());
    return last;
  }
  void ExpectPaid(int times, std::pair<int, int> counters) {
    std::pair real(ThePlayer().HardCurrencyBalance(), ThePlayer().EnergyBalance());
    EXPECT_EQ(real, std::pair(_coins + times * CoinsOfWin, _stars + times));
    EXPECT_EQ(counters, real);
  }
  static std::vector<std::string> Steps() {
    std::vector<std::string> steps;
    for (const auto& event : LocalBackend::Instance().Analytics().Events()) {
      if (event.Name != "post_level_win") continue;
      Value said(event.Parameters);
      steps.push_back(said["module"].ToText() + " " + said["action"].ToText());
    }
    return steps;
  }

  TestGame _game;
  Fingertip _finger{_game};
  BoardFinger _board{_finger};
  int _coins = 0, _stars = 0;
};

TEST_F(WinTest, LeftAloneItCountsFromTheOldBalancesToTheNewAndReturnsToTheMap) {
  Figures().LevelSuccessDataSyncComplete = true;  // the last win's sync came late
  Win();
  ASSERT_TRUE(Reaches("Balances"));
  EXPECT_EQ(Counter("Coins"), _coins);
  EXPECT_EQ(Counter("Stars"), _stars);
  EXPECT_FALSE(IsShown("TapToContinue")) << "the next level's button is to be seen first";
  ASSERT_TRUE(_game.StepUntil([&] { return Counter("Coins") != _coins; }));
  EXPECT_EQ(Counter("Coins"), _coins + CoinsOfWin / 8);
  ExpectPaid(1, AwaitMap());
  EXPECT_THAT(Steps(), testing::ElementsAre("fanfare show", "rewards show", "rewards exit"));
}

TEST_F(WinTest, AWinThatWasBookedWhileTheGameWasHiddenIsNotCountedTwice) {
  Enter(16);
  _board.Tap(0, 0);
  _game.StepUntil([] { return BoardFinger::Level().CurrentSession()->IsLevelSucceed(); });
  _game.Hide();
  _game.ShowAfter(60);
  ASSERT_TRUE(Reaches("Balances"));
  EXPECT_EQ(Counter("Coins"), _coins);
  ExpectPaid(1, AwaitMap());
}

TEST_F(WinTest, TapsAndBackKeysFromAnyMomentOnSkipEachModuleOnce) {
  for (double wait : {0.0, 0.9, 2.1, 2.8, 4.0, 5.6, 6.6}) {
    SCOPED_TRACE(wait);
    Heard<LevelSuccessEvent> wins;
    Heard<ExitBoardSceneEvent> exits;
    std::size_t before = Steps().size();
    Win();
    _finger.Wait(wait);
    std::pair<int, int> last;
    for (int press = 0; Popup() && press < 200; ++press) {
      if (IsShown("Balances")) last = {Counter("Coins"), Counter("Stars")};
      press % 2 ? _finger.Press("Escape") : _finger.Tap(Vector2(20, 300));
    }
    AwaitMap();
    ExpectPaid(1, last);
    EXPECT_EQ(wins.Count(), 1u);
    EXPECT_EQ(exits.Count(), 1u);
    std::vector<std::string> steps = Steps();
    std::set<std::string> different(steps.begin() + before, steps.end());
    EXPECT_EQ(different.size(), steps.size() - before);
  }
}

TEST_F(WinTest, TheAdvertisementPaysOnlyWhenItIsWatchedAndNeverHoldsThePlayer) {
  struct Case {
    bool isBroken, isWatched;
    double wait;
    int payments;
  };
  for (const Case& each : {Case{false, true, 0, 2}, Case{false, true, 2.8, 2},  // while coins fly
                           Case{false, false, 0, 1}, Case{true, false, 2.8, 1}}) {
    AllowDoubling();
    LocalAdvertisements::Instance().SetBroken(each.isBroken);
    Win();
    SkipToRewards();
    _finger.Wait(each.wait);
    Vector2 button = Fingertip::Spot("Watch").Pixels();
    _finger.Tap(button);
    if (!each.isBroken) {
      _finger.Press("Escape");
      ASSERT_TRUE(Popup());
      TestAds::End(_finger, each.isWatched);
    }
    _finger.Tap(button);
    EXPECT_FALSE(PhoneAdvertisement::IsPlaying());
    ExpectPaid(each.payments, AwaitMap());
  }
}

TEST_F(WinTest, AnAdvertisementThatIsGoneCountsAsClosed) {
  AllowDoubling();
  Win();
  SkipToRewards();
  Ads().ShowAd(AdPlacement::POST_LEVEL_SEQUENCE);
  TestAds::End(_finger, false);
  _finger.Tap("Watch");
  ExpectPaid(1, AwaitMap());
}

TEST_F(WinTest, ATapWhereTheButtonsAreNotSeenYetPressesNone) {
  AllowDoubling();
  Win();
  _finger.Press("Escape");
  ASSERT_TRUE(Reaches("Balances"));
  for (const char* button : {"Double", "Continue"})
    _finger.Tap(Elements::ToScreen(*World::FindByName("Double")->Parent()->Find(button), {}));
  _finger.Wait(1);
  EXPECT_FALSE(PhoneAdvertisement::IsPlaying());
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
}

TEST_F(WinTest, TheNextLevelBeginsWithoutTheMap) {
  Heard<ExitBoardSceneEvent> exits;
  Win();
  SkipToRewards();
  _finger.Tap("Stage/Continue");
  _finger.Wait(8);
  _finger.Tap("PreLevelPopupController/Play");
  _finger.Wait(1);
  _board.AwaitFirstMove();
  EXPECT_EQ(BoardFinger::Level().CurrentSession()->LevelId(), 17);
  EXPECT_EQ(exits.Count(), 0u);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
  EXPECT_THAT(Steps(), testing::IsSupersetOf({"rewards next_level_open", "rewards exit",
                                              "rewards next_level_start"}));
}

TEST_F(WinTest, WhateverTheButtonOpensItsClosingLeadsToTheMap) {
  for (int levelId : {16, LevelDataManager::Instance().HighestAvailableLevelId()}) {
    Win(levelId);
    SkipToRewards();
    _finger.Tap("Stage/Continue");
    _finger.Wait(8);
    ASSERT_EQ(UIManager::Instance()->PopupCount(), 2);
    _finger.Press("Escape");
    EXPECT_TRUE(_game.StepUntil([] { return !Popup() && IsOnMap(); }));
  }
}

TEST_F(WinTest, ALadderShowsOnlyTheFanfare) {
  Enter(16);
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::LADDER);
  _board.Tap(0, 0);
  ASSERT_TRUE(Reaches("Fanfare"));
  EXPECT_EQ(Figures().CurrencyTotalAmount(), 0);
  ASSERT_TRUE(_game.StepUntil([] { return !Popup(); }));
  EXPECT_THAT(Steps(), testing::ElementsAre("fanfare show", "rewards exit"));
}

TEST_F(WinTest, CountersThatCannotBeMadeCountAsArrived) {
  ContentFiles::Add("broken", {{"Templates/PostLevelWinRewardComponent.json", "broken"}});
  Win();
  ExpectPaid(1, AwaitMap());
}

TEST_F(WinTest, ALeagueShowsItsOwnBundleAndTheAdvertisementPaysThePlainOne) {
  PlayerEventManager::Get<LeagueEventManager>()->SetCurrentEvent(
      std::make_shared<LeagueEventConfig>(
          LeagueEventConfig{.LevelRewardBundleId = "HARD_LEVEL_REWARD_BUNDLE"}));
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::LEAGUE | MetaGameMode::ISL);
  Figures().InitializePostLevelWin(0, 3, {}, {});
  EXPECT_EQ(Figures().CurrencyTotalAmount(), 65);
  EXPECT_EQ(Figures().InfiniteStreakInfo->RemainingMovesAmount, 1);
  int coins = ThePlayer().HardCurrencyBalance();
  Figures().RewardedAdsV2();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + 15);
}

TEST_F(WinTest, OnlyTheFirstReportOfAnAdvertisementIsHeard) {
  ThePlayer().SetHighestCompletedLevelId(15);
  TestAds::Allow({{AdPlacement::POSTWIN_INTERSTITIAL, "", 0}});
  Ads().RequestAd(AdPlacement::POSTWIN_INTERSTITIAL);
  _finger.Wait(1);
  Figures().InitializePostLevelWin(0, 16, {}, {});
  Events::Raise(AdsManagerUpdateEvent{{}, AdPlacement::POSTWIN_INTERSTITIAL, CLOSED});
  Events::Raise(AdsManagerUpdateEvent{{}, AdPlacement::POST_LEVEL_SEQUENCE, READY});
  EXPECT_TRUE(Figures().IsInterstitialAdReady());
  EXPECT_FALSE(Figures().Is2xAdReady);
}

TEST_F(WinTest, TheButtonsHaveTheirLevelsSwitchesAndReasonsToStayAway) {
  auto buttons = [] {
    return std::pair(Figures().CanDisplayNextLevelButton(),
                     Figures().CanDisplayPostLevelWin2xAds());
  };
  for (auto [next, offersLevel, offersAd] :
       {std::tuple(11, false, false), {12, true, false}, {15, true, false}, {16, true, true}}) {
    ThePlayer().SetHighestCompletedLevelId(next - 1);
    EXPECT_EQ(buttons(), std::pair(offersLevel, offersAd)) << next;
  }
  FeatureGates& gates = FeatureGates::Instance();
  for (bool isOn : {false, true}) {
    for (auto feature : {Feature::POST_LEVEL_NEXT_BUTTON, Feature::POST_LEVEL_2X_AD})
      gates.SetFeatureEnabled(feature, isOn);
    EXPECT_EQ(buttons(), std::pair(isOn, isOn));
  }
  Teach("Lesson", "[]");
  Events::Raise(FTUEManualTriggerEvent{.FTUEName = "Lesson"});
  EXPECT_EQ(buttons(), std::pair(false, true));
  FTUEManager::Instance()->CancelFtue("Lesson");
  CommandQueue::Instance().AddCommand(
      Make<OpenIAPSalesPopupCommand>("SALE", "Donut", Class::Of<PopupController>()));
  GameManager::Instance()->SetOffline(true);
  EXPECT_EQ(buttons(), std::pair(false, false));
}

}  // namespace
