#include <set>

#include <gmock/gmock.h>

#include "Backend/Phone/LocalAttribution.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Analytics/EventParams.h"
#include "Scripts/Analytics/Store/TransactionAnalytics.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/Data/Economy/StoreItem.h"
#include "Scripts/Social/MailManager.h"
#include "Tests/Backend/Attributed.h"
#include "Tests/Backend/TestBackend.h"
#include "Tests/Scripts/Store/Purchases/TestBuyer.h"

namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

class TransactionsTest : public BackendTest {
 protected:
  void SetUp() override {
    game.KeepCalm();
    ASSERT_TRUE(game.StartToMap());
    _begun = backend.Analytics().Events().size();
  }

  /// What was gained, spent and bought in this test, as "item_received X_BREAKER 2".
  std::vector<std::string> Told() {
    std::vector<std::string> told;
    for (const Value& event : Money())
      told.push_back(event["event"].ToText() + " " + event["item_name"].ToText() +
                     event["bundle_name"].ToText() + " " + event["item_value"].ToText() +
                     event["HARD_CURRENCY"].ToText());
    return told;
  }
  std::vector<Value> Money() const {
    std::vector<Value> money;
    const auto& events = backend.Analytics().Events();
    for (std::size_t i = _begun; i < events.size(); ++i) {
      Value parameters = events[i].Parameters;
      if (!parameters["transaction_id"].IsText()) continue;
      parameters["event"] = events[i].Name;
      money.push_back(parameters);
    }
    return money;
  }

 private:
  std::size_t _begun = 0;
};

TEST_F(TransactionsTest, AllOfOneGrantShareItsId) {
  AnalyticsManager::RecordBackendTransaction({.Id = "Present",
                                              .Cost = {{"HARD_CURRENCY", 90}},
                                              .Reward = {{"X_BREAKER", 2}, {"ROW_BREAKER", 1}}},
                                             AnalyticsManager::TransactionType::game_bundle, 5,
                                             "daily_calendar", {});
  EXPECT_THAT(Told(), ElementsAre("item_received Present 5", "item_received X_BREAKERPresent 2",
                                  "item_received ROW_BREAKERPresent 1",
                                  "item_spent HARD_CURRENCYPresent 90", "transaction Present "));
  std::set<std::string> ids;
  for (const Value& event : Money()) {
    ids.insert(event["transaction_id"].ToText());
    EXPECT_EQ(event["item_source"], "daily_calendar");
  }
  EXPECT_EQ(ids.size(), 1u);
}

TEST_F(TransactionsTest, APresentByMailIsTold) {
  MailManager::TryApplyBackendMailPayload(ValueMap{{"BundleId", "WEEKLY_GIFT_1"}}, "Generic");
  EXPECT_THAT(Told(), Contains(HasSubstr("item_received")));
}

TEST_F(TransactionsTest, APurchaseIsToldWithItsPriceAndToThoseWhoCountRevenue) {
  AttributionKit::Instance().Start({});
  TestBuyer buyer;
  for (const char* choice : {"Cancel", "Buy"}) {
    buyer.Buy("coin_pack_199");
    game.StepSeconds(0.5);
    Fingertip(game).Tap(std::string("Choices/") + choice);
    game.StepSeconds(0.5);
  }
  EXPECT_EQ(EventsOf("iap_start").size(), 2u);
  EXPECT_EQ(EventsOf("iap_cancel").size(), 1u);
  ASSERT_EQ(EventsOf("transaction").size(), 1u);
  const Value bought = EventsOf("transaction")[0].Parameters;
  EXPECT_EQ(bought["transaction_type"], "iap_purchase");
  EXPECT_EQ(bought["real_currency_amount"], 1.99);
  EXPECT_EQ(bought["context"], "test");
  EXPECT_EQ(Attributed("b3kq7z"), 1);
  auto isPurchaseLog = [](const auto& note) { return note.Name == "social_network_purchase"; };
  EXPECT_EQ(std::ranges::count_if(backend.Analytics().Notes(), isPurchaseLog), 1);
}

TEST_F(TransactionsTest, AnUnknownItemIsNotToldAsSpent) {
  AnalyticsManager::RecordConsumeItem("MOON", 1);
  EXPECT_THAT(log, HasSubstr("StoreItem not found: MOON"));
  AnalyticsManager::RecordConsumeItem("ENERGY", 3);
  EXPECT_THAT(Told(), ElementsAre("item_spent ENERGY 3"));
}

}  // namespace
