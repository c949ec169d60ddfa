// The hot streak in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Engine/Core/Format.h"
#include "Engine/Data/Records.h"
#include "Scripts/App/Commands/MultiPartCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/PlayerSaveFile.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakLayout.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

using enum BoosterType;
using enum LevelEvent::EventType;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Pair;

TEST(HotStreakTierBonusTest, KnowsItsBoostersAsAListAndAsCounts) {
  HotStreakTierBonus counted{.BoostersMap = {{MATCH4_RANDOM_REPLACEMENT, 2},
                                             {MATCH5_RANDOM_REPLACEMENT, 0},
                                             {MATCHL_RANDOM_REPLACEMENT, 1}}};
  EXPECT_THAT(
      counted.GetBoostersList(),
      ElementsAre(MATCHL_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT));
  HotStreakTierBonus listed{.Boosters = {MATCHL_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT}};
  EXPECT_THAT(listed.GetBoostersMap(), ElementsAre(Pair(MATCHL_RANDOM_REPLACEMENT, 2)));
}

class HotStreakEventTest : public testing::Test {
 protected:
  static HotStreakEventManager& Streak() {
    return *PlayerEventManager::Get<HotStreakEventManager>();
  }
  static int Tier() { return Streak().GetCurrentEventLevel(); }

  void SetUp() override {
    ASSERT_TRUE(StartAs(game, "EverythingOpen", {{"--at", "2027-03-10T20:00"}}));
    game.StepSeconds(1);
    ASSERT_TRUE(Streak().IsEventActive());
  }
  /// Replaces the calendar's event.
  static void Play(HotStreakEventConfig event) {
    event.Id = Format("Streak of {0}", event.Tiers.size());
    event.EndTimeUtc = Streak().CurrentEvent()->EndTimeUtc;
    PlayerEventData::GetEventData(event.Id, true);
    Streak().SetCurrentEvent(std::make_shared<HotStreakEventConfig>(event));
  }
  static void Begin() { Events::Raise(LevelEvent{.Type = Start}); }
  static void Win() {
    Begin();
    ThePlayer().LastPlayedLevel().LevelId = 1;
    Events::Raise(LevelSuccessEvent{.levelId = 1, .movesRemaining = 4});
  }
  static void Lose() {
    Begin();
    Events::Raise(LevelEvent{.Type = Fail});
  }

  TestGame game;
};

TEST_F(HotStreakEventTest, EachWinInARowTakesThePlayerUpATierAndALossTakesThemDown) {
  struct Case {
    int tierLoss;
    std::vector<int> afterWins;
    int afterLoss, afterNextWin;
  };
  for (const Case& streak : {Case{0, {1, 2, 3, 3}, 3, 3},
                             {1, {1, 2, 3, 3}, 2, 3},
                             {2, {1, 2}, 0, 1},
                             {3, {1, 2, 3}, 0, 1}}) {
    Play({.TierLoss = streak.tierLoss, .Tiers = std::vector<HotStreakTierBonus>(3)});
    PlayerEventData::GetEventData(Streak().CurrentEvent()->Id).maxEventLevel = 0;
    for (int tier : streak.afterWins) {
      Win();
      EXPECT_EQ(Tier(), tier) << "with a loss of " << streak.tierLoss;
    }
    Lose();
    EXPECT_EQ(Tier(), streak.afterLoss) << "with a loss of " << streak.tierLoss;
    Win();
    EXPECT_EQ(Tier(), streak.afterNextWin) << "with a loss of " << streak.tierLoss;
  }
}

TEST_F(HotStreakEventTest, ALevelGetsWhatTheTierBeforeItGives) {
  EXPECT_FALSE(Streak().GetHotStreakTierBonus());
  Win();
  Win();
  MetaGameModeUtils::LoadBoardScene(1);
  const auto& bonus = ThePlayer().LastPlayedLevel().HotStreakTierBonus;
  ASSERT_TRUE(bonus);
  EXPECT_THAT(bonus->Boosters, ElementsAre(MATCH4_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT));

  int owned = ThePlayer().GetItemBalance("MATCHL_RANDOM_REPLACEMENT");
  ThePlayer().RequestUseBooster(MATCHL_RANDOM_REPLACEMENT);
  EXPECT_EQ(ThePlayer().GetItemBalance("MATCHL_RANDOM_REPLACEMENT"), owned);
  ThePlayer().RequestUseBooster(MATCHL_RANDOM_REPLACEMENT);
  EXPECT_EQ(ThePlayer().GetItemBalance("MATCHL_RANDOM_REPLACEMENT"), owned - 1);
}

