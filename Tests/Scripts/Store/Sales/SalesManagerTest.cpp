#include "Scripts/Store/Sales/SalesManager.h"

#include "Backend/Phone/LocalPhone.h"
#include "Engine/Data/Json.h"
#include "Engine/Text/Terms.h"
#include "Scripts/Analytics/Store/SpendingAnalytics.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Services/Android/AndroidPermissions.h"
#include "Scripts/Services/Notifications/NotificationHelpers.h"
#include "Scripts/Store/Purchases/InAppPurchaseManager.h"
#include "Scripts/Store/Sales/Popups/BaseIAPSalePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Ids = std::vector<std::string>;

/// Bundles that are named after their prices, and free extras.
class SalesManagerTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    std::vector<StoreItem> catalogue;
    for (int price : {99, 199, 499, 999, 1999})
      catalogue.push_back({.Id = "P" + ToText(price), .PriceUsd = price, .Reward = {{"SUN", 1}}});
    for (const char* gift : {"GIFT", "BONUS"})
      catalogue.push_back({.Id = gift, .Reward = {{gift, 1}}});
    catalogue.push_back({.Id = "CAKE", .Reward = {{"R1_CAKE_1", 1}}});
    Economy().LoadEconomyData(catalogue);
  }

  /// A sale of an hour, which begins in `starts` minutes.
  static Value Sale(const std::string& id, double starts, const std::string& more = "{}") {
    auto start = Now() + static_cast<std::int64_t>(starts * Minute);
    Value sale = ValueMap{{"Id", id},
                          {"Type", "Donut"},
                          {"StartTime", start},
                          {"EndTime", start + Hour},
                          {"AvailableBundles", Value::List{"P99", "P199"}}};
    for (const auto& [key, value] : ParseJson(more).Entries()) sale[key] = value;
    return sale;
  }
  void Offer(const Value::List& sales) {
    SetRemote("holiday_sales", WriteJson(sales));
    Sales().Init();
  }
  static SalesManager& Sales() { return Economy().SalesManager(); }
  static Ids Active() {
    Ids ids;
    for (const auto& sale : Sales().GetActiveSaleConfigs()) ids.push_back(sale.Id);
    return ids;
  }
};

TEST_F(SalesManagerTest, KeepsWhatMayStillConcernThePlayerAndForgetsWhatIsOver) {
  std::int64_t away = 13 * 60;  // minutes that go by before the values are fetched
  for (const char* id : {"Over", "Newer", "Broken"}) PlayerRecord().ActiveSales[id];
  Offer({Sale("Over", away - 100), Sale("Newer", away - 10, R"({"MinClientVersion": 1000000000})"),
         Sale("Broken", away - 10, R"({"AvailableBundles": ["P99", "NONE"]})"), 7,
         Sale("Empty", away - 10, R"({"AvailableBundles": []})"), Sale("Running", away - 10),
         Sale("Running", away - 10), Sale("Later", away + 90)});
  EXPECT_THAT(Active(), ElementsAre("Running"));
  EXPECT_TRUE(Sales().HolidaySalesConfigs().contains("Later"));
  EXPECT_FALSE(PlayerRecord().ActiveSales.contains("Over"));
  EXPECT_FALSE(PlayerRecord().ActiveSales.contains("Newer"));
  EXPECT_TRUE(PlayerRecord().ActiveSales.contains("Broken"));
  EXPECT_EQ(Logged("Skip sales Broken due to missing economy bundles"), 1);

  Sales().Init();  // a planned start is planned only once
  Pass(95 * Minute);
  game.StepSeconds(1.1);
  EXPECT_THAT(Active(), ElementsAre("Running", "Later"));
  EXPECT_EQ(PlayerRecord().ActiveSales["Later"].SelectedSaleBundles, (Ids{"P99", "P199"}));
}

