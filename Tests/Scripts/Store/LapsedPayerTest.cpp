// When the offer for lapsed payers comes, in which variant, and how it ends.

#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Store/Offers/LapsedPayerLockedOfferPopupController.h"
#include "Scripts/Store/Offers/LapsedPayerPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

class LapsedPayerTest : public PlayerTest {
 protected:
  using Bundle = LapsedPayerSaleManager::Bundle;
  static constexpr std::int64_t Day = 24 * Hour;

  void SetUp() override {
    game.KeepCalm();
    PlayerTest::SetUp();
    PlayerRecord().maxLevelId = 45;
    PlayerRecord().lastMaxSpendUpdateTime = Now() - 14 * Day;
    Offer().SetConfig({{A, B}});  // gives the player the first offer
  }
  static LapsedPayerSaleManager& Offer() { return *LapsedPayerSaleManager::Instance(); }
  /// Passes days without the sync of a real absence, which would bring the old record back.
  void PassDays(double days) {
    Pass(static_cast<std::int64_t>(days * static_cast<double>(Day)));
    CommandQueue::Instance().ResetCommandsExecutedThisMapLoad();
  }

  const Bundle A{.SurfacingLevel = 45,
                 .PriceBundleIds = {"LAPSED_PAYER_PACK"},
                 .SaleDurationMs = 3 * Day,
                 .LastChanceDurationMs = Day,
                 .TimeForLapseMs = 14 * Day};
  const Bundle B{.SurfacingLevel = 45,
                 .PriceBundleIds = {"LOCKED_OFFER_1", "LOCKED_OFFER_2"},
                 .SaleDurationMs = 3 * Day,
                 .TimeForLapseMs = 14 * Day,
                 .IsLockedOffer = true};
};

TEST_F(LapsedPayerTest, TheVariantsTakeTurnsAfterALapse) {
  std::int64_t first = PlayerRecord().timeOfLastLapsedPayerSale;
  EXPECT_GT(first, 0);
  EXPECT_EQ(Offer().ContextId(), "lapsed_payer_a");
  game.StepSeconds(4);
  EXPECT_TRUE(IsOpen<LapsedPayerPopupController>());

  PassDays(1);
  Offer().RunSale();
  EXPECT_EQ(PlayerRecord().timeOfLastLapsedPayerSale, first);
  PassDays(12.9);
  EXPECT_FALSE(Offer().IsPlayerEligible());
  PassDays(0.2);
  PlayerRecord().lapsedPayerLockedOfferUnlockedIndex = 1;  // left from the locked offer before
  Offer().RunSale();
  EXPECT_GT(PlayerRecord().timeOfLastLapsedPayerSale, first);
  EXPECT_EQ(PlayerRecord().lapsedPayerLockedOfferUnlockedIndex, 0);
  EXPECT_EQ(Offer().ContextId(), "lapsed_payer_b");
  game.StepSeconds(4);
  EXPECT_TRUE(IsOpen<LapsedPayerLockedOfferPopupController>());
}

TEST_F(LapsedPayerTest, OnlyALapsedPlayerWithoutAnotherOfferGetsANewOne) {
  const PlayerData lapsed = [] {
    PlayerData record = PlayerRecord();
    record.timeOfLastLapsedPayerSale = 0;
    record.lapsedPayerSaleVariant = false;
    return record;
  }();
  auto isEligible = [&](auto change) {
    PlayerRecord() = lapsed;
    change(PlayerRecord());
    return Offer().IsPlayerEligible();
  };
  EXPECT_TRUE(isEligible([](PlayerData&) {}));
  EXPECT_FALSE(isEligible([](PlayerData& r) { r.maxLevelId = 44; }));
  EXPECT_FALSE(isEligible([](PlayerData& r) { r.lastMaxSpendUpdateTime = Now() - 13 * Day; }));
  auto offerBought = [](std::int64_t bought) {
    return [=](PlayerData& r) {
      r.timeOfLastLapsedPayerSale = Now() - Day;
      r.lapsedPayerSaleVariant = true;
      r.timeOfLapsedPayerSalePurchase = bought;
    };
  };
  EXPECT_TRUE(isEligible(offerBought(Now() - 30 * Day)));
  EXPECT_FALSE(isEligible(offerBought(Now() - Hour)));
  StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles[0] = {};
  EXPECT_FALSE(isEligible([](PlayerData&) {}));
}

TEST_F(LapsedPayerTest, ThePlainOfferHasALastChanceUnlessItIsDeclined) {
  EXPECT_FALSE(LapsedPayerSaleManager::IsLastChanceEnabled(A));
  PlayerRecord().timeOfLastLapsedPayerSale = Now() - 3 * Day - Minute;
  EXPECT_TRUE(LapsedPayerSaleManager::IsLastChanceEnabled(A));
  EXPECT_FALSE(LapsedPayerSaleManager::IsLastChanceEnabled(B));
  Show<LapsedPayerPopupController>([&](auto& popup) { popup.Init(A); });
  finger.Tap("LapsedPayerPopupController/Close");
  EXPECT_FALSE(LapsedPayerSaleManager::IsLastChanceEnabled(A));
  Show<LapsedPayerPopupController>([&](auto& popup) { popup.Init(A); });
  EXPECT_FALSE(IsOpen<LapsedPayerPopupController>());
}

TEST_F(LapsedPayerTest, ALockedOfferWaitsForThePurchaseDuringWhichItEnds) {
  PlayerRecord().timeOfLastLapsedPayerSale = Now() - 3 * Day + Minute;
  UIManager::Instance()->CloseAllPopups();
  Show<LapsedPayerLockedOfferPopupController>([&](auto& popup) { popup.Init(B); });
  finger.Tap("Bundle1/Buy");
  game.StepSeconds(1);
  game.StepSeconds(61);
  finger.Tap("Choices/Buy");
  game.StepSeconds(1);
  EXPECT_EQ(PlayerRecord().lapsedPayerLockedOfferUnlockedIndex, 1);
  EXPECT_TRUE(IsOpen<ProgressionBonusPopup>());
  EXPECT_FALSE(IsOpen<LapsedPayerLockedOfferPopupController>());
}

TEST_F(LapsedPayerTest, WhatIsPaidLaterCountsInTheLatestOffer) {
  auto pay = [](const std::string& bundle) {
    Events::Raise(LatePurchaseEvent{.BundleId = bundle});
  };
  pay("LOCKED_OFFER_1");
  EXPECT_EQ(PlayerRecord().lapsedPayerLockedOfferUnlockedIndex, 0);
  EXPECT_TRUE(Offer().IsPlayerEligible());
  Pass(Minute);
  pay("LAPSED_PAYER_PACK");
  EXPECT_FALSE(Offer().IsPlayerEligible());

  PlayerRecord().lapsedPayerSaleVariant = false;
  pay("LOCKED_OFFER_1");
  EXPECT_EQ(PlayerRecord().lapsedPayerLockedOfferUnlockedIndex, 1);
}

TEST_F(LapsedPayerTest, WhatTheStoreDoesNotSellIsNotOffered) {
  PlayerRecord().timeOfLastLapsedPayerSale = 0;
  PlayerRecord().lapsedPayerSaleVariant = false;
  Bundle missing = A;
  missing.PriceBundleIds = {"NO_SUCH_BUNDLE"};
  Offer().SetConfig({{missing, B}});
  Offer().SetConfig({{Bundle{}, B}});
  EXPECT_EQ(Logged("The store does not sell"), 2);
  EXPECT_EQ(PlayerRecord().timeOfLastLapsedPayerSale, 0);
}

}  // namespace
