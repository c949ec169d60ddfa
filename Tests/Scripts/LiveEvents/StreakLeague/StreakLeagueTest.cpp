// The league of winning streaks in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/GameSceneManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Win/PostLevelWinManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/InfiniteStreakLeagueEventManager.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitConfirmationPopupController.h"
#include "Scripts/LiveEvents/StreakLeague/Popups/InfiniteStreakLeagueSubmitPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

using enum LevelEvent::EventType;

class StreakLeagueTest : public testing::Test {
 protected:
  static InfiniteStreakLeagueEventManager& League() {
    return *PlayerEventManager::Get<InfiniteStreakLeagueEventManager>();
  }
  static int Beans() { return League().GetPendingScore(); }

  void SetUp() override {
    ASSERT_TRUE(StartAs(game, "EverythingOpen", {{"--at", "2027-03-04T20:00"}}));
    game.StepSeconds(1);
    ASSERT_TRUE(League().IsEventActive());
    ASSERT_EQ(League().GetQualificationRequired(), 3);
  }
  static void Begin() { Events::Raise(LevelEvent{.Type = Start}); }
  void WinWith(int movesLeft) {
    Begin();
    int level = ThePlayer().HighestCompletedLevelId() + 1;
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    ThePlayer().SetHighestCompletedLevelId(level);
    PostLevelWinManager::Instance().InitializePostLevelWin(movesLeft, level, {}, {});
    Events::Raise(LevelEvent{.Type = Success, .LevelID = level});
    Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = movesLeft});
    ThePlayer().DataSync(
        [](bool success) { Events::Raise(LevelSuccessDataSyncCompleteEvent{.Success = success}); });
    game.StepSeconds(1);
  }
  void Enter() {
    for (int i = 0; i < 3; ++i) WinWith(5);
    ASSERT_TRUE(League().ClaimQualificationReward());
    ASSERT_TRUE(League().HasPartitionId());
  }

  TestGame game;
};

TEST_F(StreakLeagueTest, MakesMoreBeansOfEachWinInARow) {
  WinWith(5);
  WinWith(5);
  EXPECT_FALSE(League().IsQualifiedForEvent());
  WinWith(5);
  EXPECT_TRUE(League().IsQualifiedForEvent());
  WinWith(5);  // the league's reward is still to be claimed
  EXPECT_EQ(Beans(), 0);
  League().TryResetProgress(true);
  League().ClaimQualificationReward();

  struct Win {
    int movesLeft, beans, machine;
  } wins[] = {{5, 5, 0}, {5, 10, 1}, {0, 3, 2}, {2, 8, 3}, {1, 5, 4}, {1, 5, 5}};
  int total = 0;
  for (const Win& win : wins) {
    WinWith(win.movesLeft);
    EXPECT_EQ(League().GetJustCollectedScore(), win.beans);
    EXPECT_EQ(Beans(), total += win.beans);
    EXPECT_EQ(League().MachineIndex(0), win.machine);
  }
  EXPECT_EQ(League().TakeBeansToTally(), 5);
  EXPECT_EQ(League().TakeBeansToTally(), 0);  // the map is shown again without a win
}

TEST_F(StreakLeagueTest, RanksThePlayerByTheBeansThatTheyHandIn) {
  Enter();
  WinWith(5);
  League().SubmitScore();
  EXPECT_EQ(Beans(), 0);
  WinWith(7);  // a new streak
  EXPECT_EQ(Beans(), 7);
  EXPECT_EQ(League().GetSubmittedScore(), 5);
  ASSERT_TRUE(League().LocalUserData());
  EXPECT_EQ(League().LocalUserData()->Score, 5);
  League().SubmitScore();
  League().SubmitScore();  // nothing is left
  EXPECT_EQ(League().GetSubmittedScore(), 12);
}

