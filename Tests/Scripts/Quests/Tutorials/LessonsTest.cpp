#include "Engine/Drawing/Camera.h"
#include "Scripts/App/Root/MetaGameModeUtils.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"

namespace {

/// Follows the hands of the game's own lessons, and taps their messages away.
class LessonsTest : public PlayerTest {
 protected:
  static FTUEManager& Tutorials() { return *FTUEManager::Instance(); }

  void SetUp() override {
    game.TeachPlayer();
    PlayerTest::SetUp();
    Tutorials().FinishFtue(0, false, BoosterType::INVALID);  // the opening
    game.StepSeconds(1.5);
  }

  static bool IsTaught(int level) {
    return Tutorials().WillFtueBeTriggered(
        FTUETriggerEvent({FTUETrigger::Board_Load, ToText(level)}));
  }
  void BeginLevel(int level) {
    Player().SetHighestCompletedLevelId(level - 1);
    MetaGameModeUtils::LoadBoardScene(level);
    ASSERT_TRUE(game.StepUntil([] { return Tutorials().InFtueSequence(); }, 1200)) << level;
  }
  /// True once there is nothing more to be learnt.
  bool Follow() {
    for (int i = 0; i < 80 && Tutorials().InFtueSequence(); ++i) {
      game.StepSeconds(0.5);
      if (auto message = UIManager::Instance()->GetActivePopup<FTUEDialoguePopup>())
        finger.Tap(PointShown(*message->Object()));
    }
    return !Tutorials().InFtueSequence();
  }
  /// The tip of the hand, or any point if there is none.
  static Vector2 PointShown(const SceneObject& message) {
    Vector3 point = message.Position();
    for (const char* hand : {"FTUEHand_Sprite", "FTUEHand_UI"}) {
      if (Ref<SceneObject> shown = World::FindByName(hand)) point = shown->Position();
    }
    return GameCanvas::Instance()->Canvas()->GetCamera()->WorldToScreen(point);
  }
  void LeaveLevel() {
    BoardManager::Instance()->QuitBoard(false);
    ASSERT_TRUE(game.StepUntil([] { return !BoardManager::Exists(); }, 1200));
    game.StepSeconds(1);
  }
};

TEST_F(LessonsTest, WhoFollowsTheHandsLearnsWhatEachLevelTeaches) {
  for (int level : {1, 2, 3, 4, 5, 6, 9, 13, 14, 21}) {
    ASSERT_TRUE(IsTaught(level)) << level;
    BeginLevel(level);
    EXPECT_TRUE(Follow()) << level;
    EXPECT_FALSE(IsTaught(level) || ScrimController::Instance()->ScrimEnabled()) << level;
    LeaveLevel();
  }
  EXPECT_EQ(Logged("Cannot find any piece") + Logged("piece is null"), 0);
}

}  // namespace
