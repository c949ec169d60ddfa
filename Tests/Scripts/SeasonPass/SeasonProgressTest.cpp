#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Tests/Scripts/SeasonPass/SeasonPassTest.h"

namespace {

using enum LevelEvent::EventType;

class SeasonProgressTest : public SeasonPassTest {
 protected:
  void SetUp() override {
    SeasonPassTest::SetUp();
    Take({Season("A")});
    ASSERT_TRUE(Manager().IsEventActive());
  }
  static void Earn(int badges) {
    auto season = Season("A");
    season.LevelBadges = {badges, badges, badges, badges};
    Manager().SetCurrentEvent(std::make_shared<SeasonPassEventConfig>(season));
    Win();
  }
  static PlayerEventData& Data() { return PlayerEventData::GetEventData("A"); }
};

TEST_F(SeasonProgressTest, PaysMoreForHardLevelsAndFirstAttempts) {
  int hard = 41;
  while (!LevelManager::IsHardLevel(hard)) ++hard;
  int normal = hard;
  while (LevelManager::IsHardLevel(normal)) ++normal;
  struct Case {
    int level;
    std::vector<LevelEvent::EventType> before;
    int badges;
  } cases[] = {{hard, {}, 6},       {hard, {Fail}, 4},         {normal, {}, 3}, {normal, {Fail}, 2},
               {normal, {Quit}, 2}, {normal, {Fail, Quit}, 2}, {normal, {}, 3}};
  for (const Case& each : cases) {
    for (auto outcome : each.before) {
      Begin(each.level);
      Events::Raise(LevelEvent{.Type = outcome, .LevelID = each.level});
    }
    int before = Data().badges;
    Data().currentLevelIndex = 0;
    Win(each.level);
    int earned = Manager().GetUndisplayedProgress();
    EXPECT_EQ(earned, each.badges) << each.level << " after " << each.before.size();
    EXPECT_EQ(Manager().GetCurrentLevelEarnedBadges(), earned) << "what the celebration shows";
    if (Data().currentLevelIndex == 0) EXPECT_EQ(Data().badges, before + earned);
  }
}

/// The attempt after a lost one is not the first, even if the game was closed in between.
TEST_F(SeasonProgressTest, RemembersAttemptsOverARestart) {
  PlayerRecord().CurrentLevelAttempts = 2;
  Win();
  EXPECT_EQ(Data().badges, 2);
}

/// Others count attempts in the player's record, so the season must get a level's events first.
TEST_F(SeasonProgressTest, KnowsAFirstAttemptAfterTheGameHasStartedOver) {
  GameManager::Instance()->RestartApplication();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  ASSERT_TRUE(game.PressPlay());
  Take({Season("A")});
  Win();
  EXPECT_EQ(Data().badges, 3);
}

TEST_F(SeasonProgressTest, ClimbsAllLevelsThatTheBadgesReachAndKeepsTheRest) {
  Data().badges = 5;
  std::vector<int> steps;
  AnalyticsManager::SetRecorder([&](AnalyticsEventType type, const ValueMap& parameters) {
    if (type == AnalyticsEventType::season_pass_level_status)
      steps.push_back(parameters.Find("level_completed")->ToInt());
  });
  Earn(30);
  EXPECT_THAT(steps, testing::ElementsAre(1, 2));
  EXPECT_EQ(Data().currentLevelIndex, 2);
  EXPECT_EQ(Data().badges, 15);
  const SeasonPassSession& replay = Manager().Session();
  EXPECT_EQ(replay.BadgeAnimationStartValue, 5);
  EXPECT_EQ(replay.BadgeAnimationEndValue, 35);
  EXPECT_EQ(replay.LevelAnimationStartValue, 0);
  EXPECT_EQ(replay.LevelAnimationEndValue, 2);
  EXPECT_EQ(replay.LevelToPromoteFrom, 0);
  AnalyticsManager::SetRecorder({});
}

TEST_F(SeasonProgressTest, UnlocksTheMegaPrizeOnceOnTheLastLevel) {
  Data().currentLevelIndex = 2;
  Earn(80);
  EXPECT_EQ(Data().currentLevelIndex, 3);
  EXPECT_EQ(Data().badges, 60) << "the win that reaches the last level keeps all";
  EXPECT_TRUE(Data().megaPrizeAvailable);
  Manager().ConsumeBadgesForMegaPrize();
  Manager().SetMegaPrizeAsClaimed();
  EXPECT_EQ(Data().badges, 0);
  Earn(45);
  EXPECT_FALSE(Data().megaPrizeAvailable);
  Earn(12);
  EXPECT_EQ(Data().badges, 50) << "no more than the next one needs";
  EXPECT_TRUE(Data().megaPrizeAvailable);
}

TEST_F(SeasonProgressTest, BearsASeasonWithoutLevels) {
  auto season = Season("B");
  season.Levels.clear();
  season.MaxLevelNumbersPerTiers.clear();
  season.MegaPrize = {};
  Take({season});
  Win();
  EXPECT_EQ(Reached().currentLevelIndex, 0);
  EXPECT_FALSE(Reached().megaPrizeAvailable);
  EXPECT_FALSE(Manager().HasUnclaimedPrizes(false));
  EXPECT_EQ(Manager().GetChasePrizeLevel(), -1);
}

TEST_F(SeasonProgressTest, TheCelebrationShowsItsBadgesWhenTheSeasonHasJustEnded) {
  Win();
  int earned = Manager().GetUndisplayedProgress();
  ASSERT_GT(earned, 0);
  Manager().ResetCurrentEvent();
  EXPECT_EQ(Manager().GetCurrentLevelEarnedBadges(), earned);
}

TEST_F(SeasonProgressTest, CountsNothingOutsideOfASeason) {
  Manager().ResetCurrentEvent();
  Win();
  EXPECT_EQ(Manager().GetCurrentLevelEarnedBadges(), -1);
  EXPECT_EQ(Manager().GetUndisplayedProgress(), 0);
}

}  // namespace
