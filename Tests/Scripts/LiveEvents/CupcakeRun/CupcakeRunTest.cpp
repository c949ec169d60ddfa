// The Cupcake Run in the whole game, against the back end.

#include <gmock/gmock.h>

#include "Backend/Domains/Startup.h"
#include "Backend/LocalBackend.h"
#include "Backend/Server/CloudFunctions.h"
#include "Backend/Server/Shipped.h"
#include "Engine/Data/Json.h"
#include "Engine/Time/Dates.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Data/Client/TurboStartData.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LiveEvents/CupcakeRun/EndOfContentLeaguePopup.h"
#include "Scripts/LiveEvents/CupcakeRun/LeagueEventManager.h"
#include "Scripts/LiveEvents/CupcakeRun/PlayerRankComponentController.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/App/StartAs.h"
#include "Tests/Scripts/LiveEvents/Leagues/KeptDevice.h"

namespace {

using testing::AllOf;
using testing::Ge;
using testing::Le;

constexpr const char* Introduced = "LeagueEventConfig_0_Start";
constexpr const char* Wednesday = "2027-03-03T12:00";  // a day after the run's start

class CupcakeRunTest : public testing::Test {
 protected:
  static LeagueEventManager& League() { return *PlayerEventManager::Get<LeagueEventManager>(); }
  static PlayerEventData& Saved() {
    return PlayerEventData::GetEventData(League().CurrentEvent()->Id);
  }
  static int Trophies() {
    return League().Data() && League().Data()->OwnEntry() ? League().Data()->OwnEntry()->Score : -1;
  }

  static std::string LevelsUpTo(int last) {
    ValueMap table;
    for (int level = 1; level <= last; ++level)
      table[ToText(level)] = ValueMap{{"variantHash", ValueMap{{"", "1"}}}};
    return WriteJson(table);
  }

  void Start(const char* date = Wednesday) {
    ASSERT_TRUE(StartAs(_game, "EndOfContent", {{"--at", date}}));
    _game.StepSeconds(2);
  }
  int WinNextLevel(int movesLeft = 5) {
    int level = League().GetCurrentEventLevel();
    ThePlayer().LastPlayedLevel() = {.LevelId = level};
    Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = movesLeft});
    _game.StepSeconds(1);
    return level;
  }
  void EndSecondsAfterTheStartOfALevel(double seconds) {
    Start("2027-03-09T19:59");
    MetaGameModeUtils::LoadBoardScene(0);
    _game.StepSeconds(seconds);
    Clock::SetUtc(Dates::Parse("2027-03-09T20:01").value());
    ASSERT_TRUE(_game.StepUntil(
        [] { return UIManager::Instance()->IsPopupActive<MessagePopupController>(); }));
    EXPECT_FALSE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE));
    UIManager::Instance()->GetActivePopup<MessagePopupController>()->OnCancel();
    EXPECT_TRUE(_game.StepUntil([] {
      return GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
             !GameCanvas::Instance()->TransitionScreen()->IsOn();
    }));
  }

  TestGame _game;
};

TEST_F(CupcakeRunTest, TakesInWhoHasWonAllLevelsAndRanksTheirWins) {
  Start();
  ASSERT_TRUE(League().IsEventActive());
  EXPECT_TRUE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE));
  ASSERT_EQ(Trophies(), 0);
  EXPECT_EQ(League().Data()->Leaderboard.size(), 25u);
  EXPECT_EQ(Saved().partitionId, League().Data()->PartitionId);

  const int lastLevel = ThePlayer().HighestCompletedLevelId();
  int coins = ThePlayer().HardCurrencyBalance(), trophies = 0, rank = League().GetPlayerRank();
  for (int win = 1; win <= 20; ++win) {
    int level = WinNextLevel();
    EXPECT_THAT(level, AllOf(Ge(101), Le(200)));
    EXPECT_EQ(LevelManager::IsExtremeLevel(level), win % 10 == 0) << level;
    trophies += win % 10 == 0 ? 3 : 1;
    ASSERT_EQ(Trophies(), trophies);
    EXPECT_EQ(Saved().maxEventLevel, win);
  }
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + 20 * (15 + 5));
  EXPECT_LE(League().GetPlayerRank(), rank);
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), lastLevel);
}

TEST_F(CupcakeRunTest, AnOlderLeaderboardTakesNoTrophiesAway) {
  Start();
  LocalBackend::Instance().SetDelay(3);
  League().GetLeaderboard();
  LocalBackend::Instance().SetDelay(0);
  WinNextLevel();
  EXPECT_EQ(Trophies(), 1);
  _game.StepSeconds(3);
  EXPECT_EQ(Trophies(), 1);
}

