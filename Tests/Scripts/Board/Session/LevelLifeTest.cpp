// A level in the whole game: its start, and its ways out when something goes wrong.

#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Input/Fingertip.h"
#include "Engine/Interface/Text.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Modes/MetaGameModeUtils.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/App/Root/GameManager.h"
#include "Scripts/App/Root/PlayerClockManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/Display/BoardHUD.h"
#include "Scripts/Board/Session/Display/BoardMascot.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Data/Record/PlayerEventData.h"
#include "Scripts/Data/Record/ThePlayer.h"
#include "Scripts/LevelEditor/BoardFinger.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LiveEvents/Framework/PlayerEventManager.h"
#include "Scripts/LiveEvents/HotStreak/HotStreakEventManager.h"
#include "Scripts/Map/Regions/MapController.h"
#include "Scripts/Services/Remote/FeatureGates.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"
#include "Scripts/UI/Framework/UIManager.h"
#include "Scripts/UI/Popups/MessagePopupController.h"
#include "Tests/Scripts/App/TestGame.h"
#include "Tests/Scripts/Board/LoadLevel.h"

namespace {

using enum BoosterType;
using testing::ElementsAre;

class LevelLifeTest : public testing::Test {
 protected:
  static BoardManager& Level() { return *BoardManager::Instance(); }
  static bool IsCovered() { return GameCanvas::Instance()->TransitionScreen()->IsOn(); }
  static void Break(const std::string& popup) {
    ContentFiles::Add(popup, {{"Templates/LevelFlow/" + popup + ".json", "broken"}});
  }

  /// The only move wins on the left and loses on the right.
  static LevelSketch OneMove() {
    return LevelSketch({"R R oo B B"}).Moves(1).Objective("RED_PIECE", 2);
  }
  void Load(const LevelSketch& sketch) { LoadLevel(sketch.Profile()); }
  void Enter() {
    Load(OneMove());
    _board.AwaitFirstMove();
  }
  /// Stops as soon as the level knows that it is won.
  void Win() {
    Enter();
    _board.Tap(0, 0);
    ASSERT_TRUE(_game.StepUntil([] { return Level().CurrentSession()->IsLevelSucceed(); }));
  }
  bool ReachesMap() {
    return _game.StepUntil([] {
      return GameSceneManager::Instance()->CurrentSceneType() == SceneType::MapScene &&
             MapController::Instance()->MapIsReady() && !IsCovered();
    });
  }
  void LeaveByErrorPopup() {
    ASSERT_TRUE(_game.StepUntil(
        [] { return UIManager::Instance()->IsPopupActive<MessagePopupController>(); }));
    _finger.Wait(1);
    _finger.Tap("Confirm");
    _finger.Wait(1);
    EXPECT_TRUE(ReachesMap());
  }

  void SetUp() override {
    ASSERT_TRUE(_game.StartToMap());
    MetaGameModeUtils::RefreshMetaGameMode();
  }

  void TearDown() override { LevelEditorManager::IsEditMode = false; }

