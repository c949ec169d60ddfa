#include "Backend/Phone/LocalPhone.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Commands/AbstractCommand.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/Completed.h"
#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleNoticeV2.h"
#include "Scripts/Store/StarterBundle/StarterBundlePopupControllerV2.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using PlayerKeyValue::Key;

class StarterBundleTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    PlayerRecord().maxLevelId = 20;
    PlayerRecord().inventory = {{"HARD_CURRENCY", 5000}};
  }

  static StarterBundleV2Manager& Offers() { return *StarterBundleV2Manager::Instance(); }
  /// The offers' script checks again after each level.
  void WinLevel() {
    Events::Raise(LevelSuccessEvent{});
    game.Step(10);
  }
  /// The offer that has not ended; empty if there is none.
  static std::string Offered() {
    std::string offered;
    for (const auto& [index, bundle] : Offers().CurrentlyDisplayedBundles) {
      if (!Offers().BundleExpired(bundle)) offered += bundle.PriceBundleId;
    }
    return offered;
  }
  /// Ends the running offer `ago` milliseconds ago.
  static void End(std::int64_t ago) { Offers().BundleDisplayEndTimes[Offered()] = Now() - ago; }
  bool AwaitPopup() {
    return game.StepUntil(
        [] { return UIManager::Instance()->IsPopupActive<StarterBundlePopupControllerV2>(); }, 900);
  }
};

TEST_F(StarterBundleTest, ThreeAreOfferedDearerAfterAPurchaseAndCheaperAfterAWindowUnused) {
  struct Case {
    const char *story, *offers;
  };
  const Case cases[] = {
      {"buy buy buy", "699 1999 3499 none"},
      {"buy miss buy", "699 1999 899 none"},
      {"miss buy miss", "699 199 499 none"},
      {"miss miss miss", "699 199 99 none"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.story);
    Offers().Reset();
    PlayerRecord().PurchasedStarterBundles.clear();
    std::istringstream story(each.story), offers(each.offers);
    for (std::string offer, step; offers >> offer;) {
      WinLevel();
      EXPECT_EQ(Offered(), offer == "none" ? "" : "STARTER_A_" + offer);
      if (!(story >> step)) break;
      if (step == "buy")
        Offers().StorePurchaseSucceeded(Offers().CurrentlyDisplayedBundles.rbegin()->second);
      else
        End(2 * Hour);
    }
  }
}

TEST_F(StarterBundleTest, ComesOnceByItselfAndIsBought) {
  WinLevel();
  ASSERT_TRUE(AwaitPopup());
  game.StepSeconds(2);
  EXPECT_TRUE(IsFtueCompleted("STARTER_A_699"));
  finger.Tap("StarterBundlePopupControllerV2/Buy");
  game.StepSeconds(0.5);
  finger.Tap("Choices/Buy");
  game.StepSeconds(2);
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<PendingActionController>());
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<StarterBundlePopupControllerV2>());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 12'000);
  EXPECT_EQ(PlayerRecord().PurchasedStarterBundles, std::vector{0});
  EXPECT_EQ(Offered(), "");
}

TEST_F(StarterBundleTest, AnOfferThatEndsWhileItIsBoughtIsMarkedAllTheSame) {
  WinLevel();
  ASSERT_TRUE(AwaitPopup());
  game.StepSeconds(2);
  finger.Tap("StarterBundlePopupControllerV2/Buy");
  game.StepSeconds(0.5);
  End(2 * Hour);
  game.StepSeconds(2);
  EXPECT_FALSE(World::FindAny<StarterBundlePopupControllerV2>());
  finger.Tap("Choices/Buy");
  game.StepSeconds(2);
  EXPECT_EQ(PlayerRecord().PurchasedStarterBundles, std::vector{0});
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<PendingActionController>());
}

TEST_F(StarterBundleTest, OneThatIsPaidLaterIsNotOfferedAgain) {
  WinLevel();
  ASSERT_EQ(Offered(), "STARTER_A_699");
  Events::Raise(LatePurchaseEvent{.BundleId = "STARTER_A_699"});
  EXPECT_EQ(Offered(), "");
  WinLevel();
  EXPECT_EQ(Offered(), "STARTER_A_1999");
}

