#include "Engine/Text/Terms.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Social/Inbox/InboxPopupController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

using Texts = std::vector<std::string>;

class MailPageTest : public SocialTest {
 protected:
  static constexpr const char* Rows = "Well/MailList/Window/Rows";

  void Open() {
    ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Mail);
    game.StepSeconds(1);
  }
  static Ref<SceneObject> Part(const std::string& path) {
    return UIManager::Instance()->GetActivePopup<TaskManagerPopupController>()->Object()->Find(
        path);
  }
  static std::vector<Ref<SceneObject>> ShownRows() {
    std::vector<Ref<SceneObject>> rows;
    for (const Ref<SceneObject>& row : Part(Rows)->Children())
      if (row->IsActive()) rows.push_back(row);
    return rows;
  }
  static std::string TitleOf(const Ref<SceneObject>& row) {
    return row->Find("Body/Words/Title")->Get<Text>()->GetText();
  }
  static Texts Titles() {
    Texts titles;
    for (const Ref<SceneObject>& row : ShownRows()) titles.push_back(TitleOf(row));
    return titles;
  }
  static int SendersOf(const Ref<SceneObject>& row) {
    int shown = row->Find("Body/Sender")->IsActive();
    for (const Ref<SceneObject>& sender : row->Find("Body/Senders")->Children())
      shown += sender->IsActive();
    return shown;
  }
  void PostTeamLife(const std::string& name) {
    Backend().Cloud().Do(UserId(), [&](const Request& request) {
      Mail::Send(request, UserId(),
                 {.Type = Type::TeamLife,
                  .From = name,
                  .Payload = ValueMap{{"Lives", 1}},
                  .PlayerName = name});
    });
  }
};

TEST_F(MailPageTest, RowsTellWhoHasSentLives) {
  PostTeamLife("<b>Ada");
  PostTeamLife("Bram");
  PostTeamLife("Cleo");
  PostLives(2, Type::SendLife);
  PostLives(1, Type::ReplySendLife);
  Fetch();
  Open();
  ASSERT_EQ(ShownRows().size(), 3u);
  EXPECT_EQ(TitleOf(ShownRows()[0]), "Friends sent you lives!");
  EXPECT_EQ(TitleOf(ShownRows()[1]), "A friend sent you a life back!");
  EXPECT_EQ(SendersOf(ShownRows()[1]), 1);
  EXPECT_NE(TitleOf(ShownRows()[2]).find("<lt>b<gt>Ada and 2 teammates"), std::string::npos);
  EXPECT_EQ(SendersOf(ShownRows()[2]), 3);
}

TEST_F(MailPageTest, AnAcceptedRowFoldsAwayAndIsPaid) {
  Post(Type::Generic, Coins(30));
  Fetch();
  Open();
  EXPECT_EQ(ShownRows().size(), 1u);
  finger.Tap("MailListItemComponent/Body/Accept");
  game.StepSeconds(1.5);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_TRUE(ShownRows().empty());
  EXPECT_TRUE(Part("Well/MailList/AllRead")->IsActive());
  finger.Tap("FriendsTab");
  finger.Tap("MailTab");
  EXPECT_TRUE(Part("Well/MailList/Window/NoMail")->IsActive());
}

TEST_F(MailPageTest, AcceptedMailIsNotOfferedAgainAfterAGlanceAtAnotherPage) {
  Post(Type::Generic, Coins(30));
  Post(Type::Generic, Coins(30));
  Fetch();
  Open();
  Backend().SetDelay(3);
  for (std::size_t left : {1u, 0u}) {
    finger.Tap("MailListItemComponent/Body/Accept");
    game.StepSeconds(1);
    finger.Tap("FriendsTab");
    finger.Tap("MailTab");
    game.StepSeconds(3);
    EXPECT_EQ(ShownRows().size(), left);
    EXPECT_EQ(Part("Well/MailList/AllRead")->IsActive(), left == 0);
  }
}

TEST_F(MailPageTest, ListsWhatComesWhileItIsOpen) {
  Open();
  EXPECT_TRUE(Part("Well/Headers/MailHeader")->IsActive());
  Post(Type::Generic, Coins(30));
  Post(Type::Generic, Coins(30));
  Fetch();
  game.Step(5);
  EXPECT_EQ(ShownRows().size(), 2u);
  EXPECT_FALSE(Part("Well/Headers/MailHeader")->IsActive());
  EXPECT_FALSE(ThePlayer().PlayerSessionData().HasNewMail);

  // The reply to a claim can bring it, too. Until then, the claimed mail is not listed again.
  Post(Type::Generic, Coins(30));
  Backend().SetDelay(2);
  finger.Tap("MailListItemComponent/Body/Accept");
  game.StepSeconds(1.5);
  EXPECT_EQ(ShownRows().size(), 1u);
  game.StepSeconds(1);
  EXPECT_EQ(ShownRows().size(), 2u);

  // What comes during a claim that fails is listed, too, and so is the claimed mail.
  Backend().Functions().Refuse("claimMessages", StatusCode::Unavailable, 1);
  finger.Tap("MailListItemComponent/Body/Accept");
  Backend().SetDelay(0);
  Post(Type::Generic, Coins(30));
  Fetch();
  game.StepSeconds(3);
  EXPECT_EQ(ShownRows().size(), 3u);
  EXPECT_FALSE(ThePlayer().PlayerSessionData().HasNewMail);
}