TEST_F(CupcakeRunTest, CountsAWinWhosePostWasLostWithTheNextSync) {
  Start();
  WinNextLevel();
  LocalBackend::Instance().Functions().Refuse("postLeaderboardScore", StatusCode::Unavailable);
  WinNextLevel();
  ThePlayer().DataSync();
  League().GetLeaderboard();
  _game.StepSeconds(1);
  EXPECT_EQ(Trophies(), 2);
}

TEST_F(CupcakeRunTest, BlamesNotTheNetworkForAWinThatComesTooLate) {
  Start();
  LocalBackend::Instance().Functions().Refuse("postLeaderboardScore",
                                              StatusCode::FailedPrecondition);
  WinNextLevel();
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<MessagePopupController>());
}

TEST_F(CupcakeRunTest, TakesInAtTheNextStartWhomTheBackEndHasNotHeardOf) {
  Start();
  Saved().partitionId.reset();
  League().ResetCurrentEvent();
  League().UpdateCurrentEvent();
  _game.StepSeconds(1);
  EXPECT_EQ(Trophies(), 0);
}

TEST_F(CupcakeRunTest, ItsPrizeReachesThePlayerOnTheMap) {
  Start();
  WinNextLevel();
  const std::string run = League().CurrentEvent()->Id;
  Clock::Pass(7 * 24 * 3600.);
  EXPECT_TRUE(_game.StepUntil([&] { return PlayerEventData::GetEventData(run).rewardClaimed; }));
}

TEST_F(CupcakeRunTest, CountsNoWinWhileThePlayerHasLevelsOfTheirOwn) {
  Start();
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT);
  WinNextLevel();
  EXPECT_EQ(Trophies(), 0);
  EXPECT_EQ(Saved().maxEventLevel, 0);
}

TEST_F(CupcakeRunTest, MakesWayForNewLevelsThatComeAfterItsBeginning) {
  Start();
  WinNextLevel();
  const std::string id = League().CurrentEvent()->Id;
  const int last = ThePlayer().HighestCompletedLevelId();
  TurboStartData().Take({{"LevelHashes", LevelsUpTo(last + 1)}});
  EXPECT_FALSE(League().CurrentEvent());
  EXPECT_FALSE(HasAny(MetaGameModeUtils::CurrentMode(), MetaGameMode::LEAGUE));

  ThePlayer().LastPlayedLevel() = {.LevelId = last + 1};
  ThePlayer().HandleLevelSuccess(last + 1, "", 5, 0, {});
  Events::Raise(LevelSuccessEvent{.levelId = last + 1, .movesRemaining = 5});
  ASSERT_TRUE(League().IsEventActive());
  EXPECT_EQ(League().CurrentEvent()->Id, id);
  EXPECT_EQ(Saved().maxEventLevel, 1);
}

TEST_F(CupcakeRunTest, CountsTheLevelInWhichThePlayerLearnsOfNewOnes) {
  Start();
  MetaGameModeUtils::LoadBoardScene(0);
  _game.StepSeconds(6);
  const int level = ThePlayer().LastPlayedLevel().LevelId;
  TurboStartData().Take({{"LevelHashes", LevelsUpTo(ThePlayer().HighestCompletedLevelId() + 1)}});
  Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 5});
  _game.StepSeconds(1);
  EXPECT_EQ(Trophies(), LevelManager::IsExtremeLevel(level) ? 3 : 1);

  BoardManager::Instance()->QuitBoard(false);
  EXPECT_TRUE(_game.StepUntil([] { return !League().CurrentEvent(); }));
}

/// The game has only a few levels at first, and learns of the others after the events.
TEST_F(CupcakeRunTest, WaitsOnANewDeviceUntilTheLevelsAreKnown) {
  Launch launch;
  launch.player = "EndOfContent";
  launch.playerFolder = Files::Folder();
  launch.TakeOption("--at", Wednesday);
  launch.Begin();
  Value answer = Shipped::Read("Data", "TurboStart");
  answer["levelHashes"] = LevelsUpTo(Startup::LastLevel() + 1);
  LocalBackend::Instance().Cloud().SetStartupRecord(answer);
  ASSERT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
  ASSERT_TRUE(_game.PressPlay());
  _game.StepSeconds(2);
  ASSERT_FALSE(ThePlayer().AllLevelsCompleted());
  for (const auto& [event, data] : PlayerRecord().activeEvents)
    EXPECT_FALSE(event.starts_with("CupcakeRun")) << event;
}

