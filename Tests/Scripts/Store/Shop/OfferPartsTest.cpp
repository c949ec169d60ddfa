#include <gmock/gmock.h>

#include "Engine/App/Device.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Content/Template.h"
#include "Engine/Interface/Text.h"
#include "Engine/Scene/Scenes.h"
#include "Scripts/Store/Purchases/StoreProduct.h"
#include "Scripts/Store/Shop/OfferCountdown.h"
#include "Scripts/Store/Shop/PriceStrikethrough.h"
#include "Tests/Engine/TestEngine.h"

namespace {

/// What all offers share, on a screen of its own.
class OfferPartsTest : public testing::Test {
 protected:
  OfferPartsTest() {
    ContentFiles::Add("test", {{"Templates/TestOffer.json", R"({
      "rect": {},
      "PriceStrikethrough": { "priceText": "Price", "basePriceText": "Before", "strikeThrough": "Strike" },
      "OfferCountdown": { "timeLeft": "Left", "lastChanceRibbon": "Ribbon", "lastChanceTimer": "Last" },
      "children": {
        "Price": { "literal": "" }, "Before": { "literal": "", "children": { "Strike": { "rect": { "width": 200, "height": 9 } } } },
        "Left": { "literal": "" }, "Ribbon": { "active": false, "rect": {} }, "Last": { "active": false, "literal": "" } } })"}});
    Scenes::Load("Stage");
    engine.Step();
    offer = Templates::Make("TestOffer", World::FindByName("Canvas"));
    engine.Step();
  }
  std::string Read(const char* part) const { return offer->Find(part)->Get<Text>()->GetText(); }
  bool IsShown(const char* part) const { return offer->Find(part)->IsActive(); }

  TestEngine engine;
  Ref<SceneObject> offer;
};

TEST_F(OfferPartsTest, ThePriceCountsDownFromWhatItWasHoweverTheStoreWritesIt) {
  auto price = offer->Get<PriceStrikethrough>();
  StoreProduct product{
      .Price = "USD 1,99", .CurrencyCode = "USD", .PriceDecimal = Decimal::OfCents(199)};
  price->Init(&product, 50);
  EXPECT_EQ(Read("Before"), "$3.98");
  EXPECT_FALSE(IsShown("Price"));
  engine.StepSeconds(1.2);
  EXPECT_TRUE(IsShown("Price"));
  EXPECT_THAT(Read("Price"), testing::AnyOf("$3.88", "$3.78", "$3.68", "$3.58", "$3.48"));
  engine.StepSeconds(3);
  EXPECT_EQ(Read("Price"), "$1.99");
}

TEST_F(OfferPartsTest, APriceThatCannotBeComparedJustStands) {
  auto price = offer->Get<PriceStrikethrough>();
  struct Case {
    StoreProduct product;
    int discount;
  };
  for (Case each : {Case{{.Price = "1,99 €", .CurrencyCode = "EUR"}, 50},
                    Case{{.Price = "$1.99", .CurrencyCode = "USD"}, 100},
                    Case{{.Price = "$1.99", .CurrencyCode = "USD"}, 0}}) {
    each.product.PriceDecimal = Decimal::OfCents(199);
    price->Init(&each.product, each.discount);
    engine.StepSeconds(1);
    EXPECT_EQ(Read("Price"), each.product.Price);
    EXPECT_TRUE(IsShown("Price"));
    EXPECT_FALSE(IsShown("Before"));
  }
}

TEST_F(OfferPartsTest, AnOfferRunsIntoItsLastChanceAndEndsWithIt) {
  double left = 2, lastChance = 20;
  int ends = 0;
  offer->Get<OfferCountdown>()->Init({.TimeLeft = [&] { return TimeSpan::Seconds(left); },
                                      .IsLastChance = [&] { return left <= 0 && lastChance > 0; },
                                      .OnEnded = [&] { ++ends; }});
  EXPECT_EQ(Read("Left"), "2s");
  EXPECT_FALSE(IsShown("Ribbon"));
  left = 0;
  engine.StepSeconds(0.6);
  EXPECT_TRUE(IsShown("Ribbon"));
  EXPECT_EQ(Read("Last"), "15s");
  engine.StepSeconds(2);
  EXPECT_EQ(Read("Last"), "13s");
  lastChance = 0;
  engine.StepSeconds(1.1);
  EXPECT_EQ(Read("Left"), "Ended");
  EXPECT_EQ(ends, 1);
}

}  // namespace
