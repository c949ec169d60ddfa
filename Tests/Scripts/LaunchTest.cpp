#include "Scripts/Launch.h"

#include <gmock/gmock.h>

#include "Backend/Server/Database.h"
#include "Scripts/Services/Popups/TOSPopupController.h"
#include "Scripts/Services/SignIn/AuthManager.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Tests/Scripts/App/TestGame.h"

namespace {

// With its back end left in memory the game plays as ever, so nothing else would tell.
TEST(LaunchTest, KeepsTheBackEndInThePlayersFolderAndAsksForTheTerms) {
  TestGame game;
  Launch().Begin();
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());

  Database onDisk(Files::Folder() + "/Backend.sqlite");
  EXPECT_EQ(onDisk.First("SELECT id FROM users"), Value(AuthManager::Instance().UserId()));
  EXPECT_THAT(Files::Read("Analytics.log").value_or(""), testing::HasSubstr("auth_event"));
  EXPECT_TRUE(
      game.StepUntil([] { return UIManager::Instance()->IsPopupActive<TOSPopupController>(); }));
}

}  // namespace