TEST_F(SalesManagerTest, ChoosesByWhatThePlayerHasPaid) {
  struct Case {
    const char* type;
    int maxSpend;
    bool hasFreeSlot;
    Ids pool, selected;
  };
  const Ids all{"P1999", "P99", "P499", "P199", "P999"}, usual{"GIFT", "P99", "P199"};
  for (const Case& each : {Case{"", 499, true, all, usual},
                           {"Default", 499, true, all, usual},
                           {"Upsell", 499, true, all, {"GIFT", "P499", "P999"}},
                           {"Upsell", 0, true, all, {"GIFT", "P99", "P199"}},
                           {"Upsell", 5000, true, all, {"GIFT", "P999", "P1999"}},
                           {"Upsell", 499, false, all, {"P499", "P999", "P1999"}},
                           {"Downsell", 499, true, all, {"GIFT", "P199", "P499"}},
                           {"Downsell", 0, true, all, {"GIFT", "P99", "P199"}},
                           {"Downsell", 5000, true, all, {"GIFT", "P999", "P1999"}},
                           {"Downsell", 999, false, all, {"P199", "P499", "P999"}},
                           {"Upsell", 499, true, {"P99", "P199"}, usual},
                           {"upsell", 499, true, all, usual}}) {
    BackendHolidaySalesConfig sale{.AvailableBundles = usual,
                                   .PossibleBundles = each.pool,
                                   .SaleType = each.type,
                                   .FreeSlotDisabled = !each.hasFreeSlot};
    EXPECT_EQ(Sales().SelectProperBundlesForSale(each.maxSpend, sale), each.selected)
        << each.type << each.maxSpend;
  }
}

TEST_F(SalesManagerTest, APurchaseBringsItsExtraAndTheLastOneTheBonusOnce) {
  double soon = 13 * 60 - 10;
  Offer({Sale("Sale", soon,
              R"({"FreeAdditionalBundles": ["", "GIFT"], "FinalBonusBundle": "BONUS"})"),
         Sale("Other", soon, R"({"AvailableBundles": ["P499"]})")});
  auto buy = [](const std::string& bundle) {
    Sales().TryApplyFreeAdditionalBundle("Sale", bundle);
    Sales().MarkSaleBundlePurchased("Sale", bundle);
  };
  auto left = [](const char* sale) {
    Ids ids;
    for (const StoreItem& bundle : Sales().GetPurchasableSaleStoreItems(sale))
      ids.push_back(bundle.Id);
    return ids;
  };
  buy("P99");
  EXPECT_EQ(PlayerRecord().inventory, Items{});
  EXPECT_THAT(left("Sale"), ElementsAre("P199"));
  buy("P199");
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"GIFT", 1}, {"BONUS", 1}}));
  Sales().MarkSaleBundlePurchased("Sale", "P199");
  EXPECT_EQ(PlayerRecord().inventory.at("BONUS"), 1);
  EXPECT_EQ(Logged("Sale bundle was already purchased: Sale P199"), 1);
  EXPECT_TRUE(Sales().GetActiveSaleConfig("Sale")->IsSalesCompletedByPlayer());
  EXPECT_THAT(left("Sale"), IsEmpty());
  EXPECT_THAT(left("Other"), ElementsAre("P499"));

  // From now on, a kill loses nothing.
  game.Step();
  PlayerRecord() = {};
  ASSERT_TRUE(Load());
  EXPECT_EQ(PlayerRecord().inventory.at("BONUS"), 1);
  EXPECT_EQ(PlayerRecord().ActiveSales["Sale"].PurchasedBundles.size(), 2u);
}

TEST_F(SalesManagerTest, WhatIsPaidLaterCountsInItsSaleAndBringsItsExtraAlsoAfterTheEnd) {
  double now = 13 * 60;
  PlayerRecord().ActiveSales["Chosen"].SelectedSaleBundles = Ids{"P1999", "P999"};
  Offer({Sale("Sale", now - 10, R"({"FreeAdditionalBundles": ["", "GIFT"]})"),
         Sale("Past", now - 90,
              R"({"AvailableBundles": ["P499", "P999"], "FreeAdditionalBundles": ["BONUS", ""]})"),
         Sale("Chosen", now - 180, R"({"FreeAdditionalBundles": ["GIFT", "BONUS"]})")});
  for (const char* paid : {"P199", "P499", "P999", "P1999", "P0"})
    Events::Raise(LatePurchaseEvent{.BundleId = paid});
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"GIFT", 2}, {"BONUS", 2}}));
  EXPECT_THAT(PlayerRecord().ActiveSales["Sale"].PurchasedBundles, ElementsAre("P199"));
}