/// Old versions noted the introduction only in the run itself.
TEST_F(CupcakeRunTest, IsNotIntroducedAgainToWhoKnowsAnEarlierRun) {
  Start();
  std::vector<std::string>& known = PlayerRecord().completedFtues;
  EXPECT_EQ(std::ranges::count(known, Introduced), 0);
  Saved().eventFtues = {"Start"};
  League().ResetCurrentEvent();
  League().UpdateCurrentEvent();
  EXPECT_EQ(std::ranges::count(known, Introduced), 1);
}

/// Offline, the game does not wait for the old run's mail.
TEST_F(CupcakeRunTest, IsIntroducedWithoutTheNetworkThoughALongForgottenRunWasNeverPaid) {
  Start();
  CommandQueue& commands = CommandQueue::Instance();
  LocalBackend::Instance().SetOffline(true);
  GameManager::Instance()->SetOffline(true);
  PlayerEventData& old = PlayerEventData::GetEventData("CupcakeRun_Old", true);
  old.progress["TROPHIES"] = 3;
  old.unneededSinceMs = 1;
  commands.FlushCommandQueue();
  Saved().eventFtues.clear();
  League().ResetCurrentEvent();
  League().UpdateCurrentEvent();
  EXPECT_EQ(commands.Commands().size(), 1u);
}

TEST_F(CupcakeRunTest, GoesOnToTheNextRunAlsoWithoutTheLastLeaderboard) {
  Start();
  const std::string run = League().CurrentEvent()->Id;
  LocalBackend::Instance().Functions().Refuse("GET_LEADERBOARD", StatusCode::Unavailable);
  Clock::Pass(7 * 24 * 3600.);
  EXPECT_TRUE(_game.StepUntil([&] { return League().IsEventActive(); }));
  EXPECT_NE(League().CurrentEvent()->Id, run);
}

TEST_F(CupcakeRunTest, BearsSettingsWithoutLevelsAndBundlesThatAreMissing) {
  Start();
  LeagueEventConfig event = *League().CurrentEvent();
  event.LevelRewardBundleId = "NOT_THERE";
  League().SetCurrentEvent(std::make_shared<LeagueEventConfig>(event));
  int coins = ThePlayer().HardCurrencyBalance();
  WinNextLevel();
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
  EXPECT_EQ(Trophies(), 1);

  League().ResetCurrentEvent();
  event.EndLevelId = 0;
  League().SetCurrentEvent(std::make_shared<LeagueEventConfig>(event));
  EXPECT_EQ(League().GetCurrentEventLevel(), -1);
}

TEST_F(CupcakeRunTest, ListsEachPlayerOnceHoweverOftenTheLeaderboardComes) {
  Start();
  UIManager::Instance()->OpenPopup<EndOfContentLeaguePopupController>(
      [](Ref<EndOfContentLeaguePopupController> popup) { popup->Init(); });
  for (int update = 0; update < 5; ++update) {
    _game.Step();
    Events::Raise(LeagueLeaderboardUpdate());
  }
  _game.StepSeconds(2);
  EXPECT_EQ(World::FindAll<PlayerRankComponentController>().size(), 25u);
}

TEST_F(CupcakeRunTest, EndsInTheMiddleOfALevel) { EndSecondsAfterTheStartOfALevel(6); }

TEST_F(CupcakeRunTest, EndsUnderTheCoverBeforeALevel) { EndSecondsAfterTheStartOfALevel(0.2); }

TEST(CupcakeRunEndTest, PaysThePrizeOnceAlsoWhenItsMailIsNotClaimedInTime) {
  ScratchFolder device;
  int before =
      CoinsAfterStartOn(device, "EndOfContent", "CupcakeRuns", Wednesday, true, [](TestGame& game) {
        auto league = PlayerEventManager::Get<LeagueEventManager>();
        for (int win = 0; win < 200; ++win) {
          int level = league->GetCurrentEventLevel();
          ThePlayer().LastPlayedLevel() = {.LevelId = level};
          Events::Raise(LevelSuccessEvent{.levelId = level, .movesRemaining = 1});
          game.Step(2);
        }
        ThePlayer().DataSync();
        game.StepSeconds(2);
      });
  constexpr int FirstPrize = 2000;
  int after = CoinsAfterStartOn(device, "EndOfContent", "CupcakeRuns", "2027-03-10", false);
  EXPECT_EQ(after, before + FirstPrize);
  EXPECT_EQ(CoinsAfterStartOn(device, "EndOfContent", "CupcakeRuns", "2027-03-10T01:00", false),
            after);
  EXPECT_EQ(CoinsAfterStartOn(device, "EndOfContent", "CupcakeRuns", "2027-03-10T02:00", true),
            after);
  EXPECT_EQ(CoinsAfterStartOn(device, "EndOfContent", "CupcakeRuns", "2027-03-10T03:00", true),
            after);
}

}  // namespace