  TestGame _game;
  Fingertip _finger{_game};
  BoardFinger _board{_finger};
};

TEST_F(LevelLifeTest, TheStartIsToldFirstAndGiftsServeOneAttempt) {
  ThePlayer().ModifyItemBalance("MATCHL_RANDOM_REPLACEMENT", 1);
  ThePlayer().LastPlayedLevel().PrelevelBoosters = {MATCHL_RANDOM_REPLACEMENT};
  HotStreakEventConfig streak{
      .Tiers = {{.ExtraMoves = 2, .BoostersMap = {{MATCH4_RANDOM_REPLACEMENT, 1}}}}};
  streak.Id = "Streak";
  PlayerEventData::GetEventData(streak.Id, true).maxEventLevel = 1;
  PlayerEventManager::Get<HotStreakEventManager>()->SetCurrentEvent(
      std::make_shared<HotStreakEventConfig>(streak));
  GameManager::Instance()->SetCurrentMetaGameMode(MetaGameMode::DEFAULT | MetaGameMode::HOT_STREAK);
  Heard<LevelEvent> heard;
  Enter();
  ASSERT_GE(heard.Count(), 2u);
  EXPECT_EQ(heard.events[0].Type, LevelEvent::EventType::Start);
  EXPECT_THAT(heard.events[0].LevelAttemptId, testing::MatchesRegex("[-0-9a-f]{36}"));
  EXPECT_THAT(heard.events[1].BonusTypes, ElementsAre(BoardPieceType::MatchL));
  _finger.Wait(2);
  EXPECT_EQ(Level().CurrentSession()->Moves(), 3);
  EXPECT_THAT(Level().CurrentRecording(), testing::EndsWith("|PB1001PB1002"));

  Level().RestartBoard();
  _finger.Wait(8);
  EXPECT_EQ(Level().CurrentSession()->Moves(), 1);
  EXPECT_THAT(Level().PrelevelBoosters, testing::IsEmpty());
}

TEST_F(LevelLifeTest, ALevelThatIsMissingOrHasNoMoveIsLeftThroughAMessage) {
  MetaGameModeUtils::LoadBoardScene(0);
  LeaveByErrorPopup();
  Load(LevelSketch({"R B"}));
  LeaveByErrorPopup();
  Enter();
}

class DamagedContentTest : public LevelLifeTest, public testing::WithParamInterface<const char*> {
 protected:
  void SetUp() override {
    ContentFiles::Add("damage", {{GetParam(), "broken"}});
    LevelLifeTest::SetUp();
  }
};

TEST_P(DamagedContentTest, ALevelThatCannotBeBuiltIsLeftThroughAMessageAndNotLost) {
  Heard<LevelEvent> heard;
  Load(LevelSketch({"R R", "B B"}).Spawners());
  LeaveByErrorPopup();
  EXPECT_EQ(heard.Count(), 0u);
}

INSTANTIATE_TEST_SUITE_P(Files, DamagedContentTest,
                         testing::Values("Templates/Board/BoardRules.json",
                                         "Templates/Board/RandomColorGem.json",
                                         "Templates/Board/EmptySlotB.json",
                                         "Data/BoardPieceContent.json"));

TEST_F(LevelLifeTest, AWinIsBookedOnceWhenTheLevelIsLeftDuringItsCelebration) {
  Enter();
  Heard<LevelSuccessEvent> wins;
  _board.Tap(0, 0);
  ASSERT_TRUE(_game.StepUntil([] { return Level().IsBoardInState<BoardStates::Success>(); }));
  Level().QuitBoard(false);
  EXPECT_TRUE(ReachesMap());
  _finger.Wait(5);
  EXPECT_EQ(wins.Count(), 1u);
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 1);
  EXPECT_EQ(UIManager::Instance()->PopupCount(), 0);
}

TEST_F(LevelLifeTest, AWinIsSafeWhileItsLastPiecesFlyAndIsCelebratedAfterABreak) {
  Heard<LevelSuccessEvent> wins;
  Win();
  ASSERT_TRUE(Level().IsBoardInState<BoardStates::Stable>());
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 1);
  _game.Hide();
  _game.ShowAfter(60);
  MetaGameModeUtils::OnGameQuit();  // too late to give up
  EXPECT_TRUE(_game.StepUntil([] { return World::FindByName("Praise") != nullptr; }));
  EXPECT_EQ(wins.Count(), 1u);
}

TEST_F(LevelLifeTest, ALevelThatIsLeftDuringARetryLeavesNoBlackScreen) {
  Enter();
  MetaGameModeUtils::OnGameQuit();
  _finger.Wait(2);
  _finger.Tap("Retry");
  Level().QuitBoard(false);
  ASSERT_TRUE(ReachesMap());
  _finger.Wait(1);
  EXPECT_NO_THROW(_finger.Tap("NextLevel"));
}

