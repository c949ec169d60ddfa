#include "Engine/Drawing/Camera.h"
#include "Scripts/App/Commands/CommandQueue.h"
#include "Scripts/App/Commands/SequenceCommands.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/Board/Model/Levels/LevelDataManager.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/LevelFlow/Rewards/ProgressionBonusPopup.h"
#include "Scripts/Quests/Dialogue/DialogPanelController.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FTUEManager.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tools/look/RudePupil.h"

namespace {

/// Follows the hands of the game's own lessons, and taps their messages away.
class LessonsTest : public PlayerTest {
 protected:
  static FTUEManager& Tutorials() { return *FTUEManager::Instance(); }

  void SetUp() override {
    game.TeachPlayer();
    PlayerTest::SetUp();
    Tutorials().FinishFtue(0, false, BoosterType::INVALID);  // the opening lesson
    game.StepSeconds(1.5);
  }

  static int LastLevel() { return LevelDataManager::Instance().HighestAvailableLevelId(); }
  static bool IsTaught(int level) {
    return Tutorials().WillFtueBeTriggered(
        FTUETriggerEvent({FTUETrigger::Board_Load, ToText(level)}));
  }
  void BeginLevel(int level) {
    ThePlayer().SetHighestCompletedLevelId(level - 1);
    MetaGameModeUtils::LoadBoardScene(level);
    ASSERT_TRUE(game.StepUntil([] { return Tutorials().InFtueSequence(); }, 1200)) << level;
  }
  /// True if the lesson has ended.
  bool Follow() {
    for (int i = 0; i < 80 && Tutorials().InFtueSequence(); ++i) Go();
    return !Tutorials().InFtueSequence();
  }
  /// Does what a player would do now.
  void Go() {
    game.StepSeconds(0.5);
    const auto& popups = UIManager::Instance()->ActivePopups();
    if (DialogPanelController::Exists()) DialogPanelController::Instance()->OnTapEvent();
    if (popups.empty()) return;
    Ref<PopupController> popup = popups.back().Controller;
    if (Ref<SceneObject> hand = World::FindByName("FTUEHand_ItemSelect"))
      HoldAfterSlipping(OnScreen(hand->Position()));
    else if (popup->Get<FTUEDialoguePopup>())
      finger.Tap(PointShown(*popup->Object()));
    else if (auto reward = popup->Get<ProgressionBonusPopup>())
      reward->OnUserClick();
    else
      popup->OnCancel();
  }
  void HoldAfterSlipping(Vector2 point) {
    finger.Land(point);
    finger.Wait(0.3);
    finger.MoveBy({60, 0});
    game.Step(2);
    finger.Leave();
    finger.Hold(point, 1);
  }
  /// The tip of the hand, or any point if there is none.
  static Vector2 PointShown(const SceneObject& message) {
    Vector3 point = message.Position();
    for (const char* hand : {"FTUEHand_Sprite", "FTUEHand_UI"}) {
      if (Ref<SceneObject> shown = World::FindByName(hand)) point = shown->Position();
    }
    return OnScreen(point);
  }
  static Vector2 OnScreen(const Vector3& point) {
    return GameCanvas::Instance()->Canvas()->GetCamera()->WorldToScreen(point);
  }
  void LeaveLevel() {
    BoardManager::Instance()->QuitBoard(false);
    ASSERT_TRUE(game.StepUntil(
        [] { return GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene; }));
    game.StepSeconds(1);
  }
};

TEST_F(LessonsTest, WhoFollowsTheHandsLearnsWhatEachLevelTeaches) {
  for (int level = 1; level <= LastLevel(); ++level) {
    if (!IsTaught(level)) continue;
    BeginLevel(level);
    EXPECT_TRUE(Follow()) << level;
    EXPECT_FALSE(IsTaught(level) || ScrimController::Instance()->ScrimEnabled()) << level;
    LeaveLevel();
  }
  EXPECT_EQ(Logged("Cannot find any piece") + Logged("is null"), 0);
  EXPECT_GE(PlayerRecord().completedFtues.size(), 60u);
}

TEST_F(LessonsTest, WhoDoesSomethingElseFirstFindsAWayOn) {
  for (int level = 1; level <= LastLevel(); ++level) {
    if (!IsTaught(level)) continue;
    BeginLevel(level);
    EXPECT_NO_THROW(RudePupil(game, level).Learn()) << level;
    game.StepSeconds(1);
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled()) << level;
    LeaveLevel();
  }
}

TEST_F(LessonsTest, TheVillageIsExplainedToo) {
  ThePlayer().RequestCompleteQuests("1", "R1_Entrance", 1, true, false);
  for (const char* name :
       {"FTUE_No_Lives", "FTUE_HFS_Intro", "FTUE_Explicit_Row_Breaker", "FTUE_Change_Look"}) {
    Events::Raise(FTUEManualTriggerEvent{.FTUEName = name});
    ASSERT_TRUE(Tutorials().IsFtueRunning(name)) << name;
    EXPECT_TRUE(Follow()) << name;
    EXPECT_EQ(PlayerRecord().completedFtues.back(), name);
    for (int i = 0; i < 20 && UIManager::Instance()->PopupCount() > 0; ++i) Go();
    game.StepSeconds(1);
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled() || Tutorials().FtueObjectsExist())
        << name;
    EXPECT_FALSE(UIManager::Instance()->MapInputBlocked()) << name;
  }
  EXPECT_EQ(ThePlayer().GetItemBalance("ROW_BREAKER"), 3);
  EXPECT_EQ(ThePlayer().GetItemBalance("HAMSTER_1_1"), 1);
}

TEST_F(LessonsTest, TheFirstFreeRefillIsExplainedAndThenOtherThingsGoOn) {
  CommandQueue& queue = CommandQueue::Instance();
  auto explain = [&] {
    queue.AddCommand(Make<RefillLivesSequenceCommand>(Asset<Template>("RefillLivesSequence")),
                     true);
  };
  explain();
  EXPECT_FALSE(Tutorials().InFtueSequence()) << "the player has lives again";
  ThePlayer().SetCurrentLives(0);
  PlayerRecord().inventory["FREE_REFILL"] = 1;
  explain();
  ASSERT_TRUE(Tutorials().InFtueSequence());
  EXPECT_TRUE(Follow());
  EXPECT_FALSE(queue.CurrentCommand());
  EXPECT_EQ(PlayerRecord().completedFtues.back(), "RefillLivesSequence");
}

}  // namespace