TEST_F(SalesManagerTest, WhatIsPaidLaterCountsInNoOtherSaleOfTheSameBundle) {
  double now = 13 * 60;
  Offer({Sale("Next", now - 10, R"({"FreeAdditionalBundles": ["", "GIFT"]})"),
         Sale("Past", now - 90, R"({"FreeAdditionalBundles": ["", "BONUS"]})")});
  Events::Raise(LatePurchaseEvent{.BundleId = "P199", .OfferId = "Past"});
  Events::Raise(LatePurchaseEvent{.BundleId = "P199", .OfferId = "LongGone"});
  Events::Raise(LatePurchaseEvent{.BundleId = "P199", .OfferId = ""});  // in no sale
  EXPECT_EQ(PlayerRecord().inventory, (Items{{"BONUS", 1}}));
  EXPECT_THAT(PlayerRecord().ActiveSales["Next"].PurchasedBundles, IsEmpty());
}

TEST_F(SalesManagerTest, ARecordTellsWhichBundlesOfTheSaleThePlayerHasNow) {
  Offer({Sale("Sale", 13 * 60 - 10)});
  Sales().MarkSaleBundlePurchased("Sale", "P199");
  AnalyticsManager::RecordIapEventSale("P199", "Sale");
  AnalyticsManager::RecordIapEventSale("P199", "Gone");
  std::vector<LocalAnalytics::Event> sent = Backend().Analytics().Events();
  std::erase_if(sent, [](const auto& event) { return event.Name != "iap_sale_event"; });
  ASSERT_EQ(sent.size(), 1u);
  EXPECT_THAT(WriteJson(sent[0].Parameters),
              testing::HasSubstr(R"({"sale_id":"Sale","bundle_purchased":"P199",)"
                                 R"("P99":"False","P199":"True",)"));
}

TEST_F(SalesManagerTest, TheLastChanceIsForWhoHasSeenTheSaleAndNotDeclined) {
  Offer({Sale("Sale", 13 * 60 - 59, R"({"TimeForLastChance": 600000})")});
  auto sale = *Sales().GetActiveSaleConfig("Sale");
  EXPECT_TRUE(sale.IsRunning());
  EXPECT_EQ(sale.RunsUntil(), sale.EndTime);
  Pass(2 * Minute);
  EXPECT_FALSE(sale.IsRunning());
  PlayerRecord().ActiveSales["Sale"].IntroPlayed = true;
  EXPECT_TRUE(sale.IsRunning() && sale.IsLastChanceEnabled());
  EXPECT_EQ(sale.RunsUntil(), sale.EndTime + 10 * Minute);
  PlayerRecord().ActiveSales["Sale"].LastChanceDeclined = true;
  EXPECT_FALSE(sale.IsRunning());
  PlayerRecord().ActiveSales["Sale"].LastChanceDeclined = false;
  Pass(10 * Minute);
  EXPECT_FALSE(sale.IsRunning());
}

TEST_F(SalesManagerTest, ShowsItselfWhenItIsNewOnItsLastDayAndWhenLivesAreOut) {
  Offer({Sale("Sale", 13 * 60 - 10, R"({"MinimumSurfacingQuest": "1"})")});
  auto waits = [] {
    CommandQueue::Instance().FlushCommandQueue();
    Sales().TryShowSalesIntro("Sale");
    Sales().TryShowSalesIntro("Sale");  // replaces the first one
    return CommandQueue::Instance().Commands().size();
  };
  SalesProgressData& progress = PlayerRecord().ActiveSales["Sale"];
  EXPECT_EQ(waits(), 0u);
  PlayerRecord().completedQuests = {"1"};
  EXPECT_EQ(waits(), 1u);
  progress.IntroPlayed = true;
  EXPECT_EQ(waits(), 1u);
  progress.IntroPlayed24Remaining = true;
  EXPECT_EQ(waits(), 0u);

  ThePlayer().SetCurrentLives(0);
  PlayerPersistenceManager::SetIsFirstTimeOutOfLivesFtueTriggered(false);
  EXPECT_EQ(waits(), 0u);
  PlayerPersistenceManager::SetIsFirstTimeOutOfLivesFtueTriggered(true);
  EXPECT_EQ(waits(), 1u);
  PlayerRecord().inventory[Constants::FreeRefillItemID] = 1;
  EXPECT_EQ(waits(), 0u);
  PlayerRecord().inventory.clear();
  progress.PurchasedBundles = {"P99", "P199"};
  EXPECT_EQ(waits(), 0u);
}

