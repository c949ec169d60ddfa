#include "Engine/Content/ContentFiles.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Audio/MusicPlayer.h"
#include "Scripts/LevelFlow/Rewards/HudFlight.h"
#include "Scripts/LevelFlow/Rewards/OpenProgressionBonusPopupCommand.h"
#include "Scripts/LevelFlow/Rewards/TweenCoinsToHUD.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Map/Hud/MapLivesPanel.h"
#include "Scripts/UI/Items/ItemDisplayAddon.h"
#include "Scripts/UI/Profile/EditProfilePopupController.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using testing::ElementsAre;

class RewardPopupTest : public PlayerTest {
 protected:
  const RewardMap mixed = {
      {"X_BREAKER", 2}, {"HARD_CURRENCY", 12}, {"UNLIMITED_LIVES", 1'800'000}, {"ROW_BREAKER", 1}};

  static Ref<MapHUD> Display() { return UIManager::Instance()->MapHUD(); }
  static int ShownCoins() { return std::stoi(Fingertip::Read("TopLeft/Coins/Amount")); }
  static void Pay(const RewardMap& rewards) {
    ThePlayer().ApplyRewardFromMap(rewards);
    Events::Raise(PlayerInventoryUpdatedEvent());
  }
  template <class Popup = ProgressionBonusPopup>
  Ref<Popup> Present(const RewardMap& rewards, RewardPresentation presentation = {}) {
    Pay(rewards);
    presentation.callback = [this] { ++callbacks; };
    Ref<Popup> opened;
    UIManager::Instance()->OpenPopup<Popup>([&](Ref<Popup> popup) { opened = popup; });
    game.StepUntil([&] { return static_cast<bool>(opened); });
    opened->Init(rewards, presentation);
    return opened;
  }
  /// The counts of the thrown items, in the order in which they came.
  static std::vector<std::string> Thrown(const Ref<ProgressionBonusPopup>& popup) {
    std::vector<std::string> counts;
    for (const Ref<SceneObject>& part : popup->Object()->Find("Stage")->Children()) {
      if (auto count = part->Find("Count")) counts.push_back(count->Get<Text>()->GetText());
    }
    return counts;
  }
  /// All values that the coin counter shows until then.
  std::vector<int> CoinsUntil(const std::function<bool()>& isOver) {
    std::vector<int> seen;
    EXPECT_TRUE(game.StepUntil([&] {
      if (seen.empty() || seen.back() != ShownCoins()) seen.push_back(ShownCoins());
      return isOver();
    }));
    return seen;
  }
  void ExpectAllSettled() {
    game.StepSeconds(1);
    EXPECT_TRUE(UIManager::Instance()->IsHUDClear());
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled());
    EXPECT_TRUE(World::FindAll<HudFlight>(true).empty());
    EXPECT_FALSE(Display()->LivesCounter()->isWaitingForReward);
    EXPECT_EQ(ShownCoins(), ThePlayer().HardCurrencyBalance());
    Pay({{"HARD_CURRENCY", 1}});
    EXPECT_EQ(ShownCoins(), ThePlayer().HardCurrencyBalance()) << "it follows the balance again";
  }

  int callbacks = 0;
};

TEST_F(RewardPopupTest, ThrowsItemsInOrderAndCountsCoinsAsTheyLand) {
  Heard<ProgressionBonusPopupClosedEvent> closed;
  auto popup = Present(mixed);
  EXPECT_EQ(AudioManager::Instance()->GlobalMusicPlayer()->LastMusicId(),
            AudioIdentifier::PROGRESSION_CHEST_MEDIUM);
  game.StepSeconds(0.6);
  finger.Tap(popup);  // too early
  game.StepSeconds(3);
  EXPECT_THAT(Thrown(popup), ElementsAre("x2", "x12", "30m", "x1"));

  finger.Tap(popup);
  finger.Tap(popup);
  EXPECT_THAT(CoinsUntil([&] { return !popup; }), ElementsAre(0, 2, 4, 6, 8, 12));
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 12);
  ExpectAllSettled();
  EXPECT_EQ(closed.Count(), 1u);
  EXPECT_EQ(callbacks, 1);
}

TEST_F(RewardPopupTest, ClosedAtAnyMomentItLeavesNothingBehind) {
  int runs = 0;
  for (int frames : {0, 30, 90, 110, 132, 146}) {
    for (bool atOnce : {false, true}) {
      SCOPED_TRACE(Format("after {0} frames, at once: {1}", frames, atOnce));
      auto popup = Present(mixed);
      for (int frame = 0; frame < frames; ++frame) {
        popup->OnUserClick();
        game.Step();
      }
      ASSERT_TRUE(popup);
      atOnce ? UIManager::Instance()->ClosePopup(popup) : popup->OnCancel();
      ExpectAllSettled();
      EXPECT_EQ(callbacks, ++runs);
    }
  }
}

