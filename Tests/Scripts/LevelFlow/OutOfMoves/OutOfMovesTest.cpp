#include "Engine/Input/ObjectPaths.h"
#include "Engine/Interface/Elements.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelFlow/OutOfMoves/ExtraMovesFTUEPopupController.h"
#include "Scripts/LevelFlow/OutOfMoves/PreFailPopupController.h"
#include "Scripts/LiveEvents/CollectionLeague/SinglePlayerLeagueEventManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/SeasonPass/SeasonPassEventManager.h"
#include "Scripts/Store/Ads/AdsManager.h"
#include "Scripts/Teams/Events/TeamEventManager.h"
#include "Scripts/UI/Framework/AnimatorEvents.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Store/TestAds.h"

namespace {

using Boosters = std::map<BoosterType, int>;
using Feature = FeatureGates::FeatureType;
constexpr auto Rocket = BoosterType::MATCH4_RANDOM_REPLACEMENT,
               Bomb = BoosterType::MATCHL_RANDOM_REPLACEMENT,
               Wheel = BoosterType::MATCH5_RANDOM_REPLACEMENT;

TEST(OfferRulesTest, StepsEndWithTheFifthAndMissingOnesAreBuiltIn) {
  const std::vector<ContinueStep> two = {{7}, {0, 0, 0, 2}}, six = {{1}, {2}, {3}, {4}, {9}, {6}};
  EXPECT_EQ(OfferRules::StepOf(two, 1).Moves, 7);
  EXPECT_EQ(OfferRules::BoostersOf(OfferRules::StepOf(two, 2)), (RewardMap{{ToText(Wheel), 2}}));
  EXPECT_EQ(OfferRules::StepOf(two, 2).Moves, 5) << "the makers may leave the number out";
  EXPECT_EQ(OfferRules::StepOf(two, 3).Moves, 5);
  EXPECT_EQ(OfferRules::BoostersOf(OfferRules::StepOf(two, 7)),
            (RewardMap{{ToText(Rocket), 2}, {ToText(Bomb), 2}, {ToText(Wheel), 2}}));
  EXPECT_EQ(OfferRules::StepOf(six, 6).Moves, 9);
}

TEST(OfferRulesTest, TheDealIsForThoseBelowItsThresholdFromItsOfferOn) {
  const struct {
    int surfacePoint, threshold, count, coins;
    bool isDue;
    int moves = 10;
  } cases[] = {{0, 0, 1, 899, true},    {0, 0, 1, 900, false},    {3, 0, 2, 0, false},
               {3, 0, 3, 0, true},      {0, 2000, 1, 1999, true}, {0, 100, 1, 100, false},
               {0, 0, 1, 899, false, 0}};
  for (const auto& each : cases) {
    OutOfCoinsSpecialDealConfig deal{.BonusMoves = each.moves,
                                     .OutOfMovesSurfacePoint = each.surfacePoint,
                                     .HardCurrencyBalanceThreshold = each.threshold};
    EXPECT_EQ(OfferRules::IsDealDue(deal, each.count, each.coins, 900), each.isDue)
        << &each - cases;
  }
}

/// In the first level, with the lesson switched off.
class OutOfMovesTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Switch(Feature::EXTRA_MOVES_FTUE, false);
    finger.Tap("NextLevel");
    board.AwaitFirstMove();
  }

  static BoardSessionManager& Session() { return *BoardFinger::Level().CurrentSession(); }
  static Ref<PreFailPopupController> Offer() {
    return UIManager::Instance()->GetActivePopup<PreFailPopupController>();
  }
  static void Switch(Feature feature, bool on) {
    FeatureGates::Instance().SetFeatureEnabled(feature, on);
  }
  static void RiskStreakOrderAndPass() {
    using enum MetaGameMode;
    auto streak = std::make_shared<HotStreakEventConfig>();
    streak->Id = "Streak";
    PlayerEventData::GetEventData(streak->Id, true);
    PlayerEventManager::Get<HotStreakEventManager>()->SetCurrentEvent(streak);
    PlayerEventManager::Get<HotStreakEventManager>()->SetPreviousTier(2);
    PlayerEventManager::Get<TeamEventManager>()->PutAtStake({{"MATCH_FOUR_PIECE", 3}});
    PlayerEventManager::Get<SeasonPassEventManager>()->PutAtStake({{"BADGE", 1}});
    GameManager::Instance()->SetCurrentMetaGameMode(DEFAULT | HOT_STREAK | TE | BP | FTT);
  }

  /// The board stays untouched, so that no booster wins the level.
  void OpenOffer() {
    Session().ResetMoves();
    Show<PreFailPopupController>([](auto& popup) { popup.Init({}, false); });
  }
  /// Returns the boosters that came with the moves.
  Boosters TakeMoves(int moves) {
    Boosters boosters = std::exchange(Session().MidlevelBoosters, {});
    EXPECT_EQ(Session().Moves(), moves);
    game.StepSeconds(1.5);
    EXPECT_FALSE(Offer());
    EXPECT_EQ(Fingertip::Read("Moves/Count"), ToText(moves));
    return boosters;
  }
  Boosters PlayOn(int moves) {
    Offer()->PlayOnButton()->Click();
    return TakeMoves(moves);
  }

  BoardFinger board{finger};
};