TEST_F(StreakLeagueTest, TakesTheBeansWhenALostLevelIsLeft) {
  Enter();
  WinWith(5);
  Begin();
  Events::Raise(LevelEvent{.Type = Fail});
  EXPECT_TRUE(League().IsLossDue());
  EXPECT_EQ(Beans(), 5);  // for the lose module to show
  Events::Raise(ExitBoardSceneEvent());
  EXPECT_EQ(Beans(), 0);
  EXPECT_FALSE(League().IsLossDue());
  EXPECT_EQ(League().WinsInStreak(), 0);
  EXPECT_EQ(League().TakeBeansToTally(), 0) << "none fly to the map";

  Begin();
  Events::Raise(LevelEvent{.Type = Quit});
  EXPECT_FALSE(League().IsLossDue());  // there was nothing to lose
}

TEST_F(StreakLeagueTest, AWinAfterALossIsTheFirstOfANewStreak) {
  Enter();
  WinWith(5);
  WinWith(5);
  Begin();
  Events::Raise(LevelEvent{.Type = Fail});
  WinWith(4);
  EXPECT_EQ(Beans(), 4);
  EXPECT_EQ(League().WinsInStreak(), 1);
}

TEST_F(StreakLeagueTest, TakesTheBeansOfAGameThatWasClosedInALevel) {
  Enter();
  WinWith(5);
  Begin();
  League().UpdateCurrentEvent();  // as at the next start
  EXPECT_EQ(Beans(), 0);
  WinWith(5);
  League().UpdateCurrentEvent();
  EXPECT_EQ(Beans(), 5);
}

/// A slow back end replies after the level has begun.
TEST_F(StreakLeagueTest, KeepsTheBeansWhenConfigurationsComeDuringALevel) {
  Enter();
  WinWith(5);
  MetaGameModeUtils::LoadBoardScene(1);
  ASSERT_TRUE(game.StepUntil(
      [] { return GameSceneManager::Instance()->CurrentSceneType() == SceneType::BoardScene; }));
  Begin();
  League().UpdateCurrentEvent();
  EXPECT_EQ(Beans(), 5);
}

TEST_F(StreakLeagueTest, TakesInWhoHasQualifiedOfflineWhenTheNetworkIsBack) {
  for (bool isOffline : {true, false}) {
    LocalBackend::Instance().SetOffline(isOffline);
    GameManager::Instance()->SetOffline(isOffline);
    for (int i = 0; i < 3 && isOffline; ++i) WinWith(5);
    game.StepSeconds(2);
    EXPECT_EQ(League().HasPartitionId(), !isOffline);
  }
}

TEST_F(StreakLeagueTest, MayGoWhileThePlayerChooses) {
  Enter();
  WinWith(5);
  League().ResetCurrentEvent();
  League().Record(InfiniteStreakLeagueAnalyticsEvent::EventType::continue_progress);
  EXPECT_EQ(Beans(), -1);
}

TEST_F(StreakLeagueTest, AsksForBeansOnlyAsLongAsItRuns) {
  using Question = InfiniteStreakLeagueSubmitPopupController;
  using SecondQuestion = InfiniteStreakLeagueSubmitConfirmationPopupController;
  Enter();
  WinWith(5);
  UIManager::Instance()->CloseAllPopups();
  bool isClosed = false;
  ShowPopup<Question>([&isClosed] { isClosed = true; });
  game.StepSeconds(1);
  Fingertip(game).Tap("Submit");
  game.StepSeconds(1);
  ASSERT_TRUE(UIManager::Instance()->IsPopupActive<SecondQuestion>());
  InfiniteStreakLeagueEventConfig over = *League().CurrentEvent();
  over.EndTimeUtc = PlayerClockManager::CurrentEpoch();
  League().SetCurrentEvent(std::make_shared<InfiniteStreakLeagueEventConfig>(over));
  game.StepSeconds(1);
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<SecondQuestion>());
  EXPECT_TRUE(isClosed);
}

TEST_F(StreakLeagueTest, GivesNoBeansWithoutMultipliers) {
  Enter();
  InfiniteStreakLeagueEventConfig event = *League().CurrentEvent();
  event.Multipliers.clear();
  League().SetCurrentEvent(std::make_shared<InfiniteStreakLeagueEventConfig>(event));
  WinWith(5);
  EXPECT_EQ(Beans(), 0);
}

}  // namespace
