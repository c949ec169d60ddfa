#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/Quests/TaskManager/TaskManagerPopupController.h"
#include "Scripts/Social/FriendRewards/FriendRewardStrip.h"
#include "Scripts/UI/Framework/ShowPopup.h"
#include "Tests/Scripts/Social/SocialTest.h"

namespace {

class FriendRewardsTest : public SocialTest {
 protected:
  /// Other players open this player's link.
  void MakeFriends(int count) {
    for (int i = 0; i < count; ++i) {
      Backend().Cloud().Answer({"REGISTER_FRIEND_INSTALL", {{"REF_ID", UserId()}}},
                               Backend().Users().IssueToken(Backend().Users().Create()));
    }
    Social().FetchFriends();
    game.StepSeconds(1);
  }
  void Open() {
    ShowPopup<TaskManagerPopupController>(TaskManagerPopupController::TaskType::Friend);
    game.StepSeconds(1);
  }
  static std::string Way() {
    return UIManager::Instance()
        ->GetActivePopup<TaskManagerPopupController>()
        ->Object()
        ->Find("Well/FriendList/Presents/FriendBar/Label")
        ->Get<Text>()
        ->GetText();
  }
};

TEST_F(FriendRewardsTest, ThePageStaysOpenUntilAPresentIsDue) {
  Open();
  game.StepSeconds(4);
  EXPECT_EQ(Way(), "1/2");
  UIManager::Instance()->CloseAllPopups();
  game.StepSeconds(1);

  MakeFriends(4);
  Open();
  game.StepSeconds(0.5);
  EXPECT_EQ(Way(), "2/2") << "the others count for the next one";
  game.StepSeconds(3);
  EXPECT_FALSE(UIManager::Instance()->IsPopupActive<TaskManagerPopupController>());
  EXPECT_TRUE(World::FindByName("FriendReward"));
  EXPECT_TRUE(CommandQueue::Instance().IsExecuting()) << "nothing comes between";
}

TEST_F(FriendRewardsTest, TheSceneGivesTheMapBackWhenNoPresentIsLeft) {
  bool isOver = false;
  CommandQueue::Instance().AddCommand(
      Make<CommonSequenceCommand>(
          Asset<Template>("FriendReward"), [&] { isOver = true; }, CommandQueue::CommandType::FTUE),
      true);
  EXPECT_TRUE(game.StepUntil([&] { return isOver; }));
}

TEST_F(FriendRewardsTest, NamesEachPresent) {
  for (const auto& [item, key] :
       std::map<std::string, std::string>{{"V1_BENCH", "Vanity_1_Description"},
                                          {"V1_FOUNTAIN", "Vanity_5_Description"},
                                          {"", "Vanity_1_Description"}})
    EXPECT_EQ(FriendRewardStrip::GetViralRewardDescription(item), key);
}

}  // namespace