TEST_F(OutOfMovesTest, BonusesRiseWithEveryOfferAndPricesOnlyWithPaidOnes) {
  PlayerRecord().inventory = {{"HARD_CURRENCY", 20'000}, {"FREE_CONTINUE", 1}};
  const Boosters most = {{Rocket, 2}, {Bomb, 2}, {Wheel, 2}};
  const std::pair<int, Boosters> offers[] = {{0, {}},
                                             {900, {{Rocket, 1}}},
                                             {1300, {{Rocket, 1}, {Bomb, 1}}},
                                             {1700, {{Rocket, 1}, {Bomb, 1}, {Wheel, 1}}},
                                             {2100, most},
                                             {2500, most},
                                             {2500, most}};
  float pace = Clock::Scale();
  for (const auto& [price, boosters] : offers) {
    int coins = ThePlayer().HardCurrencyBalance();
    OpenOffer();
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_EQ(PlayOn(5), boosters) << price;
    EXPECT_EQ(coins - ThePlayer().HardCurrencyBalance(), price);
    EXPECT_EQ(Clock::Scale(), pace);
  }
}

TEST_F(OutOfMovesTest, WhatWasMeantForTheBoardNeitherBuysNorGivesUp) {
  PlayerRecord().inventory = {{"HARD_CURRENCY", 1000}};
  Session().ResetMoves();
  UIManager::Instance()->OpenPopup<PreFailPopupController>(
      [](Ref<PreFailPopupController> popup) { popup->Init({}, false); });
  ASSERT_TRUE(game.StepUntil([] { return Offer() != nullptr; }));
  for (int round = 0; round < 12; ++round) {
    for (const char* button : {"PlayOn", "Body/Close"})
      finger.Tap(Elements::ToScreen(*FollowPath(button).front(), {}));
    finger.Press("Escape");
  }
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 1000);
  ASSERT_TRUE(IsOpen<PreFailPopupController>());
  finger.Tap(Elements::ToScreen(*Offer()->PlayOnButton()->Object(), {}));
  TakeMoves(5);
}

TEST_F(OutOfMovesTest, OfflineNothingIsBoughtAndTheButtonComesBack) {
  PlayerRecord().inventory = {{"HARD_CURRENCY", 1000}};
  OpenOffer();
  GameManager::Instance()->SetOffline(true);
  finger.Tap("PlayOn");
  ASSERT_TRUE(IsOpen<MessagePopupController>());
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 1000);
  EXPECT_TRUE(Offer()->PlayOnButton()->IsInteractable());
  EXPECT_EQ(Offer()->PlayOnButton()->Get<CanvasGroup>()->Alpha(), 1);
}

TEST_F(OutOfMovesTest, TheDealWaitsThroughTheStoreUntilItCanBePaid) {
  Session().CurrentOutOfMovesCount = 1;
  OpenOffer();
  finger.Tap("PlayOn");
  ASSERT_TRUE(IsOpen<StorePopupController>());
  UIManager::Instance()->ClosePopupsOfType<StorePopupController>();
  PlayerRecord().inventory = {{"HARD_CURRENCY", 1299}};
  Offer()->StorePopupPurchaseSucceeded();
  EXPECT_EQ(Session().Moves(), 0);
  EXPECT_TRUE(Offer()->PlayOnButton()->IsInteractable());

  PlayerRecord().inventory = {{"HARD_CURRENCY", 1300}};
  Offer()->StorePopupPurchaseSucceeded();
  EXPECT_EQ(TakeMoves(10), (Boosters{{Rocket, 2}, {Bomb, 2}, {Wheel, 2}}));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 0);
}

TEST_F(OutOfMovesTest, APremiumPassPaysForOneContinue) {
  auto pass = PlayerEventManager::Get<SeasonPassEventManager>();
  auto season = std::make_shared<SeasonPassEventConfig>();
  season->EndTimeUtc = Now() + Hour;
  pass->SetCurrentEvent(season);
  OpenOffer();
  pass->MidLevelPremiumBakingPassPurchase = true;
  Offer()->StorePopupPurchaseSucceeded();
  TakeMoves(5);
  EXPECT_FALSE(pass->MidLevelPremiumBakingPassPurchase);
  EXPECT_EQ(Session().FreeContinuesUsed, 0);
}

