#include "Scripts/Data/Record/PlayerKeyValue.h"
#include "Scripts/Store/PiggyBank/PiggyBankUtils.h"
#include "Scripts/Store/PiggyBank/PiggyEventPopupController.h"
#include "Scripts/Store/PiggyBank/PiggyRewardsPopupController.h"
#include "Scripts/Store/PiggyBank/PiggyRulesPopupController.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using namespace PiggyBankUtils;

class PiggyBankTest : public PlayerTest {
 protected:
  static constexpr const char* Config =
      R"({ "bundleId": "PIGGY_BANK_399", "unlockLevelId": 16, "duration": 1000, "coinMultiplier": 3 })";

  void SetUp() override {
    PlayerTest::SetUp();
    SavePiggyBankConfig(Config, false);
  }
  void Unlock() {
    ThePlayer().SetHighestCompletedLevelId(16);
    TryShowFtue();
  }
  static int& Coins() { return PlayerRecord().inventory[Constants::PiggyBankCoins]; }
};

TEST_F(PiggyBankTest, ComesWithItsRulesAtItsLevelAndKeepsCoinsFromAnotherDevice) {
  TryShowFtue();
  EXPECT_FALSE(IsPiggyBankInitialized());
  Unlock();
  EXPECT_TRUE(IsPiggyBankInitialized());
  EXPECT_EQ(GetPiggyBankCurrentCoins(), 0);
  game.StepSeconds(4);  // the queue's pause
  EXPECT_TRUE(IsOpen<PiggyRulesPopupController>());

  Coins() = 700;
  PlayerKeyValue::DeleteValue(PlayerKeyValue::Key::PiggyBankTimer);  // as on a new device
  TryShowFtue();
  EXPECT_TRUE(IsPiggyBankInitialized());
  EXPECT_EQ(GetPiggyBankCurrentCoins(), 700);
}

TEST_F(PiggyBankTest, OnePeriodFollowsAnotherHoweverLateSomebodyLooks) {
  for (auto [begun, left] : {std::pair(-2400, 600), std::pair(24 * 3'600'000, 1000)}) {
    SavePiggyBankTimer(Now() + begun);
    EXPECT_EQ(GetPiggyBankExpirationTime() - Now(), left);
  }
}

TEST_F(PiggyBankTest, OnlyAFetchedConfigurationReplacesTheOneThatIsKept) {
  auto multiplier = [] { return GetPiggyBankConfig()->coinMultiplier; };
  SavePiggyBankConfig(R"({ "bundleId": "PIGGY_BANK_399", "coinMultiplier": 5 })", true);
  EXPECT_EQ(multiplier(), 3);
  SavePiggyBankConfig(R"({ "bundleId": "PIGGY_BANK_399", "coinMultiplier": 5 })", false);
  EXPECT_EQ(multiplier(), 5);
  EXPECT_ANY_THROW(SavePiggyBankConfig("{", false));
  SavePiggyBankConfig("", false);
  LoadPiggyBankConfig();
  EXPECT_EQ(multiplier(), 5);

  Unlock();
  SavePiggyBankConfig(R"({ "bundleId": "NO_SUCH_BUNDLE" })", false);
  EXPECT_FALSE(IsPiggyBankUnlocked());
}

TEST_F(PiggyBankTest, AWinDropsAMultipleOfItsCoins) {
  Unlock();
  int plain = Economy().GetBundleInfo("LEVEL_REWARD_BUNDLE")->GetBundleHardCurrencyReward();
  EXPECT_EQ(GetPiggyBankRewardCoins(3, 4, MetaGameMode::DEFAULT), 3 * (plain + 4));
}

TEST_F(PiggyBankTest, AFullOneIsBoughtOpenOnceAndFillsAnew) {
  Unlock();
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);
  Coins() = 4100;
  for (const char* choice : {"Choices/Cancel", "Choices/Buy"}) {
    Show<PiggyEventPopupController>([](auto& popup) { popup.Init(); });
    finger.Tap("PiggyEventPopupController/Break");
    game.StepSeconds(1);
    EXPECT_FALSE(IsOpen<PiggyEventPopupController>());
    finger.Tap(choice);
    game.StepSeconds(1);
    if (UIManager::Instance()->IsPopupActive<PiggyRewardsPopupController>()) break;
    EXPECT_EQ(GetPiggyBankCurrentCoins(), 4100);
    finger.Tap("Buttons/Confirm");
    game.StepSeconds(1);
  }
  EXPECT_EQ(GetPiggyBankCurrentCoins(), 0);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 4000);
  EXPECT_EQ(Fingertip::Read("Balances/Coins/Amount"), "0");
  finger.Tap(Vector2(200, 200));
  game.StepSeconds(4);
  EXPECT_EQ(Fingertip::Read("Balances/Coins/Amount"), "4000");
  finger.Tap(Vector2(200, 200));
  EXPECT_FALSE(IsOpen<PiggyRewardsPopupController>());
  EXPECT_TRUE(UIManager::Instance()->IsHUDClear());

  Coins() = 4100;
  Events::Raise(LatePurchaseEvent{.BundleId = "PIGGY_BANK_399"});  // paid after the popup closed
  EXPECT_EQ(GetPiggyBankCurrentCoins(), 0);
}

}  // namespace
