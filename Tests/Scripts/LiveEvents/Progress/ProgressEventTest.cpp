// The progress event in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Scripts/App/Commands/OpenPopupCommand.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelFlow/Rewards/UnseenPrizes.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/Progress/ProgressEventManager.h"
#include "Tests/Scripts/App/StartAs.h"

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::SizeIs;

class ProgressEventTest : public testing::Test {
 protected:
  static ProgressEventManager& Progress() {
    return *PlayerEventManager::Get<ProgressEventManager>();
  }
  static int Won() { return Progress().GetCurrentEventLevel(); }
  static int Coins() { return ThePlayer().HardCurrencyBalance(); }

  /// The events of both days have coins among their prizes.
  void Start(const char* day) {
    ASSERT_TRUE(StartAs(game, "EverythingOpen", {{"--at", day}}));
    game.StepSeconds(1);
    ASSERT_TRUE(Progress().IsEventActive());
  }
  static void Win(int times = 1) {
    for (int i = 0; i < times; ++i) {
      ThePlayer().LastPlayedLevel().LevelId = 1;
      Events::Raise(LevelSuccessEvent{.levelId = 1});
    }
  }

  /// Rewards that wait to be shown. They then count as seen.
  static std::vector<RewardMap> See() {
    std::vector<RewardMap> rewards = Progress().CheckRewards();
    for (const RewardMap& reward : rewards) UnseenPrizes::SetSeen(reward);
    return rewards;
  }

  const RewardMap Coins25{{"HARD_CURRENCY", 25}}, Lives15Minutes{{"UNLIMITED_LIVES", 900'000}};
  static constexpr const char *Sundae = "2027-03-13T20:00", *Cookies = "2027-03-06T20:00";
  TestGame game;
};

TEST_F(ProgressEventTest, PaysWithTheWinAndIsOverAfterTheLast) {
  Start(Sundae);
  int before = Coins();
  Win(5);
  EXPECT_EQ(Coins(), before);
  Win();
  EXPECT_EQ(Coins(), before + 50);
  Win(6);
  EXPECT_EQ(Coins(), before + 250);
  EXPECT_TRUE(Progress().HasPlayerCompletedEvent());
  MetaGameModeUtils::RefreshMetaGameMode();
  EXPECT_FALSE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::PROGRESS))
      << "it stands before no further level";
  Win(12);
  EXPECT_EQ(Won(), 12);
  EXPECT_EQ(Coins(), before + 250);
}

TEST_F(ProgressEventTest, ShowsEachRewardOnceAndPaysNothingForIt) {
  Start(Cookies);
  Win(3);
  int paid = Coins();
  Progress().UpdateCurrentEvent();  // as at the start after a kill
  EXPECT_THAT(See(), ElementsAre(Coins25));
  EXPECT_THAT(See(), IsEmpty());
  EXPECT_EQ(Coins(), paid);
}

TEST_F(ProgressEventTest, ShowsWhatThePlayerHasPassedAfterWhatTheyHaveComeTo) {
  Start(Cookies);
  for (int i = 0; i < 2; ++i) {
    Win(3);
    game.StepSeconds(0.1);
  }
  EXPECT_THAT(Progress().CheckRewards(), ElementsAre(Lives15Minutes, Coins25));
  Win();
  EXPECT_THAT(See(), ElementsAre(Lives15Minutes, Coins25)) << "they had not been shown";
  Win(5 + 1);
  ASSERT_EQ(Won(), 1);
  EXPECT_THAT(See(), SizeIs(2)) << "those of the last round";
  EXPECT_EQ(Won(), 1);
}

TEST_F(ProgressEventTest, ARepeatableOneBeginsAnewHoweverThePlayerGoesOn) {
  Start(Cookies);
  int before = Coins();
  Win(12);
  Progress().UpdateCurrentEvent();  // new configurations leave unseen rewards
  EXPECT_EQ(Won(), 12);
  EXPECT_THAT(See(), SizeIs(4));
  EXPECT_EQ(Won(), 0) << "the last reward has been shown";

  Win(12 + 3);
  EXPECT_EQ(Won(), 3) << "the player has gone straight on";
  EXPECT_THAT(See(), SizeIs(4 + 1));
  EXPECT_EQ(Won(), 3) << "the first reward of a round does not end it";
  EXPECT_EQ(Coins(), before + 2 * (25 + 100) + 25);
}

TEST_F(ProgressEventTest, InvitesOnceWhileAnInvitationWaits) {
  Start(Cookies);
  Progress().SetOneShotFtueComplete("Intro");
  auto invitations = [] {
    return std::ranges::count_if(CommandQueue::Instance().Commands(), [](auto& command) {
      return dynamic_cast<OpenPopupCommand*>(command.Get());
    });
  };
  auto before = invitations();
  Progress().UpdateCurrentEvent();
  Progress().UpdateCurrentEvent();
  EXPECT_EQ(invitations(), before + 1);
}

}  // namespace