TEST_F(StarterBundleTest, ThePopupThatStandsAtTheEndIsTheLastChance) {
  WinLevel();
  ASSERT_TRUE(AwaitPopup());
  game.StepSeconds(2);
  End(Minute);
  game.StepSeconds(17);
  ASSERT_TRUE(UIManager::Instance()->IsPopupActive<StarterBundlePopupControllerV2>());
  EXPECT_TRUE(Offers().IsLastChanceEnabled(0));
  finger.Press("Escape");
  game.StepSeconds(1);
  EXPECT_FALSE(Offers().IsLastChanceEnabled(0));
  EXPECT_FALSE(Offers().IsLastChanceEnabled(7));  // not offered yet
  EXPECT_FALSE(Offers().IsLastChanceEnabled(99));
}

TEST_F(StarterBundleTest, ComesAgainToWhoHasNoLivesAndOnceADayToWhoHasFewCoins) {
  WinLevel();
  ASSERT_TRUE(AwaitPopup());
  auto leave = [this] {
    for (game.StepSeconds(5); UIManager::Instance()->PopupCount() > 0; game.StepSeconds(5))
      finger.Press("Escape");  // other popups may have waited behind it
  };
  struct Case {
    const char* name;
    int coins, lives;
    std::int64_t sinceLast;
    bool comes;
  };
  const Case cases[] = {{"rich", 900, 5, 0, false},         {"poor", 899, 5, 0, true},
                        {"poor again", 0, 5, 0, false},     {"the next day", 0, 5, 25 * Hour, true},
                        {"without lives", 900, 0, 0, true}, {"still without", 900, 0, 0, true}};
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    leave();
    PlayerRecord().inventory["HARD_CURRENCY"] = each.coins;
    PlayerRecord().currentLives = each.lives;
    if (each.sinceLast > 0) {
      PlayerKeyValue::SetLongValue(Key::LastStarterBundleV2HCAutoSurfaceShowTime,
                                   Now() - each.sinceLast);
    }
    CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
    Events::Raise(MapSceneLoadedEvent());
    Events::Raise(ExecuteCommandEvent());  // as when the map has been uncovered
    EXPECT_EQ(AwaitPopup(), each.comes);
  }
}

TEST_F(StarterBundleTest, WhatIsOverNeitherComesAgainNorHidesWhatIsOn) {
  WinLevel();
  End(2 * Hour);
  EXPECT_EQ(Offers().TryGetSurfacableBundle(), nullptr);
  WinLevel();
  ASSERT_NE(Offers().TryGetSurfacableBundle(), nullptr);
  EXPECT_EQ(Offers().TryGetSurfacableBundle()->PriceBundleId, Offered());
}

TEST_F(StarterBundleTest, ThePhoneTellsOfTheLastDayAndTheLastHours) {
  LocalPhone::Instance().Permissions().SetGranted({AndroidPermissions::PostNotifications}, true);
  WinLevel();
  game.Hide();
  std::map<int, std::int64_t> hours;
  for (const auto& pending : LocalPhone::Instance().Notifications().Pending())
    hours[pending.id] = (pending.due - Clock::Utc() + Minute) / Hour;
  // 48 hours from now it is night, so the first one waits for the morning.
  EXPECT_EQ(hours[static_cast<int>(LocalNotifType::StarterBundleEnd24H)], 59);
  EXPECT_EQ(hours[static_cast<int>(LocalNotifType::StarterBundleEnd2H)], 70);
}

TEST_F(StarterBundleTest, ABrokenOfferIsLoggedAndTheOthersGoOn) {
  SetRemote("starterBundlev2", "{ torn");
  SetRemote("starterBundlev2", R"({"Bundles": [
    {"PriceBundleId": "STARTER_A_99"},
    {"PriceBundleId": "MISSING", "Title": "t", "DisplayedCharacterName": "Nobody", "CoinPackIcon": "i", "NoticeIcon": "n"},
    {"PriceBundleId": "STARTER_A_99", "Title": "t", "DisplayedCharacterName": "Nobody", "CoinPackIcon": "i", "NoticeIcon": "n",
     "LengthOfTimeToShowMs": 60000000}]})");
  for (int index : {0, 1, 2, 3, -1}) Events::Raise(UpdateStarterBundleEvent{.BundleIndex = index});
  EXPECT_EQ(Offered(), "STARTER_A_99");
  EXPECT_EQ(Logged("[ExperimentManager] starterBundle exception"), 1);
  EXPECT_GE(Logged("Bundle is not valid and will not be displayed."), 1);
  EXPECT_GE(Logged("Bundle does not exist: MISSING"), 1);
}

}  // namespace
