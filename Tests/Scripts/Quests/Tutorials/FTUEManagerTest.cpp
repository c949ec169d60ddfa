#include "Scripts/Quests/Tutorials/FTUEManager.h"

#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Quests/Tutorials/FTUEDialoguePopup.h"
#include "Scripts/Quests/Tutorials/FtueCommand.h"
#include "Scripts/UI/Scrim/ScrimController.h"
#include "Tests/Scripts/Data/PlayerTest.h"
#include "Tests/Scripts/Quests/TestLesson.h"

namespace {

using testing::ElementsAre;

class FTUEManagerTest : public PlayerTest {
 protected:
  static FTUEManager& Tutorials() { return *FTUEManager::Instance(); }
  void SetUp() override {
    PlayerTest::SetUp();
    Tutorials().FinishFtue(0, false, BoosterType::INVALID);  // the opening lesson
    PlayerRecord().completedFtues.clear();
    game.StepSeconds(1);
  }
  void End() {
    Graph::RaiseAll("End");
    game.Step(2);
  }
};

TEST_F(FTUEManagerTest, ATutorialRunsOnceAtItsMoment) {
  FTUETriggerEvent moment({FTUETrigger::Sale_Popup});
  Heard<FTUETriggerFailedEvent> failed;
  Events::Raise(moment);
  EXPECT_EQ(failed.Count(), 1u) << "there is none yet";

  Teach("Lesson", "[]", moment.TriggerData);
  EXPECT_TRUE(Tutorials().WillFtueBeTriggered(moment));
  Events::Raise(moment);
  EXPECT_TRUE(Tutorials().IsFtueRunning("Lesson"));
  Events::Raise(moment);
  EXPECT_EQ(failed.Count(), 2u) << "it runs already";

  End();
  EXPECT_FALSE(Tutorials().InFtueSequence() || Tutorials().FtueObjectsExist());
  EXPECT_THAT(PlayerRecord().completedFtues, ElementsAre("Lesson"));
  EXPECT_FALSE(Tutorials().WillFtueBeTriggered(moment));
  Events::Raise(moment);
  EXPECT_EQ(failed.Count(), 3u);
  Events::Raise(FTUEManualTriggerEvent{.FTUEName = "Lesson", .StillRunIfCompleted = true});
  EXPECT_TRUE(Tutorials().InFtueSequence());
}

TEST_F(FTUEManagerTest, TwoAtATimeAreBothRecorded) {
  for (const char* name : {"First", "Second"}) {
    Teach(name, "[]");
    Events::Raise(FTUEManualTriggerEvent{.FTUEName = name});
  }
  End();
  EXPECT_THAT(PlayerRecord().completedFtues, ElementsAre("First", "Second"));
  EXPECT_FALSE(Tutorials().InFtueSequence());
}

TEST_F(FTUEManagerTest, ADroppedTutorialLeavesNothingDarkPausedOrRestricted) {
  Teach(
      "Lesson",
      R"([{"TaskFTUEFindObject": {"taskFTUESceneObject": "PlayButton", "fsmSceneObject": "$Thing"}},
      {"AddSceneObjectToScrim": {"scrimObject": "$Thing", "createNewScrim": true}},
      {"AddFTUEHand": {"rootObject": "$Thing", "useScrim": true, "handAsset": "FTUEHand_UI"}},
      {"OpenFTUEMessagePopup": {"locString": "Btn_Play", "createNewScrimLayer": false}},
      {"RestrictBoardInput": {"Coordinates": [[1, 2]], "Restrict": true}},
      {"PauseGameBoardState": {"Pause": true}}, {"DisableBoardHint": {"Disable": true}}])",
      {FTUETrigger::Baking_Pass_Intro});
  for (bool isLost : {true, false}) {
    Events::Raise(FTUETriggerEvent({FTUETrigger::Baking_Pass_Intro}));
    game.StepSeconds(1);
    EXPECT_TRUE(ScrimController::Instance()->ScrimEnabled());
    EXPECT_TRUE(IsOpen<FTUEDialoguePopup>());

    Heard<FtueCommandCompleteEvent> ended;
    Heard<BoardControlEvent> control;
    Heard<BoardStatePauseEvent> pause;
    Heard<BoardHintDisableEvent> hint;
    if (isLost)
      Tutorials().FinishFtue(1, false, BoosterType::INVALID);
    else
      Events::Raise(SceneEvent());
    EXPECT_EQ(ended.Count(), 1u);
    ASSERT_TRUE(control.Count() && pause.Count() && hint.Count());
    EXPECT_EQ(control.events[0].Event, BoardControlEvent::EventType::UNRESTRICT_BOARD_INPUT);
    EXPECT_FALSE(pause.events[0].Pause || hint.events[0].Disable);
    game.StepSeconds(1);
    EXPECT_FALSE(IsOpen<FTUEDialoguePopup>());
    EXPECT_FALSE(ScrimController::Instance()->ScrimEnabled() || Tutorials().FtueObjectsExist());
  }
  EXPECT_THAT(PlayerRecord().completedFtues, ElementsAre());
}

TEST_F(FTUEManagerTest, AWonLevelRecordsItsTutorialOrThatOfItsBooster) {
  Teach("Other", "[]", {FTUETrigger::Map_Load, 4});
  Teach("OfLevel", "[]", {FTUETrigger::Board_Load, std::string("7")});
  for (const char* name : {"Other", "OfLevel"})
    Events::Raise(FTUEManualTriggerEvent{.FTUEName = name});
  Tutorials().FinishFtue(7, true, BoosterType::INVALID);
  EXPECT_THAT(PlayerRecord().completedFtues, ElementsAre("OfLevel"));
  EXPECT_TRUE(Tutorials().IsFtueRunning("Other"));
  Tutorials().FinishFtue(7, true, BoosterType::X_BREAKER);
  EXPECT_EQ(PlayerRecord().completedFtues.back(), "FTUE_Collapse_XBreakerBooster");
}

TEST_F(FTUEManagerTest, ACommandLastsAsLongAsItsTutorialAndCountsOnlyWithOne) {
  Teach("Lesson", "[]", {FTUETrigger::Level_Success, 5});
  for (auto [level, lasts] : {std::pair{6, false}, {5, true}}) {
    LevelSuccessFtueCommand command(level);
    bool hasEnded = false;
    command.OnCommandComplete([&] { hasEnded = true; });
    command.Execute();
    EXPECT_EQ(hasEnded, !lasts);
    Events::Raise(FTUETriggerEvent({FTUETrigger::Sale_Popup}));
    Tutorials().CancelFtue("Other");
    EXPECT_EQ(hasEnded, !lasts) << "what others ask for or end is none of its business";
    End();
    EXPECT_TRUE(hasEnded);
    EXPECT_EQ(command.ExecutedCommandValue(), lasts ? 1 : 0);
  }
}

}  // namespace