TEST_F(OutOfMovesTest, AnAdvertisementPaysItsOwnMovesOnceAndOnlyWhenWatched) {
  using enum AdsManagerUpdateEvent::Status;
  Session().CurrentOutOfMovesCount = 3;
  TestAds::Allow({{AdPlacement::MOVES, "MOVES", 4}});
  OpenOffer();
  finger.Tap("Watch");
  TestAds::End(finger, false);
  ASSERT_TRUE(IsOpen<PreFailPopupController>());
  EXPECT_EQ(Session().Moves(), 0);

  for (auto status : {REWARDED, CLOSED, REWARDED, CLOSED})
    Events::Raise(AdsManagerUpdateEvent{{}, AdPlacement::MOVES, status, {{"MOVES", 4}}});
  EXPECT_EQ(World::FindByName("Sign")->GetBelow<Text>()->GetText(), "+4");
  EXPECT_EQ(TakeMoves(4), Boosters());
  EXPECT_EQ(Session().FreeContinuesUsed, 1);
}

TEST_F(OutOfMovesTest, WithoutAPriceNothingIsSold) {
  Economy().LoadEconomyData({});
  OpenOffer();
  EXPECT_EQ(Logged("Could not find bundle with id: FIVE_MOVES_1"), 1);
  EXPECT_FALSE(Offer()->PlayOnButton()->Object()->IsActive());
  finger.Tap("GiveUp");
  EXPECT_FALSE(IsOpen<PreFailPopupController>());
}

TEST_F(OutOfMovesTest, TheLessonIsFreeThreeTimesAndItsCoinsAreOnlyForShow) {
  Switch(Feature::EXTRA_MOVES_FTUE, true);
  Economy().SetEconomyOverride(R"([{"id": "FIVE_MOVES_1", "cost": {"HARD_CURRENCY": 955}}])");
  PlayerRecord().inventory = {{"HARD_CURRENCY", 1000}};
  Heard<AnimationTriggerEvent> told;
  for (double secondsOfCoins : {3.0, 0.5, 0.0}) {
    OpenOffer();
    Show<ExtraMovesFTUEPopupController>([](auto& popup) { popup.Init(); });
    finger.Tap("Next");
    game.StepSeconds(secondsOfCoins);
    if (secondsOfCoins == 3)
      EXPECT_EQ(Offer()->GetCoinCounter()->GetBelow<Text>()->GetText(), "1955");
    PlayOn(5);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
    EXPECT_FALSE(World::FindByName("LessonCoin"));
    EXPECT_EQ(PlayerRecord().inventory, (Items{{"HARD_CURRENCY", 1000}}));
  }
  EXPECT_EQ(told.Count(), 1u);
  OpenOffer();
  PlayOn(5);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 45);
}

TEST_F(OutOfMovesTest, LossesStandInTheConfiguredOrderAndTheOthersAfterThem) {
  using enum PreFailManager::ObjectiveType;
  PreFailManager& offers = PreFailManager::Instance();
  auto order = [&](std::vector<std::string> names) {
    offers.UpdateConfig({.SortOrder = std::move(names)});
    std::vector<PreFailManager::ObjectiveType> types;
    for (const auto& item : offers.GetEventObjectivesLost()) types.push_back(item.Type());
    return types;
  };
  PlayerEventManager::Get<SinglePlayerLeagueEventManager>()->PutAtStake({{"RED_PIECE", 9}});
  EXPECT_FALSE(offers.ShouldShow()) << "the mode lacks that event";
  RiskStreakOrderAndPass();
  EXPECT_THAT(order({"guild", "BakingPass"}), testing::ElementsAre(BakingPass, Streak, Guild));
  EXPECT_THAT(order({"Streak", "Guild", "Streak"}),
              testing::ElementsAre(Guild, Streak, BakingPass));
  EXPECT_EQ(offers.GetEventObjectivesLost()[0].Details[0].ItemKey, ToText(Rocket));
}

TEST_F(OutOfMovesTest, WithSomethingAtStakeGivingUpTakesASecondPressAndQuittingAWarning) {
  Heard<LevelEvent> events;
  auto count = [&](LevelEvent::EventType type) {
    return std::ranges::count(events.events, type, &LevelEvent::Type);
  };
  RiskStreakOrderAndPass();
  for (const char* button : {"Pause", "Quit", "KeepPlaying"}) {
    finger.Tap(button);
    game.StepSeconds(1);
  }
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);

  OpenOffer();
  finger.Tap("Body/Close");
  ASSERT_TRUE(IsOpen<PreFailPopupController>());
  finger.Tap("GiveUp");
  finger.Press("Escape");
  EXPECT_FALSE(IsOpen<PreFailPopupController>());
  EXPECT_EQ(count(LevelEvent::EventType::Fail), 1);
  EXPECT_EQ(count(LevelEvent::EventType::Quit), 0);
}

}  // namespace
