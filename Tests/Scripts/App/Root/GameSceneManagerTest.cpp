#include "Scripts/App/Root/GameSceneManager.h"

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Map/Regions/MapEvents.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

using testing::ElementsAre;

class GameSceneManagerTest : public testing::Test {
 protected:
  GameSceneManagerTest() {
    EXPECT_TRUE(_game.StartToMap());
    _game.Step(3);
    Events::AddListener(this, &GameSceneManagerTest::OnScene);
    Events::AddListener(this, &GameSceneManagerTest::OnCovered);
    Events::AddListener(this, &GameSceneManagerTest::OnUncovered);
    Events::AddListener(this, &GameSceneManagerTest::OnBoardLoaded);
    Events::AddListener(this, &GameSceneManagerTest::OnBoardLeft);
  }

  Ref<GameSceneManager> Scenes() { return GameSceneManager::Instance(); }
  Ref<MapController> Map() { return MapController::Instance(); }
  Ref<TransitionScreen> Cover() { return GameCanvas::Instance()->TransitionScreen(); }

  /// The events after `action`, until the cover has gone.
  std::vector<std::string> EventsAfter(const std::function<void()>& action) {
    _events.clear();
    action();
    _game.StepUntil([this] { return !_events.empty() && _events.back() == "uncovered"; });
    _game.Step(2);
    return _events;
  }

  TestGame _game;

 private:
  void OnScene(const SceneEvent& event) { _events.push_back(ToText(event.Scene)); }
  void OnCovered(const TransitionScreenInEvent&) { _events.push_back("covered"); }
  void OnUncovered(const TransitionScreenOutEvent&) { _events.push_back("uncovered"); }
  void OnBoardLoaded(const BoardSceneLoadedEvent&) { _events.push_back("board loaded"); }
  void OnBoardLeft(const ExitBoardSceneEvent&) { _events.push_back("board left"); }

  std::vector<std::string> _events;
};

TEST_F(GameSceneManagerTest, GoesFromTheMapToALevelAndBack) {
  for (int round = 0; round < 2; ++round) {
    EXPECT_THAT(EventsAfter([&] { MetaGameModeUtils::LoadBoardScene(1); }),
                ElementsAre("covered", "MapScene", "board loaded", "uncovered"));
    EXPECT_FALSE(Scenes()->IsLoadingScene());
    EXPECT_EQ(Scenes()->CurrentSceneType(), SceneType::BoardScene);
    EXPECT_FALSE(Map()->MapIsReady());

    EXPECT_THAT(EventsAfter([] { BoardManager::Instance()->QuitBoard(false); }),
                ElementsAre("board left", "covered", "MapScene", "uncovered"));
    EXPECT_EQ(Scenes()->CurrentSceneType(), SceneType::MapScene);
    EXPECT_TRUE(Map()->MapIsReady());
  }
}

TEST_F(GameSceneManagerTest, ShowsTheMapAgainWhenTheLevelCannotBeShown) {
  ContentFiles::Add("test", {{"Scenes/BoardScene.json", "broken"}});
  EventsAfter([&] { Scenes()->LoadScene(SceneType::BoardScene); });
  EXPECT_FALSE(Cover()->IsOn());
  EXPECT_FALSE(Scenes()->IsLoadingScene());
  EXPECT_TRUE(Map()->MapIsReady());
}

TEST_F(GameSceneManagerTest, AStartOverEndsTheWayIntoALevel) {
  Scenes()->LoadScene(SceneType::BoardScene);
  Scenes()->LoadScene(SceneType::Startup);
  EXPECT_FALSE(_game.StepUntil([] { return BoardManager::Exists(); }, 120));
}

}  // namespace