TEST_F(HotStreakEventTest, WarnsInALevelOfWhatGivingUpTakes) {
  ThePlayer().ConsumeLife();
  Begin();
  EXPECT_THAT(Streak().GetItemsLost(), IsEmpty());
  EXPECT_EQ(MetaGameModeUtils::GetGameQuitMessageKey(), "Msg_Quit_Level_Confirm");
  Win();
  MetaGameModeUtils::LoadBoardScene(1);
  ASSERT_TRUE(game.StepUntil(
      [] { return GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene; }));
  Begin();
  EXPECT_EQ(Tier(), 0);
  EXPECT_THAT(Streak().GetItemsLost(), ElementsAre(Pair("PANCAKE_ITEM", 1)));
  EXPECT_EQ(MetaGameModeUtils::GetGameQuitMessageKey(), "Msg_Hot_Streak_Giveup");
  ThePlayer().RefillAllLives();
  EXPECT_EQ(MetaGameModeUtils::GetGameQuitMessageKey(), "Msg_Hot_Streak_Giveup_No_Life");
  Streak().UpdateCurrentEvent();  // a slow back end answers during the level
  EXPECT_EQ(Streak().PreviousTier(), 1);
}

TEST_F(HotStreakEventTest, AStreakThatBeginsInMidLevelBeginsAtTheBottom) {
  Win();
  Win();
  MetaGameModeUtils::LoadBoardScene(1);
  ASSERT_TRUE(game.StepUntil(
      [] { return GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene; }));
  Begin();
  HotStreakEventConfig next = *Streak().CurrentEvent();
  next.Id = "Next";
  Streak().SetEventConfigs({{Streak().ConfigKey(), Value::List{ToValue(next)}}}, {});
  Events::Raise(LevelSuccessEvent{.levelId = 1, .movesRemaining = 4});
  EXPECT_EQ(Tier(), 1);
}

TEST_F(HotStreakEventTest, IsIntroducedEvenIfItReplacesOneThatStillWaitsForThat) {
  const CommandQueue& commands = CommandQueue::Instance();
  auto isIntroductionQueued = [&] {
    auto introduction = commands.GetExistingCommandOfType<MultiPartCommand>();
    return introduction && !introduction->IsExpired() && !introduction->HasBegun();
  };
  ASSERT_TRUE(isIntroductionQueued());
  HotStreakEventConfig next = *Streak().CurrentEvent();
  next.Id = "Next";
  Streak().SetEventConfigs({{Streak().ConfigKey(), Value::List{ToValue(next)}}}, {});
  EXPECT_TRUE(isIntroductionQueued());
}

TEST_F(HotStreakEventTest, WhoClosesTheGameInALevelHasLostEvenOffline) {
  Win();
  GameManager::Instance()->SetOffline(true);
  Begin();
  auto kept = PlayerSaveFile::Read(AuthManager::Instance().UserId());
  ASSERT_TRUE(kept);
  EXPECT_EQ(kept->activeEvents.at(Streak().CurrentEvent()->Id).maxEventLevel, 0);
}

TEST_F(HotStreakEventTest, BearsTiersThatGiveNothingOrAreMissing) {
  Play({.Tiers = {}});
  Win();
  EXPECT_EQ(Tier(), 0);
  Streak().InitEventPopup();
  game.StepSeconds(1);

  HotStreakEventConfig five{.Tiers = std::vector<HotStreakTierBonus>(5)};
  five.EventVariant = 1;
  five.Tiers[1].ExtraMoves = 3;
  Play(five);
  Ref<SceneObject> empty = SceneObject::Make("Empty"), moves = SceneObject::Make("Moves");
  Task<> filling = HotStreakEventManager::SetRewardStageImages5Levels(five, {empty, moves}, 1);
  EXPECT_TRUE(game.StepUntil([&] { return !filling.IsRunning(); }));
  EXPECT_EQ(empty->ChildCount(), 0);
  EXPECT_TRUE(moves->GetBelow<HotStreakLayout>());
}

}  // namespace