TEST_F(MailPageTest, AllIsReadOnlyWhenNothingIsLeft) {
  PostLives(3);
  Fetch();
  PlayerRecord().currentLives = 4;
  Open();
  auto accept = [&] {
    finger.Tap("MailListItemComponent/Body/Accept");
    game.StepSeconds(1.5);
  };
  accept();
  EXPECT_EQ(SendersOf(ShownRows().at(0)), 2) << "those for whom there was no room";
  PlayerRecord().currentLives = 3;
  Backend().Functions().Refuse("claimMessages", StatusCode::Unavailable, 1);
  accept();
  EXPECT_EQ(SendersOf(ShownRows().at(0)), 2);
  accept();
  EXPECT_TRUE(ShownRows().empty());
  EXPECT_TRUE(Part("Well/MailList/AllRead")->IsActive());
}

TEST_F(MailPageTest, FullLivesRefuseOnlyWhatBringsLives) {
  struct {
    int lives;
    Value payload;
    std::size_t rowsAfter;
  } cases[] = {{5, ValueMap{{"Lives", 1.0}}, 1},  // as some services write 1
               {4, ValueMap{{"Lives", 2}}, 1},
               {4, ValueMap{{"Lives", 1}}, 0},
               {5, Coins(10), 0}};
  for (const auto& [lives, payload, rowsAfter] : cases) {
    Backend().Tables().Run("DELETE FROM mail");
    Post(Type::Generic, payload);
    Fetch();
    PlayerRecord().currentLives = lives;
    Open();
    finger.Tap("MailListItemComponent/Body/Accept");
    game.StepSeconds(1.5);
    EXPECT_EQ(ShownRows().size(), rowsAfter) << WriteJson(payload) << lives;
    EXPECT_EQ(LeftAtTheBackEnd(), rowsAfter);
    finger.Tap("Close");
    game.StepSeconds(1);
  }
}

TEST_F(MailPageTest, ShowsAnEventsPrizeOnceItIsPaid) {
  Value prize = ValueMap{{"BundleId", Constants::PreRegBundle}};
  Post(Type::EventReward, prize);
  Fetch();
  Backend().Functions().Refuse("claimMessages", StatusCode::Unavailable, 1);
  Open();
  finger.Tap("MailListItemComponent/Body/Accept");
  game.StepSeconds(2);
  EXPECT_FALSE(IsOpen<ProgressionBonusPopup>());
  finger.Tap("FriendsTab");
  finger.Tap("MailTab");
  finger.Tap("MailListItemComponent/Body/Accept");
  game.StepSeconds(2);
  EXPECT_TRUE(IsOpen<ProgressionBonusPopup>());
  EXPECT_FALSE(IsOpen<TaskManagerPopupController>());
}

TEST_F(MailPageTest, AnEventsMailMayBringOtherThingsThanABundle) {
  Post(Type::EventReward, Coins(30));
  Fetch();
  Open();
  finger.Tap("MailListItemComponent/Body/Accept");
  game.StepSeconds(2);
  EXPECT_EQ(ThePlayer().HardCurrencyBalance(), 30);
  EXPECT_EQ(Logged("Could not find bundle"), 0);
}

TEST_F(MailPageTest, TakesAllInOrderUntilLivesAreFull) {
  struct {
    int lives;
    std::size_t left;
    int coins;
  } cases[] = {{3, 0, 50}, {5, 2, 20}};
  for (const auto& [lives, left, coins] : cases) {
    PlayerRecord().inventory.clear();
    PlayerRecord().currentLives = lives;
    Post(Type::Generic, Coins(20));
    PostLives(1);
    Post(Type::EventReward, Coins(30));
    Fetch();
    UIManager::Instance()->OpenPopup<InboxPopupController>([](const auto& p) { p->Init(); });
    game.StepSeconds(1);
    finger.Tap("AcceptAll");
    game.StepSeconds(2);
    EXPECT_EQ(LeftAtTheBackEnd(), left);
    EXPECT_EQ(ThePlayer().HardCurrencyBalance(), coins);
    finger.Tap("InboxPopupController/Close");  // nothing is locked
    game.StepSeconds(1);
    EXPECT_FALSE(IsOpen<InboxPopupController>());
    Backend().Tables().Run("DELETE FROM mail");
  }
}

}  // namespace
