#include <gtest/gtest.h>

#include "Scripts/Map/MapController.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

class StartupTest : public testing::Test {
 protected:
  TestGame game;
};

TEST_F(StartupTest, RunsFromTheFirstSceneToTheMap) {
  ASSERT_TRUE(game.StartToTitle());
  EXPECT_FALSE(GameManager::Instance()->IsStartUpCompleted());
  Events::Raise(PressPlayEvent());
  game.Step(3);
  EXPECT_TRUE(GameManager::Instance()->IsStartUpCompleted());
  EXPECT_TRUE(MapController::Instance()->MapIsReady());
  EXPECT_FALSE(Scenes::IsLoaded("Startup"));
}

}  // namespace