TEST_F(LevelLifeTest, PiecesThatStillFallInAreLiftedWithTheBoard) {
  Load(LevelSketch({"R R", "R R"}).Spawners().Colors("B").Objective("BLUE_PIECE", 9));
  _board.AwaitFirstMove();
  _board.Tap(0, 0);
  ASSERT_TRUE(_board.Settle());
  ASSERT_TRUE(Level().CurrentBoard()->CheckAnyPieceMoving());
  Level().ScrimBoard(true);
  _finger.Wait(1);
  _board.Tap(1, 1);
  EXPECT_EQ(Level().CurrentSession()->MovesMade(), 2);
}

TEST_F(LevelLifeTest, ATestPlayEndsInAPopupThatStartsItAgain) {
  Enter();
  for (auto [column, told] : {std::pair(0, "You win!"), std::pair(4, "You lost!")}) {
    Level().CurrentSession()->LevelEditingEnabled = true;
    _board.Tap(0, column);
    _finger.Wait(3);
    EXPECT_EQ(World::FindByName("Message")->Get<Text>()->GetText(), told);
    _finger.Tap("Confirm");
    _board.AwaitFirstMove();
  }
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 0);
}

TEST_F(LevelLifeTest, TheDesignersButtonsShowStatisticsRestartAndLeave) {
  Enter();
  Ref<LevelTestManager> tests = GameManager::Instance()->Object()->Add<LevelTestManager>();
  SceneObject::Make("Editor")->Add<LevelEditorManager>();
  Level().RestartBoard();
  _finger.Wait(2);
  _finger.Tap("Debug/Statistics");
  EXPECT_TRUE(tests->ShowStats);

  Ref<BoardSessionManager> before = Level().CurrentSession();
  _finger.Tap("Debug/Restart");
  _finger.Wait(2);
  EXPECT_FALSE(before);
  EXPECT_TRUE(Level().IsBoardInState<BoardStates::Matchable>());

  Heard<LevelEditorBoardUnloadEvent> left;
  _finger.Tap("Debug/Editor");
  _finger.Wait(2);
  EXPECT_EQ(left.Count(), 1u);
  EXPECT_FALSE(BoardManager::Exists());
}

TEST_F(LevelLifeTest, TheMascotComesWithoutABannerAndAgainAfterALoss) {
  Break("GameModeBannerPopupController");
  FeatureGates::Instance().SetFeatureEnabled(FeatureGates::FeatureType::EXTRA_MOVES_FTUE, false);
  Enter();
  Ref<BoardMascot> mascot = Level().BoardHUD()->Object()->GetBelow<BoardMascot>();
  EXPECT_EQ(mascot->State(), BoardMascot::JoyState::Random);
  _board.Tap(0, 4);
  _finger.Wait(3);
  ASSERT_EQ(mascot->State(), BoardMascot::JoyState::Outro);
  _finger.Press("Escape");
  _finger.Wait(2);
  _finger.Tap("Retry");
  _finger.Wait(3);
  EXPECT_EQ(mascot->State(), BoardMascot::JoyState::Random);
}

TEST_F(LevelLifeTest, TheHeatMapTellsHowOftenTheMovesOfThisAttemptRanOut) {
  auto counts = std::make_shared<std::vector<std::string>>();
  AnalyticsManager::SetRecorder([counts](AnalyticsEventType type, ValueMap params) {
    if (type == AnalyticsEventType::heat_map) counts->push_back(params["out_of_moves"].ToText());
  });
  auto runOut = [&](int column) {
    _board.Tap(0, column);
    _finger.Wait(2);
  };
  Load(LevelSketch({"R R B B G G"}).Moves(1).Objective("GREEN_PIECE", 2));
  _board.AwaitFirstMove();
  runOut(0);
  UIManager::Instance()->CloseAllPopups();
  Events::Raise(SessionEvent{.AddedMoves = 1});
  _finger.Wait(1);
  runOut(2);
  UIManager::Instance()->CloseAllPopups();
  Level().RestartBoard();
  _board.AwaitFirstMove();
  runOut(0);
  EXPECT_THAT(*counts, ElementsAre("1", "2", "1"));
}

