#include "Scripts/Teams/Chat/GuildChatPanel.h"
#include "Scripts/Teams/Popup/GuildManagerPopupController.h"
#include "Tests/Scripts/Teams/TeamTest.h"

namespace {

class GuildManagerPopupTest : public TeamTest {
 protected:
  Ref<GuildManagerPopupController> Open(GuildTabType tab) {
    GuildManagerPopupController::Open(tab);
    game.StepSeconds(1);
    return Popup();
  }
  static Ref<GuildManagerPopupController> Popup() {
    return UIManager::Instance()->GetActivePopup<GuildManagerPopupController>();
  }
};

TEST_F(GuildManagerPopupTest, FollowsThePlayerIntoATeamAndOutOfIt) {
  EXPECT_EQ(Open(GuildTabType::Chat)->ActiveTabType(), GuildTabType::None);
  Popup()->OnTeamTabClicked();
  EXPECT_EQ(Popup()->ActiveTabType(), GuildTabType::Search);
  JoinMiasTeam();
  EXPECT_EQ(Popup()->ActiveTabType(), GuildTabType::MyTeam);
  Ref<GuildManagerPopupController> before = Popup();
  EXPECT_EQ(Open(GuildTabType::Chat), before);  // which only changes its tab
  EXPECT_EQ(before->Object()->GetAllBelow<GuildChatPanel>().size(), 1u);
  As("Mia", "teamKick", {{"teamId", Teams().TeamId()}, {"targetUserId", UserId()}});
  Teams().GetTeamData();
  game.StepSeconds(1);
  EXPECT_EQ(Popup()->ActiveTabType(), GuildTabType::Search);
}

TEST_F(GuildManagerPopupTest, ClosesWithoutConnectionAndGivesTheMapBack) {
  JoinMiasTeam();
  ASSERT_TRUE(Open(GuildTabType::Chat));
  GoOffline();
  game.StepSeconds(2);
  EXPECT_FALSE(Popup());
}

TEST_F(GuildManagerPopupTest, OnlyALongWaitForATeamShowsASpinner) {
  Open(GuildTabType::Search);
  for (auto [seconds, spinners] : {std::pair(0.1, 0), {1.0, 1}}) {
    Heard<PopupEvent> popups;
    Events::Raise(TeamRequestSentEvent());
    game.StepSeconds(seconds);
    Events::Raise(TeamRequestResponseEvent());
    game.StepSeconds(1);
    EXPECT_EQ(
        std::ranges::count(popups.events, PopupEvent::EventType::OpenPopup, &PopupEvent::Type),
        spinners);
    EXPECT_EQ(UIManager::Instance()->PopupCount(), 1);
  }
}

TEST_F(GuildManagerPopupTest, PlayersWriteAndGiveLivesInTheChat) {
  JoinMiasTeam();
  As("Mia", "teamSendMessage", {{"text", "Who has <b>pie?"}});
  As("Mia", "teamRequestLives");
  ASSERT_TRUE(Open(GuildTabType::Chat));
  game.StepSeconds(8);
  Fingertip finger{game};
  EXPECT_EQ(finger.Read("GuildChatTeamListComponent/Bubble/Message"), "Who has <b>pie?");

  Vector2 plane = Fingertip::Spot("GuildChatPanel/Write/Plane").Pixels();
  finger.Tap("GuildChatPanel/Write");
  finger.Type("  ");
  finger.Press("Return");
  finger.Tap("GuildChatPanel/Write");
  finger.Type("I have!");
  finger.Tap(plane + Vector2{0, 200});  // beside the field, which keeps the text
  finger.Tap("GuildChatPanel/Write");
  Backend().Functions().Refuse("teamSendMessage", StatusCode::Unavailable, 1);
  finger.Tap(plane);
  game.StepSeconds(1);
  finger.Tap("GuildChatPanel/Write");  // which has kept the text
  finger.Press("Return");
  game.StepSeconds(8);
  EXPECT_EQ(finger.Read("GuildChatPlayerListComponent/Bubble/Message"), "I have!");

  int coins = ThePlayer().HardCurrencyBalance();
  Backend().Functions().Refuse("teamSendLife", StatusCode::Unavailable, 1);
  finger.Tap("Send");
  game.StepSeconds(1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
  game.StepSeconds(20);
  finger.Tap("Send");
  game.StepSeconds(1);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins + Teams().TeamRemoteConfig().CoinsPerLifeSent);
}

}  // namespace
