#include <gmock/gmock.h>

#include "Backend/LocalBackend.h"
#include "Engine/Content/ContentFiles.h"
#include "Engine/Storage/Settings.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;

constexpr double Minute = 60, Hour = 60 * Minute;

class GameManagerTest : public testing::Test {
 protected:
  Ref<GameManager> Root() { return GameManager::Instance(); }
  std::vector<int> LevelsPerSession() { return ThePlayer().TotalLevelsPlayedPerSession().value(); }

  TestGame _game;
};

TEST_F(GameManagerTest, TellsOfTheBackKeyWhenItIsLetGo) {
  _game.StartRoot();
  Heard<AndroidBackButtonEvent> pressed;
  for (int i = 0; i < 3; ++i) {
    _game.Report({.kind = WindowEvent::Kind::KeyDown, .key = "Escape"});
    _game.Step();
  }
  EXPECT_EQ(pressed.Count(), 0u);
  _game.Report({.kind = WindowEvent::Kind::KeyUp, .key = "Escape"});
  _game.Step(2);
  EXPECT_EQ(pressed.Count(), 1u);
}

TEST_F(GameManagerTest, KnowsItsVersionWhateverTheBuildHasWritten) {
  struct Case {
    std::string file;
    int number;
    std::string display;
  };
  for (const Case& each :
       {Case{"9030217(4f2c9a1)\n", 9030217, "9030217"}, Case{"\n", 9030000, "9030000(ad-hoc)"},
        Case{"nightly", 9030000, "9030000(ad-hoc)"}}) {
    ContentFiles::Add("test", {{"Data/build_version.txt", each.file}});
    Scenes::Load("GameManagerScene");
    _game.Step(2);
    EXPECT_EQ(Root()->ClientBuildNumber(), each.number) << each.file;
    EXPECT_EQ(Root()->ClientDisplayVersion(), each.display);
    World::Clear();
  }
}

TEST_F(GameManagerTest, SavesAndTellsWhenThePlayerGoesAndComesBack) {
  _game.StartRoot();
  Heard<AppEvent> app;
  _game.Hide();
  ASSERT_EQ(app.Count(), 1u);
  EXPECT_EQ(app.events[0].EventType, AppEvent::Type::Close);
  EXPECT_TRUE(Settings::Has("LastPlayedTime"));

  LocalBackend::Instance().SetOffline(true);
  _game.ShowAfter(Minute);
  _game.Step();
  ASSERT_EQ(app.Count(), 2u) << "also when nobody answers";
  EXPECT_EQ(app.events[1].EventType, AppEvent::Type::Open);
  EXPECT_TRUE(Root()->IsOffline());
}

// Tests begin at 22:13.
TEST_F(GameManagerTest, TellsSessionsByAbsenceAndDay) {
  _game.StartRoot();
  EXPECT_THAT(LevelsPerSession(), ElementsAre(0));
  ThePlayer().TotalLevelsPlayedPerSession()->back() = 4;
  _game.Hide();
  _game.ShowAfter(29 * Minute);
  EXPECT_THAT(LevelsPerSession(), ElementsAre(4));
  _game.Hide();
  _game.ShowAfter(31 * Minute);
  EXPECT_THAT(LevelsPerSession(), ElementsAre(4, 0));
  _game.Hide();
  _game.ShowAfter(Hour);
  EXPECT_THAT(LevelsPerSession(), ElementsAre(0)) << "another day";
}

TEST_F(GameManagerTest, StartsOverAfterSevenHours) {
  _game.StartRoot();
  for (auto [away, restarts] : {std::pair{7 * Hour - Minute, 0u}, std::pair{7 * Hour, 1u}}) {
    Heard<ApplicationRestartEvent> restarted;
    _game.Hide();
    _game.ShowAfter(away);
    _game.StepSeconds(1);
    EXPECT_EQ(restarted.Count(), restarts) << away;
  }
}

/// After a night, the game starts over. The player leaves again before it has.
TEST_F(GameManagerTest, ASessionsFrameRateCountsNoTimeInTheBackground) {
  ASSERT_TRUE(_game.StartToMap());
  for (double away : {8 * Hour, Minute}) {
    _game.StepSeconds(2);
    _game.Hide();
    _game.ShowAfter(away);
  }
  int sessions = 0;
  for (const auto& event : LocalBackend::Instance().Analytics().Events()) {
    if (event.Name != "framerate_session") continue;
    ++sessions;
    EXPECT_NEAR(event.Parameters.Find("average_framerate")->ToReal(), 60, 1);
  }
  EXPECT_EQ(sessions, 2);
}

TEST_F(GameManagerTest, StaysWhenItIsNotKnownSinceWhenThePlayerWasAway) {
  Clock::UseTurnedTime(1'700'000'000'000, 9 * 60);
  Settings::Set("TotalLevelsPlayedPerSession", "[1, 2");
  _game.StartRoot();
  EXPECT_THAT(LevelsPerSession(), ElementsAre(0));
  Heard<ApplicationRestartEvent> restarted;
  _game.Hide();
  Settings::Remove("LastPlayedTime");
  _game.ShowAfter(Minute);
  _game.StepSeconds(1);
  EXPECT_EQ(restarted.Count(), 0u);
}