TEST_F(LevelLifeTest, APausedLevelCanBeLeftAndLeftAgain) {
  Enter();
  Events::Raise(BoardStatePauseEvent{.Pause = true});
  Ref<BoardManager> level = &Level();
  for (int time = 0; time < 2; ++time) {
    level->QuitBoard(false);
    EXPECT_TRUE(ReachesMap());
    EXPECT_FALSE(level->CurrentSession());
  }
  Enter();
}

TEST_F(LevelLifeTest, PopupsThatCannotOpenHoldNeitherALossNorAWin) {
  for (const char* popup :
       {"GameModeBannerPopupController", "PreFailPopupController", "PostLevelWinPopupControllerV2",
        "PostLevelLoseModulesPopupController", "PostLevelLosePopupController"})
    Break(popup);
  for (auto [column, told] :
       {std::pair(4, LevelEvent::EventType::Fail), std::pair(0, LevelEvent::EventType::Success)}) {
    Enter();
    Heard<LevelEvent> heard;
    _board.Tap(0, column);
    ASSERT_TRUE(ReachesMap());
    EXPECT_EQ(heard.events.back().Type, told);
  }
  EXPECT_EQ(ThePlayer().HighestCompletedLevelId(), 1);
}

TEST_F(LevelLifeTest, AStartOverInTheMiddleOfATurnLeadsToTheTitle) {
  Enter();
  _board.Tap(0, 2);
  GameManager::Instance()->RestartApplication();
  EXPECT_TRUE(_game.StepUntilHeard<ShowPlayButtonEvent>());
}

TEST_F(LevelLifeTest, EverySecondLossFromTheFourthOnBringsAdviceOnABoosterThatIsOwned) {
  Enter();
  LevelManager::Instance().AllLevelInfos()->PrelevelBoosters = {
      MATCH5_RANDOM_REPLACEMENT, MATCHL_RANDOM_REPLACEMENT, MATCH4_RANDOM_REPLACEMENT};
  PlayerRecord().inventory = {{"MATCHL_RANDOM_REPLACEMENT", 1}, {"MATCH4_RANDOM_REPLACEMENT", 1}};
  PlayerRecord().unlimitedBoostersMs["UNLIMITED_MATCH4_RANDOM_REPLACEMENT"] =
      PlayerClockManager::CurrentEpoch() + 60'000;
  Level().CurrentSession()->LevelEditingEnabled = true;  // so that no advice is given yet
  for (int loss = 1; loss <= 8; ++loss) {
    Level().HandleLevelLoss(false);
    EXPECT_EQ(Level().CanShowLossAdvicePopup(),
              loss >= 4 && loss % 2 == 0 ? MATCHL_RANDOM_REPLACEMENT : INVALID);
  }
  ThePlayer().SetCurrentLives(0);
  EXPECT_EQ(Level().CanShowLossAdvicePopup(), INVALID);
}

TEST_F(LevelLifeTest, FingersReachTheBoardOnlyPastThePopupOfATutorial) {
  Enter();
  auto reaches = [&](int popups) {
    Events::Raise(PopupEvent{.PopupCountRemaining = popups});
    Heard<TouchEvent> touches;
    _finger.Tap(Vector2(540, 960));
    return touches.Count() > 0;
  };
  Events::Raise(BoardControlEvent{.RestrictedInputCoordinates = {{0, 0}}});
  EXPECT_TRUE(reaches(1));
  EXPECT_FALSE(reaches(2));
  Events::Raise(BoardControlEvent{.Event = BoardControlEvent::EventType::UNRESTRICT_BOARD_INPUT});
  EXPECT_FALSE(reaches(1));
  Clock::SetScale(0);
  EXPECT_FALSE(reaches(0));
}

}  // namespace