TEST_F(RewardPopupTest, OnlyThePresentCanLeaveTheCounterAlone) {
  auto claim = [&](Ref<ProgressionBonusPopup> popup) {
    game.StepSeconds(1.5);
    finger.Tap(popup);
    return CoinsUntil([&] { return !popup; });
  };
  const RewardMap coins = {{"HARD_CURRENCY", 5}};
  EXPECT_THAT(claim(Present(coins, {.skipUpdatingHUD = true})), ElementsAre(5));
  EXPECT_THAT(claim(Present(coins, {.skipTweens = true})), ElementsAre(10));
  EXPECT_THAT(claim(Present<ProgressionBonusPopup_TreasureChest>(coins, {.skipUpdatingHUD = true})),
              ElementsAre(10, 11, 12, 13, 14, 15));
}

TEST_F(RewardPopupTest, ShowsSevenItemsAtMostWithTheRestToComeAndClosesWithoutAny) {
  RewardMap nine;
  for (int i = 1; i <= 9; ++i) nine[Format("ITEM_{0}", 10 - i)] = i;
  auto popup = Present(nine);
  game.StepSeconds(2);
  EXPECT_THAT(Thrown(popup), ElementsAre("x1", "x2", "x3", "x4", "x5", "x6", "x7"));
  EXPECT_EQ(Logged("Only support 7 bonuses right now, given bonuses are 9"), 1);

  Present({});
  ExpectAllSettled();
  EXPECT_TRUE(UnseenPrizes::Contains({{"ITEM_2", 8}, {"ITEM_1", 9}}));
  EXPECT_EQ(Logged("No items in passed bundle 0"), 1);
  EXPECT_EQ(callbacks, 2);
}

TEST_F(RewardPopupTest, WhatCannotBeMadeCountsAsArrived) {
  ContentFiles::Add("test", {{"Templates/GiftBoxRewardTween.json", "{}"},
                             {"Templates/TweenBoosterToHUD.json", "{}"},
                             {"Templates/CoinToHUD.json", "{}"}});
  auto popup = Present(mixed);
  game.StepSeconds(1.5);
  finger.Tap(popup);
  game.StepSeconds(1);
  ExpectAllSettled();
}

TEST_F(RewardPopupTest, APictureOpensTheProfileEditorWhenItHasLanded) {
  auto popup = Present({{"USER_PROFILE_KIT", 1}, {"HARD_CURRENCY", 5}});
  game.StepSeconds(1.5);
  finger.Tap(popup);
  ASSERT_TRUE(game.StepUntil([&] { return !popup; }));
  ASSERT_TRUE(IsOpen<EditProfilePopupController>());
  UIManager::Instance()->GetActivePopup<EditProfilePopupController>()->OnCancel();
  ExpectAllSettled();
}

TEST_F(RewardPopupTest, TheQueuedOneWaitsForThePlayer) {
  auto timeouts = std::make_shared<int>();
  AnalyticsManager::SetRecorder([timeouts](AnalyticsEventType type, const ValueMap&) {
    *timeouts += type == AnalyticsEventType::command_timeout;
  });
  CommandQueue::Instance().AddCommand(
      Make<OpenProgressionBonusPopupCommand>(CommandQueue::CommandType::SERVER_DRIVEN_ACTION, mixed,
                                             RewardPresentation{.occasion = {RewardType::Daily}}),
      true);
  game.StepSeconds(10);
  EXPECT_EQ(finger.Read("ProgressionBonusPopup/Stage/Ribbon"), "Daily Prize");
  EXPECT_EQ(*timeouts, 0);
}

TEST_F(RewardPopupTest, ADisplayFliesOnlyItsLastFillingAndCompletesOnce) {
  auto display = Templates::Make<ItemDisplayAddon>("ItemDisplay", Display()->Object());
  display->Init(RewardMap{{"HARD_CURRENCY", 500}}, true);
  display->Init(mixed, false);
  Pay({{"HARD_CURRENCY", 100}});
  display->TweenItems(nullptr, [&] { ++callbacks; });
  EXPECT_THAT(CoinsUntil([&] { return callbacks > 0; }), ElementsAre(100, 88, 90, 92, 94, 96, 100));
  EXPECT_TRUE(World::FindAll<HudFlight>().empty()) << "not before the last has landed";
  ExpectAllSettled();
  EXPECT_EQ(callbacks, 1);
}

TEST_F(RewardPopupTest, CoinsToTheCounterThatStandsInCompleteAlsoWithoutAny) {
  for (int coins : {3, 0}) {
    Pay({{"HARD_CURRENCY", coins}});
    auto flight = Templates::Make<TweenCoinsToHUD>("TweenCoinsToHUD", Display()->Object());
    flight->onComplete = [&] { ++callbacks; };
    flight->TweenToCoinsOnlyCounter(coins);
    EXPECT_EQ(finger.Read("CoinsOnly/Amount"), ToText(3 - coins));
    ASSERT_TRUE(game.StepUntil([&] { return !flight; }));
    EXPECT_EQ(finger.Read("CoinsOnly/Amount"), "3");
  }
  EXPECT_EQ(callbacks, 2);
  Display()->HideCoinsOnlyCounter(0, 0.2f);
  ExpectAllSettled();
}

}  // namespace