TEST_F(GameManagerTest, PrefersItsOwnBoardSpeedToTheRemoteOne) {
  _game.StartRoot();
  EXPECT_EQ(Root()->GameBoardTimeScale(), 1);
  Root()->SetSpeedConfig(GameManager::GameBoardSpeedConfig{.timeScale = 1.5f});
  EXPECT_EQ(Root()->GameBoardTimeScale(), 1.5f);
  Root()->SetGameBoardTimeScale(2);
  EXPECT_EQ(Root()->GameBoardTimeScale(), 2);
}

TEST_F(GameManagerTest, SurvivesWhatArrivesFromOutside) {
  _game.StartRoot();
  for (const char* text : {"", "{", "[1]", R"({ "Id": { "a": 1 } })", R"({ "Id": "Lives" })"}) {
    Root()->OnLocalNotification(text);
    Root()->OnDeepLinkReceived(text);
    Root()->OnRequestPermissionsResult(text);
  }
}

// The network.

TEST_F(GameManagerTest, AsksAgainAfterLongerAndLongerPausesWhileItIsOffline) {
  int calls = 0;
  LocalBackend::Instance().Functions().Called.Add(
      [&](const FunctionCall& call) { calls += call.Name == "GET_SERVER_TIME"; });
  LocalBackend::Instance().SetOffline(true);
  _game.StartRoot();
  EXPECT_TRUE(Root()->IsOffline());
  for (auto [until, expected] : {std::pair{1.8, 0}, {2.2, 1}, {5.8, 1}, {6.2, 2}, {14.2, 3}}) {
    while (Clock::Unscaled() < until) _game.Step();
    EXPECT_EQ(calls, expected) << until;
  }
}

TEST_F(GameManagerTest, TakesAReplyWithoutATimeForNone) {
  _game.StartRoot();
  std::vector<bool> answers;
  for (Value time : {Value(), Value("soon"), Value(1'700'000'000'000)}) {
    LocalBackend::Instance().Functions().Replace("GET_SERVER_TIME", [=](const ValueMap&) {
      return FunctionReply{StatusCode::Ok, ValueMap{{"serverTime", time}}};
    });
    Root()->FetchUpdatedServerTime([&](bool isAnswered) { answers.push_back(isAnswered); });
  }
  _game.Step();
  EXPECT_THAT(answers, ElementsAre(false, false, true));
}

/// A clock that is put right during a pause must count, one that is turned then must not.
TEST_F(GameManagerTest, RunsOnTheDevicesClockUntilTheBackEndTellsTheTime) {
  _game.StartRoot();
  for (bool isTold : {false, true}) {
    if (isTold) Root()->FetchUpdatedServerTime([](bool) {});
    _game.Step();
    LocalBackend::Instance().SetOffline(true);
    _game.Hide();
    std::int64_t before = PlayerClockManager::CurrentEpoch();
    Clock::SetUtc(Clock::Utc() + TimeSpan::Hours(5).milliseconds);
    _game.ShowAfter(0);
    TimeSpan gained{PlayerClockManager::CurrentEpoch() - before};
    EXPECT_EQ(std::lround(gained.TotalHours()), isTold ? 0 : 5);
    LocalBackend::Instance().SetOffline(false);
  }
}

TEST_F(GameManagerTest, AnOvertakenReplyTellsNeitherTheTimeNorThatTheGameIsOffline) {
  _game.StartRoot();
  LocalBackend& backend = LocalBackend::Instance();
  for (bool fails : {false, true}) {
    SCOPED_TRACE(fails);
    backend.SetDelay(7);
    backend.SetOffline(fails);
    Root()->AssertInternetReachability();
    _game.StepSeconds(3);
    backend.SetDelay(0);
    backend.SetOffline(false);
    Root()->AssertInternetReachability();
    _game.StepSeconds(1);
    const std::int64_t ahead = PlayerClockManager::CurrentEpoch() - Clock::Utc();
    _game.StepSeconds(4);
    EXPECT_NEAR(PlayerClockManager::CurrentEpoch() - Clock::Utc(), ahead, 100);
    EXPECT_FALSE(Root()->IsOffline());
  }
}

TEST_F(GameManagerTest, TellsOfTheNetworkOnlyWhenStartUpIsOver) {
  ASSERT_TRUE(_game.StartToTitle());
  Heard<NetworkStatusChangedEvent> changed;
  Root()->SetOffline(true);
  Root()->SetOffline(false);
  EXPECT_EQ(changed.Count(), 0u);
  Events::Raise(StartupCompleteEvent());
  _game.Step();
  ASSERT_EQ(changed.Count(), 1u) << "what was asked for in vain is asked for again";
  EXPECT_FALSE(changed.events[0].IsOffline);
  Root()->SetOffline(true);
  Root()->SetOffline(true);
  ASSERT_EQ(changed.Count(), 2u);
  EXPECT_TRUE(changed.events[1].IsOffline);
}

}  // namespace
