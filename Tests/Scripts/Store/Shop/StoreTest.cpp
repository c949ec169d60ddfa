#include "Engine/Interface/Text.h"
#include "Engine/Text/Terms.h"
#include "Scripts/LiveEvents/Framework/EventUpdates.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/Store/Shop/BoosterPurchasePopupController.h"
#include "Scripts/Store/Shop/StoreBundleComponent.h"
#include "Scripts/Store/Shop/StorePopupController.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Scripts/UI/Popups/PendingActionController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;

class StoreTest : public PlayerTest {
 protected:
  void OpenStore() {
    StorePopupController::Open("menu", nullptr);
    game.StepSeconds(1);
  }
  static std::vector<std::string> Packs() {
    std::vector<std::string> names;
    Ref<StorePopupController> store = UIManager::Instance()->GetActivePopup<StorePopupController>();
    for (const auto& cell : store->Object()->GetAllBelow<StoreBundleComponent>())
      names.push_back(cell->Object()->Find("Inside/Name")->Get<Text>()->GetText());
    return names;
  }
  void Press(const std::string& button) {
    finger.Tap(button);
    game.StepSeconds(1);
  }
  static void OrderBySpending(bool on) {
    FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::SORT_STORE_INVERSE, on);
  }
};

TEST_F(StoreTest, EachEndOfAPurchaseLeavesAGameThatCanBePlayed) {
  LocalStore& phone = Backend().Store();
  struct Case {
    const char* name;
    std::function<void()> prepare;
    const char* choice;  // on the phone's sheet
    const char* message;
    bool isBought = false;
  };
  const Case cases[] = {
      {"bought", [] {}, "Choices/Buy", "", true},
      {"cancelled", [] {}, "Choices/Cancel", "UI_Purchase_Failure_UserCancelled"},
      {"declined", [&] { phone.FailNext(PurchaseFailureReason::PaymentDeclined); }, "",
       "UI_Purchase_Failure_PaymentDeclined"},
      {"forged", [&] { phone.SetForging(true); }, "Choices/Buy", "UI_Purchase_Duplicate_Receipt"},
      {"not confirmed",
       [&] {
         phone.SetForging(false);
         Backend().Functions().Refuse("validateReceipt", StatusCode::Unavailable, 1);
       },
       "Choices/Buy", "UI_Purchase_Validation_Network_Error"},
      {"asked for again, it arrives", [] {}, "", "", true},
      {"pending", [] {}, "Choices/PayLater", "UI_Purchase_Failure_ExistingPurchasePending"},
  };
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    PlayerRecord().inventory.clear();
    OpenStore();
    each.prepare();
    Press("StoreItemComponent/Buy");
    if (*each.choice) Press(each.choice);
    if (*each.message) {
      EXPECT_EQ(Fingertip::Read("MessagePopupController/Message"), Localize(each.message));
      Press("Buttons/Confirm");
    }
    EXPECT_FALSE(IsOpen<PendingActionController>());
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), each.isBought ? 1000 : 0);
    EXPECT_EQ(IsOpen<StorePopupController>(), !each.isBought);
    if (!each.isBought) finger.Press("Escape");
    EXPECT_FALSE(IsOpen<StorePopupController>());
  }
}

TEST_F(StoreTest, AStoreThatClosesDuringAPurchaseStillEndsIt) {
  OpenStore();
  Press("StoreItemComponent/Buy");
  UIManager::Instance()->ClosePopupsOfType<StorePopupController>();
  game.StepSeconds(0.5);
  Press("Choices/Buy");
  EXPECT_FALSE(IsOpen<PendingActionController>());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 1000);
}

TEST_F(StoreTest, ShowsSomePacksFirstAndAllOnDemandInTheOrderThatSuitsThePlayer) {
  OrderBySpending(false);
  OpenStore();
  EXPECT_THAT(Packs(), ElementsAre("Baker's Basket", "Picnic Hamper"));
  Press("ShowMore");
  EXPECT_THAT(Packs(), ElementsAre("Baker's Basket", "Picnic Hamper", "Traveller's Trunk",
                                   "Captain's Chest", "Festival Wagon"));
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);

  OrderBySpending(true);
  int threshold = ExperimentManager::Instance().MaxSpentThresholdForSorting();
  PlayerRecord().maxSpend = threshold;
  OpenStore();
  EXPECT_THAT(Packs(), ElementsAre("Baker's Basket", "Picnic Hamper"));
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);
  PlayerRecord().maxSpend = threshold + 1;
  OpenStore();
  EXPECT_THAT(Packs(), ElementsAre("Festival Wagon", "Captain's Chest"));
}

TEST_F(StoreTest, APackStandsBelowTheOffersAndNoneThatHasEndedTakesItsPlace) {
  using testing::_;
  OrderBySpending(false);
  StarterBundleV2Manager& offers = *StarterBundleV2Manager::Instance();
  const char* const bundles[] = {"STARTER_A_699", "STARTER_A_1999"};
  for (int index : {0, 1})
    offers.CurrentlyDisplayedBundles[index] = {.PriceBundleId = bundles[index]};
  auto packsWith = [&](int running) {
    for (int index : {0, 1})
      offers.BundleDisplayEndTimes[bundles[index]] = Now() + (index < running ? Hour : -Hour);
    UIManager::Instance()->CloseAllPopups();
    game.StepSeconds(1);
    OpenStore();
    return Packs();
  };
  EXPECT_THAT(packsWith(2), ElementsAre(_, _, "Baker's Basket"));
  EXPECT_THAT(packsWith(1), ElementsAre(_, "Baker's Basket"));
  EXPECT_THAT(packsWith(0), ElementsAre("Baker's Basket", "Picnic Hamper"));
}

TEST_F(StoreTest, ABoosterIsBoughtWithTheCoinsForWhichThePlayerWasSentHere) {
  int bought = 0;
  Show<BoosterPurchasePopupController>([&](BoosterPurchasePopupController& popup) {
    popup.Init(BoosterType::ROW_BREAKER, [&] {
      EXPECT_FALSE(UIManager::Instance()->IsPopupActive<BoosterPurchasePopupController>());
      ++bought;
    });
  });
  Press("BoosterPurchasePopupController/Buy");
  finger.Press("Escape");  // back to the booster
  game.StepSeconds(1);
  Press("BoosterPurchasePopupController/Buy");
  Events::Raise(LadderEventUpdate());  // the end of an event closes the store too
  game.StepSeconds(1);
  Press("BoosterPurchasePopupController/Buy");
  Press("StoreItemComponent/Buy");  // 1000 coins, too few
  Press("Choices/Buy");
  EXPECT_EQ(bought, 0);
  Press("BoosterPurchasePopupController/Buy");
  Press("StoreItemComponent/Buy");
  Press("Choices/Buy");
  game.StepSeconds(1);
  EXPECT_EQ(bought, 1);
  EXPECT_EQ(ThePlayer().GetItemBalance("ROW_BREAKER"), 3);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 800);
}

}  // namespace
