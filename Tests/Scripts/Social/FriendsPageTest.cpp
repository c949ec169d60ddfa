#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Social/FriendsPage/FriendLooks.h"
#include "Scripts/Social/FriendsPage/MultiFriendSelectorController.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

class FriendsPageTest : public SocialTest {
 protected:
  static constexpr const char* SendToDiz = "Diz/Body/Send";

  void Open() {
    ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Friend);
    game.StepSeconds(1);
  }
  void Close() {
    finger.Tap("Close");
    game.StepSeconds(1);
  }
  static Ref<SceneObject> Part(const std::string& path) {
    return UIManager::Instance()->GetActivePopup<TaskManagerPopupController>()->Object()->Find(
        path);
  }
  static bool IsMailTabOpen() { return Part("Tabs/MailTab")->Get<Button>()->IsInteractable(); }
  static bool CanSend() {
    Ref<SceneObject> button = Part("Well/FriendList/Window/Rows")->Find(SendToDiz);
    return button->IsActive() && button->LocalScale().x > 0.9f;
  }
};

TEST_F(FriendsPageTest, DizGivesALifeADay) {
  Backend().SetDelay(0.2);
  Open();
  finger.Tap(SendToDiz);
  game.StepSeconds(0.3);
  EXPECT_FALSE(IsMailTabOpen());
  game.StepSeconds(3);
  EXPECT_TRUE(IsMailTabOpen());
  EXPECT_TRUE(Part("Tabs/MailTab/New")->IsActive());
  ASSERT_EQ(Inbox().Mail.size(), 1u);

  for (auto [wait, canSend] : {std::pair(Hour, false), std::pair(23 * Hour, true)}) {
    Close();
    Pass(wait);
    Open();
    EXPECT_EQ(CanSend(), canSend);
  }
}

TEST_F(FriendsPageTest, AClockThatStoodAheadKeepsNoLifeBack) {
  for (std::int64_t ahead : {30 * 24 * Hour, std::int64_t{0}}) {
    Clock::SetUtc(Clock::Utc() + ahead);
    Open();
    EXPECT_TRUE(CanSend());
    finger.Tap(SendToDiz);
    game.StepSeconds(3);
    Close();
    Clock::SetUtc(Clock::Utc() - ahead);
  }
  EXPECT_EQ(LeftAtTheBackEnd(), 2u);
}

TEST_F(FriendsPageTest, NothingStaysLockedWhenALifeCannotBeSent) {
  for (double delay : {0.0, 1.0}) {  // the reply comes before the button has gone, and after
    Backend().SetDelay(delay);
    Backend().Functions().Refuse("SEND_FRIEND_MSG", StatusCode::Unavailable, 1);
    Open();
    finger.Tap(SendToDiz);
    game.StepSeconds(3);
    EXPECT_TRUE(IsMailTabOpen());
    EXPECT_TRUE(CanSend());
    EXPECT_FALSE(Part("Well/FriendList/Window/Rows/Diz/Body/Wait")->IsActive());
    finger.Tap(SendToDiz);
    game.Step(2);
    Part("Well/FriendList/Window/Rows/Diz")->Destroy();  // even if the row is removed
    game.StepSeconds(5);
    EXPECT_TRUE(IsMailTabOpen());
    Close();
    Pass(25 * Hour);
  }
}

TEST_F(FriendsPageTest, ShortensNamesOfTheSocialNetwork) {
  for (const auto& [name, shown] : std::map<std::string, std::string>{
           {"Ada Marie Lovelace", "Ada L"}, {"Ada ", "Ada "}, {" Zoë Öster", "Zoë Ö"}, {"", ""}})
    EXPECT_EQ(FriendLooks::ShortName(name), shown);
}

TEST_F(FriendsPageTest, ShowsAFriendsPhotoOrElseAnAvatar) {
  Social().FriendIcons["ada"] = MakeSprite(Bitmap(4, 4));
  for (const char* member : {"ada", "bo"}) {
    std::string token = Backend().Users().IssueToken(Backend().Users().Create());
    Value record = ValueMap{
        {"playerIcon", 1}, {"playerIconId", Constants::PLAYER_ICON_FB}, {"FacebookId", member}};
    Backend().Cloud().Answer({"dataSync", {{"PLAYER_DATA", WriteJson(record)}}}, token);
    Backend().Cloud().Answer({"REGISTER_FRIEND_INSTALL", {{"REF_ID", UserId()}}}, token);
  }
  Fetch();
  Open();
  std::vector<std::string> faces;
  for (const Ref<SceneObject>& row : Part("Well/FriendList/Window/Rows")->Children()) {
    if (row->Name() != "FriendListItemComponent") continue;
    auto picture = row->Find("Body/Face/Window/Picture")->Get<Image>();
    faces.push_back(picture->IsEnabled() ? picture->GetSprite().Key() : "none");
  }
  EXPECT_THAT(faces, testing::UnorderedElementsAre("", "USER_PROFILE_KIT"));
}

TEST_F(FriendsPageTest, ChoosesAmongTheFriendsOfTheNetwork) {
  Backend().Cloud().Village().MoveIn();
  AuthManager::Instance().FacebookLogin("test");
  ASSERT_TRUE(game.StepUntil([] { return Social().FacebookData.has_value(); }));
  game.StepSeconds(3);
  UIManager::Instance()->CloseAllPopups();
  UIManager::Instance()->OpenPopup<MultiFriendSelectorController>(
      [](const auto& popup) { popup->Initialize(FacebookAppRequestType::Send); });
  game.StepSeconds(1);
  auto isAllOn = [] { return World::FindByName("All")->Find("Chosen")->Get<Toggle>()->IsOn(); };
  auto canSubmit = [] { return World::FindByName("Submit")->Get<Button>()->IsInteractable(); };
  EXPECT_TRUE(isAllOn() && canSubmit());
  finger.Tap("FbFriendComponent/Body/Chosen");
  EXPECT_TRUE(!isAllOn() && canSubmit()) << "the others are still chosen";
  finger.Tap("All/Chosen");
  EXPECT_TRUE(isAllOn() && canSubmit());
  finger.Tap("All/Chosen");
  EXPECT_FALSE(isAllOn() || canSubmit());
  finger.Tap("FbFriendComponent/Body/Chosen");
  finger.Tap("Submit");
  game.StepSeconds(2);
  auto friends = Social().RefreshGameFriendsEligibility().fbFriends;
  EXPECT_EQ(std::ranges::count_if(
                friends, [](const auto& entry) { return !entry.second.IsEligibleForRequest; }),
            1);
}

}  // namespace
