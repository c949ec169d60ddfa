#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/CakeDecorator/CakeDecoratorEvents.h"
#include "Scripts/Data/Economy/EconomyManager.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Tests/Scripts/CakeDecorator/TestCakes.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class CakeDecoratingTest : public CakesTest {
 protected:
  static int Owned(const char* item) { return ThePlayer().GetItemBalance(item); }
  static int Coins() { return ThePlayer().HardCurrencyBalance(); }
};

TEST_F(CakeDecoratingTest, RefusesALayerThatCostsMoreThanThereIsOrCannotBeHad) {
  StandAt(1, 0, 0, 40);
  EXPECT_EQ(DecorateNext(), 0);
  EXPECT_EQ(Data().Currency, 40);
  EXPECT_THAT(Place(), ElementsAre(1, 0, 0));

  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::CAKE_DECORATOR_EVENT,
                                             false);
  Data().Currency = 50;
  EXPECT_EQ(DecorateNext(), 0) << "the event is off";
  EXPECT_EQ(Data().Currency, 50);
}

TEST_F(CakeDecoratingTest, FinishesACakeWithItsPatternsAndOnePrize) {
  StandAt(1, 0, 0, 130);
  EXPECT_EQ(DecorateNext(2), 1);
  EXPECT_THAT(Place(), ElementsAre(1, 0, 1));
  EXPECT_EQ(DecorateNext(1), 1);
  EXPECT_THAT(Place(), ElementsAre(1, 1, 0));
  EXPECT_EQ(Data().Currency, 0);
  EXPECT_EQ(Data().GetCakeDecoratorChoice(1, 0, 0), 2);
  EXPECT_EQ(Owned("CAKE_PATTERN_1_0_0_2"), 1);
  EXPECT_EQ(Owned("CAKE_PATTERN_1_0_1_1"), 1);
  EXPECT_EQ(Cakes().JustCompletedDessertIndex(), 0);

  int coins = Coins();
  RewardMap prize = Cakes().ApplyRewardForFinishedDessert();
  EXPECT_GT(prize["HARD_CURRENCY"], 0);
  EXPECT_EQ(Coins(), coins + prize["HARD_CURRENCY"]);
  EXPECT_THAT(Cakes().ApplyRewardForFinishedDessert(), IsEmpty());
}

TEST_F(CakeDecoratingTest, FinishesAnEpisodeWhosePrizeWaitsInTheRecord) {
  StandAt(1, 1, 1, 100);
  EXPECT_EQ(DecorateNext(), 1);
  EXPECT_THAT(Place(), ElementsAre(2, 0, 0));
  EXPECT_THAT(Cakes().ApplyRewardForFinishedDessert(), IsEmpty()) << "that cake has none";
  EXPECT_TRUE(Data().PrizeAvailability);
  EXPECT_TRUE(IsQueued<OpenCakeDecoratorEpisodeEndPopupControllerCommand>());
  EXPECT_EQ(Cakes().ApplyFinalEpisodePrize(),
            EconomyManager::Instance().GetBundleInfo("CAKE_PRIZE_HONEY_HIVE")->Reward);
  EXPECT_THAT(Cakes().ApplyFinalEpisodePrize(), IsEmpty());
}

TEST_F(CakeDecoratingTest, LeavesTheIntroductionWithoutAPrize) {
  StandAt(0, 0, 2, 30);
  EXPECT_EQ(DecorateNext(), 1);
  EXPECT_THAT(Place(), ElementsAre(1, 0, 0));
  EXPECT_FALSE(Data().PrizeAvailability);
  EXPECT_FALSE(IsQueued<OpenCakeDecoratorEpisodeEndPopupControllerCommand>());
}

TEST_F(CakeDecoratingTest, ChangesPatternsFreeOfChargeOnTheCurrentCakeAndForCoinsOnAFinishedOne) {
  StandAt(1, 1, 1, 70);
  ThePlayer().ModifyItemBalance("HARD_CURRENCY", 100 - Coins());
  EXPECT_EQ(Decorate(0, 2, {1, 1}, true), 1);
  EXPECT_EQ(Coins(), 100);

  EXPECT_EQ(Decorate(0, 1, {1, 0}, true), 1);
  EXPECT_EQ(Coins(), 25);
  EXPECT_EQ(Data().GetCakeDecoratorChoice(1, 0, 0), 1);
  EXPECT_EQ(Decorate(0, 1, {1, 0}, true), 1) << "it is owned now";
  EXPECT_EQ(Coins(), 25);
  EXPECT_EQ(Data().Currency, 70);
  EXPECT_THAT(Place(), ElementsAre(1, 1, 1));
}

TEST_F(CakeDecoratingTest, TradesLeftoverSugarOnce) {
  StandAt(3, 0, 0, 5000);
  EXPECT_THAT(Cakes().ConvertAltCurrency(), testing::Not(IsEmpty()));
  EXPECT_EQ(Data().Currency, 0);
  EXPECT_THAT(Cakes().ConvertAltCurrency(), IsEmpty());
}

TEST_F(CakeDecoratingTest, ReportsEachStepWithTheCakeAndLayerThatItWasTakenOn) {
  std::vector<std::string> steps;
  AnalyticsManager::SetRecorder([&](AnalyticsEventType type, const ValueMap& parameters) {
    if (type != AnalyticsEventType::decorator_event) return;
    const Value* spent = parameters.Find("alt_currency_spent");
    steps.push_back(Format("{0} {1} {2} {3}", parameters.Find("event_type")->ToText(),
                           parameters.Find("dessert_index")->ToInt(),
                           parameters.Find("dessert_layer_index")->ToInt(),
                           spent ? spent->ToInt() : -1));
  });
  StandAt(1, 0, 1, 80);
  Data().SetCakeDecoratorEpisodeUnlockTime(1, 1);
  DecorateNext();
  StandAt(3, 0, 0, 7);
  Cakes().ConvertAltCurrency();
  AnalyticsManager::SetRecorder({});
  EXPECT_THAT(steps,
              ElementsAre("Decorate 0 1 80", "Complete 0 1 -1", "Start 1 0 -1", "Convert 0 1 7"));
}

TEST_F(CakeDecoratingTest, GivesThePatternsOfFinishedCakesToPlayersOfOlderRecords) {
  StandAt(1, 1, 1);
  Data().OldChoicesAddedToInventory = false;
  Data().Choices = {{"1:0:0", 2}, {"1:1:0", 1}, {"10:1", 0}};
  Events::Raise(EconomyDataLoadedEvent());
  EXPECT_EQ(Owned("CAKE_PATTERN_1_0_0_2"), 1);
  EXPECT_EQ(Owned("CAKE_PATTERN_1_1_0_1"), 0) << "that cake is not finished";
  EXPECT_FALSE(Data().OldChoicesAddedToInventory) << "one could not be read";
  Data().Choices.erase("10:1");
  Events::Raise(EconomyDataLoadedEvent());
  EXPECT_TRUE(Data().OldChoicesAddedToInventory);
}

}  // namespace
