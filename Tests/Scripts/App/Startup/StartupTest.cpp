#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Graphs/Graph.h"
#include "Engine/Graphs/GraphData.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/Data/Client/PlayerTransactionManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Store/StarterBundle/StarterBundleV2Manager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;
using testing::IsSupersetOf;

class StartupTest : public testing::Test {
 protected:
  void NoteSteps() {
    AnalyticsManager::SetRecorder([this](AnalyticsEventType type, const ValueMap& values) {
      if (type == AnalyticsEventType::startup_flow) _steps.push_back(values.Find("type")->ToText());
    });
  }

  TestGame _game;
  std::vector<std::string> _steps;
};

TEST_F(StartupTest, RunsFromTheFirstSceneToTheMap) {
  NoteSteps();
  ASSERT_TRUE(_game.StartToTitle());
  EXPECT_FALSE(GameManager::Instance()->IsStartUpCompleted());
  ASSERT_TRUE(_game.StepUntil([] { return bool(World::FindByName("PlayButton")); }));
  Fingertip(_game).Tap("PlayButton");
  _game.Step(3);
  EXPECT_TRUE(GameManager::Instance()->IsStartUpCompleted());
  EXPECT_TRUE(MapController::Instance()->MapIsReady());
  EXPECT_FALSE(Scenes::IsLoaded("Startup"));
  EXPECT_EQ(_steps.front(), "LoadGameManagerScene");
  _steps.erase(_steps.begin(), _steps.end() - 4);
  EXPECT_THAT(_steps, ElementsAre("CheckAsyncLoadComplete", "LoadMapScene", "total_startup_time",
                                  "HitPlayButton"));
}

TEST(StartupErrorTest, HoldsStartUpUntilItsMessageIsConfirmed) {
  // The first step that waits, and the last before the map's scene, which closes popups.
  for (std::string_view step : {"InitializeBackend", "DownloadCakeDecoratorData"}) {
    SCOPED_TRACE(step);
    TestGame game;
    Scenes::Load("FirstScene");
    ASSERT_TRUE(game.StepUntil([&] {
      return GameManager::GameManagerLoaded() && World::FindAny<Graph>()->StateName() == step;
    }));
    Heard<StartupAbortedEvent> aborted;
    Heard<ShowPlayButtonEvent> arrived;
    Heard<ApplicationRestartEvent> restarted;
    Events::Raise(TransactionErrorEvent{.Context = ErrorContext::Player});
    EXPECT_EQ(aborted.Count(), 1u) << "only the running step listens";
    game.StepSeconds(2);
    EXPECT_EQ(arrived.Count(), 0u);

    Fingertip(game).Tap("Buttons/Confirm");
    EXPECT_TRUE(game.StepUntil([&] { return arrived.Count() == 1; }));
    EXPECT_EQ(restarted.Count(), 1u);
  }
}

TEST_F(StartupTest, GoesOnWithoutSoundWhenThatCannotBeLoaded) {
  ContentFiles::Add("test", {{"Templates/AudioManager.json", "broken"}});
  Heard<ApplicationRestartEvent> restarted;
  EXPECT_TRUE(_game.StartToTitle());
  EXPECT_EQ(restarted.Count(), 0u);
}

TEST_F(StartupTest, BeginsAnewWhenTheInterfaceIsMissing) {
  _game.StartRoot();
  ContentFiles::Add("test",
                    {{"Graphs/Check.json",
                      R"({ "states": { "Check": { "actions": "CheckAsyncLoadComplete" } } })"}});
  Heard<ApplicationRestartEvent> restarted;
  SceneObject::Make("steps")->Add<Graph>()->SetFile(Asset<GraphData>("Check"));
  EXPECT_TRUE(_game.StepUntil([&] { return restarted.Count() == 1; }));
}

// The soft restart.

class RestartTest : public StartupTest {
 protected:
  RestartTest() { EXPECT_TRUE(_game.StartToMap()); }

  bool ComesBackToTheMap() {
    if (!_game.StepUntilHeard<ShowPlayButtonEvent>()) return false;
    Events::Raise(PressPlayEvent());
    _game.Step(3);
    return GameManager::Instance()->IsStartUpCompleted() && MapController::Instance()->MapIsReady();
  }
};

TEST_F(RestartTest, LeadsThroughStartUpBackToTheMap) {
  Ref<GameManager> root = GameManager::Instance();
  Ref<MapController> oldMap = MapController::Instance();
  StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles[7] = {};
  Heard<ApplicationRestartEvent> restarted;
  root->RestartApplication();
  root->RestartApplication();  // refused while the first one runs
  NoteSteps();
  EXPECT_TRUE(ComesBackToTheMap());
  EXPECT_EQ(restarted.Count(), 1u);
  EXPECT_FALSE(oldMap);
  EXPECT_TRUE(root) << "the root lives on";
  EXPECT_FALSE(StarterBundleV2Manager::Instance()->CurrentlyDisplayedBundles.contains(7))
      << "another account may play now";
  EXPECT_THAT(_steps, IsSupersetOf({"LoadGameManagerScene", "LoadUi"}));
}

TEST_F(RestartTest, LeavesTheLevel) {
  GameSceneManager::Instance()->LoadScene(SceneType::BoardScene);
  ASSERT_TRUE(
      _game.StepUntil([] { return GameSceneManager::IsSceneLoaded(SceneType::BoardScene); }));
  GameManager::Instance()->RestartApplication();
  EXPECT_TRUE(ComesBackToTheMap());
  EXPECT_FALSE(GameSceneManager::IsSceneLoaded(SceneType::BoardScene));
}

TEST_F(RestartTest, GoesOnWhenAStepComesToNothing) {
  GameManager::Instance()->RestartApplication();
  _game.Step();
  World::FindByName("Fader")->Destroy();
  EXPECT_TRUE(ComesBackToTheMap());
}

TEST_F(StartupTest, ARestartAtTheTitleIsNoEndOfStartUp) {
  ASSERT_TRUE(_game.StartToTitle());
  Heard<StartupCompleteEvent> completed;
  GameManager::Instance()->RestartApplication();
  EXPECT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
  EXPECT_EQ(completed.Count(), 0u);
}

}  // namespace
