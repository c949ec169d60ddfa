#include <gmock/gmock.h>

#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using Type = LevelEvent::EventType;

int Attempts() { return PlayerRecord().CurrentLevelAttempts; }

TEST(LevelAttemptsTest, AreCountedOutsideOfLadders) {
  using enum MetaGameMode;
  TestGame game;
  ASSERT_TRUE(game.StartToMap());
  const struct {
    Type type;
    MetaGameMode mode;
    int attempts;
  } steps[] = {
      {Type::Start, LADDER, 0},          {Type::Start, DEFAULT, 1},
      {Type::Start, DEFAULT, 1},         {Type::Fail, DEFAULT, 2},
      {Type::Start, DEFAULT, 2},         {Type::Quit, LEAGUE, 3},
      {Type::Fail, TLL | HOT_STREAK, 3}, {Type::Success, LADDER, 3},
      {Type::OutOfMoves, DEFAULT, 3},    {Type::LevelComplete, DEFAULT, 3},
      {Type::Success, DEFAULT, 0},
  };
  for (int step = 0; const auto& [type, mode, attempts] : steps) {
    Events::Raise(LevelEvent{.Type = type, .MetaGameMode = mode});
    EXPECT_EQ(Attempts(), attempts) << "step " << step++;
  }
}

/// Listens as the manager of a live event does.
struct Family {
  void OnLevelEvent(const LevelEvent& event) {
    if (event.Type == Type::Success) attemptsOfWins.push_back(Attempts());
  }
  std::vector<int> attemptsOfWins;
};

TEST(LevelAttemptsTest, LiveEventsStillSeeTheAttemptThatWonAlsoAfterARestart) {
  Family family;
  TestGame game;
  Scenes::Load("FirstScene");
  ASSERT_TRUE(game.StepUntil(PlayerEventManager::Exists));
  Events::AddListener(&family, &Family::OnLevelEvent);
  for (int start = 0; start < 2; ++start) {
    ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
    Events::Raise(PressPlayEvent());
    ASSERT_TRUE(game.StepUntilHeard<StartupCompleteEvent>());
    for (Type type : {Type::Start, Type::Fail, Type::Success})
      Events::Raise(LevelEvent{.Type = type});
    game.StepSeconds(1);
    GameManager::Instance()->RestartApplication();
  }
  EXPECT_THAT(family.attemptsOfWins, testing::ElementsAre(2, 2));
}

}  // namespace
