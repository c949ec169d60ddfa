#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/Map/Hud/MapHUD.h"
#include "Scripts/Social/Popups/FacebookNotice.h"
#include "Scripts/UI/Popups/CommonPopups.h"
#include "Scripts/UI/Settings/ConfirmDeletionMessagePopupController.h"
#include "Scripts/UI/Settings/SettingsPopupController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

using CodePopup = ConfirmDeletionMessagePopupController;

class SettingsTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    PlayerRecord().maxLevelId = 9;
    AnalyticsManager::SetRecorder([this](AnalyticsEventType, const Value& record) {
      std::string screen = record["gui_class"].ToText();
      if (screen.starts_with("deleteaccount"))
        steps.push_back(screen.substr(13) + " " + record["interaction"].ToText());
    });
  }
  void TearDown() override { AnalyticsManager::SetRecorder({}); }

  void Tap(const char* path) {
    finger.Tap(path);
    finger.Wait(0.8);
  }
  void GoToCode() {
    Tap("SettingsPopupController/Delete");
    Tap("Confirm");
  }
  void TypeCode(const std::string& code = CodePopup::GetConfirmCode()) {
    finger.Tap("Code");
    finger.Type(code);
    finger.Press("Return");
  }
  static bool HasInvitation() {
    return static_cast<bool>(UIManager::Instance()->MapHUD()->GetNotice<FacebookNotice>());
  }

  std::vector<std::string> steps;
};

TEST_F(SettingsTest, TheyHideTheInvitationToConnectUntilTheyAreCancelled) {
  EXPECT_TRUE(HasInvitation());
  Tap("TopRight/Settings");
  EXPECT_FALSE(HasInvitation());
  Tap("MusicSwitch");
  EXPECT_TRUE(PlayerPersistenceManager::MusicDisabled());
  EXPECT_FALSE(PlayerPersistenceManager::SoundDisabled());
  Tap("SoundSwitch");
  EXPECT_TRUE(PlayerPersistenceManager::SoundDisabled());
  Tap("Close");
  EXPECT_TRUE(HasInvitation());
}

TEST_F(SettingsTest, OnlyTheWholeCodeCanBeConfirmed) {
  Tap("TopRight/Settings");
  GoToCode();
  Ref<Button> confirm =
      World::FindAny<CodePopup>()->Object()->Find("Buttons/Confirm")->Get<Button>();
  EXPECT_FALSE(confirm->IsInteractable());
  finger.Tap("Code");
  finger.Type("<" + CodePopup::GetConfirmCode() + "7");
  EXPECT_TRUE(confirm->IsInteractable());
  finger.Press("Backspace");
  finger.Type("x");
  EXPECT_FALSE(confirm->IsInteractable());
}

TEST_F(SettingsTest, ADeletionThatDoesNotHappenLeavesAllAsItWas) {
  Tap("TopRight/Settings");
  Tap("Delete");
  Tap("Dismiss");
  GoToCode();
  Tap("Dismiss");
  EXPECT_THAT(steps, testing::ElementsAre("firstscreen show", "ARSscreen close", "firstscreen show",
                                          "ARSscreen show", "confirmscreen close"));

  Backend().Functions().Replace(
      "RESET_PLAYER_DATA", [](const ValueMap&) { return FunctionReply{StatusCode::Internal}; });
  GoToCode();
  TypeCode();
  Tap("Confirm");
  EXPECT_FALSE(IsOpen<SpinnerOverlayPopupController>());
  EXPECT_EQ(Logged("Failed to reset player data"), 1);

  GoToCode();
  TypeCode();
  GoOffline();
  Tap("Confirm");
  EXPECT_EQ(steps.back(), "confirmscreen close");
  Tap("Confirm");  // closes the message that there is no connection
  Tap("SettingsPopupController/Close");
  EXPECT_EQ(PlayerRecord().maxLevelId, 9);
}

TEST_F(SettingsTest, BehindADeletionStandsANewPlayerAtATitleThatWaits) {
  PlayerRecord().playerName = "Ada";
  AuthManager::Instance().FacebookLogin("test");
  game.StepSeconds(1);
  UIManager::Instance()->CloseAllPopups();
  CommandQueue::Instance().FlushCommandQueue();
  ASSERT_TRUE(PlayerRecord().FacebookId);
  std::string user = UserId();
  PlayerPersistenceManager::SetMusicDisabled(true);
  game.StepSeconds(1);

  Tap("TopRight/Settings");
  GoToCode();
  TypeCode();
  finger.Tap("Confirm");
  ASSERT_TRUE(game.StepUntilHeard<ShowPlayButtonEvent>());
  game.StepSeconds(3);
  EXPECT_FALSE(GameManager::Instance()->IsStartUpCompleted());
  EXPECT_FALSE(IsOpen<SettingsPopupController>());
  EXPECT_EQ(UserId(), user);
  EXPECT_EQ(PlayerRecord().maxLevelId, 0);
  EXPECT_EQ(PlayerRecord().playerName, "");
  EXPECT_FALSE(PlayerRecord().FacebookId);
  EXPECT_FALSE(AuthManager::IsLoggedInToFacebook());
  EXPECT_FALSE(PlayerPersistenceManager::MusicDisabled());
}

}  // namespace