TEST_F(SalesManagerTest, APopupThatWaitsWhileTheSaleIsSeenOrBoughtOutNeverOpens) {
  Offer({Sale("Sale", 13 * 60 - 10)});
  CommandQueue& queue = CommandQueue::Instance();
  for (const SalesProgressData& meanwhile :
       {SalesProgressData{.IntroPlayed = true, .IntroPlayed24Remaining = true},
        SalesProgressData{.PurchasedBundles = {"P99", "P199"}}}) {
    PlayerRecord().ActiveSales["Sale"] = {};
    queue.FlushCommandQueue();
    Sales().TryShowSalesIntro("Sale");
    EXPECT_EQ(queue.Commands().size(), 1u);
    PlayerRecord().ActiveSales["Sale"] = meanwhile;
    for (int i = 0; i < 2; ++i) queue.ExecuteCommand();
    EXPECT_TRUE(queue.Commands().empty());
    EXPECT_FALSE(IsOpen<BaseIAPSalePopupController>());
  }
}

TEST_F(SalesManagerTest, ASaleOfADecorationThatThePlayerHasIsOverForThem) {
  Offer({Sale("Cake", 14 * 60,
              R"({"AvailableBundles": ["P499"], "FreeAdditionalBundles": ["CAKE"]})"),
         Sale("More", 14 * 60, R"({"FreeAdditionalBundles": ["CAKE", "GIFT"]})")});
  auto isOver = [](const char* id) {
    return Sales().HolidaySalesConfigs().at(id).IsSalesCompletedByPlayer();
  };
  EXPECT_FALSE(isOver("Cake"));
  PlayerRecord().inventory["R1_CAKE_1"] = 1;
  EXPECT_TRUE(isOver("Cake"));
  EXPECT_FALSE(isOver("More"));
}

TEST_F(SalesManagerTest, TheFirstSaleForThePlayerIsShownOnThePhone) {
  const char* texts = R"({ "TimeForLastChance": 0, "NotificationKeys": {
      "startNotificationKey": "LN_Sale_Start", "24hEndingNotificationKey": "LN_Sale_Ending_24h" } })";
  auto announced = [] {
    NotificationHelpers::ReScheduleAllEvents();
    Ids messages;
    for (const auto& pending : LocalPhone::Instance().Notifications().Pending()) {
      auto kind = static_cast<LocalNotifType>(pending.id);
      if (kind >= LocalNotifType::SaleEventStart && kind <= LocalNotifType::SaleEventEndOneDay)
        messages.push_back(pending.message);
    }
    return messages;
  };
  LocalPhone::Instance().Permissions().SetGranted({AndroidPermissions::PostNotifications}, true);
  Value sale = Sale("Sale", 15 * 60, texts);
  sale["EndTime"] = sale["StartTime"].ToLong() + 72 * Hour;
  // The player has the extra of the first sale, and cannot see the second one yet.
  PlayerRecord().inventory["R1_CAKE_1"] = 1;
  Offer({Sale("Had", 14 * 60, R"({"AvailableBundles": ["P499"], "FreeAdditionalBundles": ["CAKE"],
              "NotificationKeys": {"startNotificationKey": "LN_Sale_Ending_7d"}})"),
         Sale("Locked", 14 * 60, R"({"MinimumSurfacingQuest": "1",
              "NotificationKeys": {"startNotificationKey": "LN_Sale_Ending_7d"}})"),
         sale});
  EXPECT_THAT(announced(), testing::UnorderedElementsAre(Terms::Get("LN_Sale_Start"),
                                                         Terms::Get("LN_Sale_Ending_24h")));
  Pass(3 * Hour);
  EXPECT_THAT(announced(), ElementsAre(Terms::Get("LN_Sale_Ending_24h")));
}

TEST_F(SalesManagerTest, AnUnknownThemeIsLoggedAndTheOthersGoOn) {
  Offer({Sale("Strange", 13 * 60 - 10, R"({"Type": "Moon"})"), Sale("Sale", 13 * 60 - 10)});
  CommandQueue::Instance().FlushCommandQueue();
  for (const char* id : {"Strange", "Sale"}) Sales().TryShowSalesIntro(id);
  EXPECT_EQ(CommandQueue::Instance().Commands().size(), 1u);
  EXPECT_EQ(Logged("Unsupported sales type moon"), 1);
}

}  // namespace
