#include <gmock/gmock.h>

#include "Engine/Content/ContentFiles.h"
#include "Engine/Tasks/Waits.h"
#include "Scripts/Analytics/AnalyticsManager.h"
#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/App/Root/AppEvents.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Effects/Pieces/PieceFader.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Tests/Scripts/Board/TestBoard.h"

namespace {

using namespace BoardStates;
using testing::Contains;
using testing::ElementsAre;
using testing::EndsWith;
using testing::HasSubstr;
using Status = HeadlessBoard::Status;

LevelSketch Pairs() { return LevelSketch({"R R B B G G"}); }

std::vector<std::string> StatesEntered(const Heard<BoardStateEvent>& heard) {
  std::vector<std::string> names;
  for (const BoardStateEvent& event : heard.events) {
    if (event.Event != BoardStateEvent::StateEvent::STATE_CHANGED) continue;
    std::string name = ReadableName(event.CurrentStateType->name());
    names.push_back(name.substr(name.rfind(':') + 1));
  }
  return names;
}

void AddMoves(int moves) { Events::Raise(SessionEvent{.AddedMoves = moves}); }

/// Clears the tapped piece after a second.
class SlowBooster : public Booster {
 public:
  SlowBooster() : Booster(BoosterType::SINGLE_BREAKER) {}
  void Toggle(bool on) { Events::Raise(BoosterUIEvent{.SelectedBooster = this, .Enabled = on}); }

  Task<bool> ExecuteBooster(Pieces targets, BoardCoordinates) override {
    ++uses;
    co_await Seconds(1);
    if (!works) co_return false;
    BoardManager::Instance()->CurrentMatches.emplace().AddMatchInfo(
        std::make_shared<MatchInfo>(targets[0], true));
    co_return true;
  }

  int uses = 0;
  bool works = true;
};

TEST(TurnLoop, ATapBeginsItsTurnInTheNextFrameAndRunsThroughTheStates) {
  TestBoard board(Pairs().Moves(5));
  Heard<BoardStateEvent> heard;
  board.Touch(0, 1);
  board.Touch(0, 2);  // a second finger
  board.Step();
  EXPECT_EQ(board.Tokens(), Rows{". . B B G G"});
  board.Settle();
  EXPECT_THAT(StatesEntered(heard),
              ElementsAre("Matching", "Unstable", "Stable", "Preparation", "Matchable"));
  EXPECT_EQ(board.Session().Moves(), 4);
}

TEST(TurnLoop, TouchesThatAreNoMoveCostNothing) {
  TestBoard board(LevelSketch({"R R B G G"}));
  auto touchRed = [&](TouchEvent touch) {
    touch.TouchPoint = board.Manager()->GetBoardPosition(0, 0);
    Events::Raise(touch);
    board.Step(2);
  };
  EXPECT_FALSE(board.Tap(0, 2));
  EXPECT_FALSE(board.Tap(5, 5));
  touchRed({.TouchState = TouchPhase::Began});
  touchRed({.TouchState = TouchPhase::Ended,
            .RestrictedBoardCoordinates = std::vector<BoardCoordinates>{{0, 3}}});
  Events::Raise(BoardStatePauseEvent{.Pause = true});
  touchRed({.TouchState = TouchPhase::Ended});
  Events::Raise(BoardStatePauseEvent{.Pause = false});
  EXPECT_EQ(board.Session().MovesMade(), 0);

  touchRed({.TouchState = TouchPhase::Ended,
            .RestrictedBoardCoordinates = std::vector<BoardCoordinates>{{0, 0}}});
  EXPECT_EQ(board.Session().MovesMade(), 1);
}

TEST(TurnLoop, TheLastMoveWinsOrLoses) {
  for (auto [column, status] : {std::pair(0, Status::Won), std::pair(2, Status::Lost)}) {
    TestBoard board(Pairs().Moves(1).Objective("RED_PIECE", 2));
    board.Tap(0, column);
    EXPECT_EQ(board.GetStatus(), status);
  }
}

TEST(TurnLoop, AddedMovesLetALostBoardGoOn) {
  TestBoard board(Pairs().Moves(1));
  board.Tap(0, 0);
  ASSERT_TRUE(board.Manager()->IsBoardInState<BoardStates::Fail>());
  AddMoves(5);
  EXPECT_TRUE(board.StepUntil([&] { return board.Manager()->IsBoardInState<Matchable>(); }));
  EXPECT_EQ(board.Session().Moves(), 5);
}

TEST(TurnLoop, EmptyCellsAreFilledBeforeTheFirstMove) {
  TestBoard board(LevelSketch({". .", ". ."}).Spawners().Colors("R"));
  EXPECT_EQ(board.Tokens(), (Rows{"R R", "R R"}));
  EXPECT_EQ(board.GetStatus(), Status::Playing);
}

TEST(TurnLoop, ACollectibleThatTheLastMoveBringsDownWins) {
  TestBoard board(LevelSketch({"@ G", "R B", "R Y"}).Collectors().Collectibles(1, 1).Moves(1));
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), Status::Won);
}

TEST(TurnLoop, TheAutomatedPlayerWearsABlockerDownMoveByMove) {
  TestBoard board(LevelSketch({"R R", "k3 R"})
                      .Spawners()
                      .Colors("R")
                      .Moves(3)
                      .Objective("IMMOVABLE_BLOCKER", 3));
  while (board.PlayAutomatedMove()) {
  }
  EXPECT_EQ(board.GetStatus(), Status::Won);
}

TEST(TurnLoop, ABoardWithoutAMoveIsShuffledAroundWhatIsCaged) {
  TestBoard board(LevelSketch({"R R B G B G [Y]1"}));
  Heard<LevelEvent> heard;
  board.Tap(0, 0);
  EXPECT_EQ(heard.events.back().Type, LevelEvent::EventType::Shuffle);
  EXPECT_TRUE(MatchSolver::GetRandomMove(board.Grid()));
  EXPECT_EQ(board.Token(0, 6), "[Y]1");
  for (const auto& piece : board.Grid().GetAllPieces()) {
    Vector3 cell = board.Manager()->GetBoardPosition(0, piece->Info.Column);
    EXPECT_NEAR(piece->Object()->Position().x, cell.x, 0.001);
  }
}

TEST(TurnLoop, NineShufflesWithoutAMoveLoseTheLevel) {
  TestBoard board(LevelSketch({"R R B G Y"}));
  std::int64_t before = RandomNumberManager::Instance().Draws(true);
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), Status::Lost);
  EXPECT_TRUE(board.Manager()->InSolvable());
  EXPECT_EQ(RandomNumberManager::Instance().Draws(true) - before, 9 * 2);
}

TEST(TurnLoop, AnIdlePlayerIsShownAMoveUnlessATutorialForbidsIt) {
  for (bool isDisabled : {false, true}) {
    TestBoard board(LevelSketch({"R R B"}), {.silent = false});
    Events::Raise(BoardHintDisableEvent{.Disable = isDisabled});
    auto isHinted = [&](int column) {
      return board.Piece(0, column)->Get<PieceFader>() != nullptr;
    };
    board.StepSeconds(9);
    EXPECT_FALSE(isHinted(0));
    board.StepSeconds(2);
    EXPECT_EQ(isHinted(0), !isDisabled);
    EXPECT_FALSE(isHinted(2));
  }
}

TEST(TurnLoop, WhoReadsIsNotTakenForIdle) {
  TestBoard board(LevelSketch({"R R B"}), {.silent = false});
  auto isHinted = [&] { return board.Piece(0, 0)->Get<PieceFader>() != nullptr; };
  board.StepSeconds(9);
  Events::Raise(PopupEvent{.PopupCountRemaining = 1});
  board.StepSeconds(20);
  EXPECT_FALSE(isHinted());
  Events::Raise(PopupEvent{.PopupCountRemaining = 0});
  board.StepSeconds(9);
  EXPECT_FALSE(isHinted());
  board.StepSeconds(2);
  EXPECT_TRUE(isHinted());
}

TEST(TurnLoop, ExtraMovesComeOnceAtTheirTurnWhichStillShuffles) {
  TestBoard board(LevelSketch({"R R B G B G"}).Moves(5));
  board.Manager()->LevelExtraMoves = 3;
  board.Manager()->PrelevelBoosterMovesDelay = 1;
  board.Tap(0, 0);
  EXPECT_TRUE(MatchSolver::GetRandomMove(board.Grid()));
  board.Manager()->ExecutePrelevelBonuses();
  board.StepSeconds(5);
  EXPECT_EQ(board.Session().Moves(), 4 + 3);
}

TEST(TurnLoop, AMidlevelBoosterThatCannotBeMadeIsKeptAndHoldsNoShuffleBack) {
  TestBoard board(LevelSketch({"R R B G B G"}));
  board.Session().MidlevelBoosters[BoosterType::INVALID] = 1;
  board.Tap(0, 0);
  EXPECT_TRUE(MatchSolver::GetRandomMove(board.Grid()));
  EXPECT_EQ(board.Session().MidlevelBoosters.size(), 1u);
}

TEST(TurnLoop, APieceThatHoneyOvertakesFadesOut) {
  TestBoard board(LevelSketch({"B B G G Y honey"}), {.silent = false});
  Ref<BoardBaseObject> overtaken = board.Piece(0, 4);
  board.Touch(0, 0);
  auto opacity = [&] { return overtaken->Object()->GetOrAdd<RendererGroup>()->Alpha(); };
  EXPECT_TRUE(board.StepUntil([&] { return overtaken->IsActive() && opacity() < 0.5f; }));
  board.ComeToRest();
  EXPECT_EQ(opacity(), 1) << "its pool hands it out again";
  EXPECT_EQ(board.Token(0, 4), "honey");
}

TEST(TurnLoop, ALossRecordsWhereTheBlockersStood) {
  TestBoard board(
      LevelSketch({"k2 # G/1 k1 Y", "k2 B ~ R R"}).Moves(1).Objective("JELLY_BLOCKER", 1));
  std::string recorded;
  AnalyticsManager::SetRecorder([&](AnalyticsEventType type, ValueMap params) {
    if (type != AnalyticsEventType::heat_map) return;
    for (const char* key : {"piece_1", "row_1", "row_0"}) recorded += params[key].ToText();
  });
  board.Tap(0, 3);
  AnalyticsManager::SetRecorder({});
  EXPECT_EQ(recorded, R"({"Name":"MLayeredBehindBoardBlocker","IsObjective":true,"Index":1})"
                      "[0001,8000,0002,0000,0000][0001,0000,8000,0000,0000]");
}

TEST(TurnLoop, ABoosterIsAppliedOnceHoweverOftenThePlayerTapsAndCostsNoMove) {
  TestBoard board(Pairs());
  Owner<SlowBooster> booster = Make<SlowBooster>();
  booster->Toggle(true);
  board.Step();
  for (int column : {4, 0, 2, 2}) board.Touch(0, column);
  booster->Toggle(false);
  board.StepSeconds(3);
  EXPECT_EQ(booster->uses, 1);
  EXPECT_EQ(board.Tokens(), Rows{"R R B B . G"});
  EXPECT_EQ(board.Session().MovesMade(), 0);
  EXPECT_THAT(board.Manager()->CurrentRecording(), EndsWith("|B00010004"));
}

TEST(TurnLoop, ABoosterWithoutEffectWaitsForAnotherTapUntilItIsSwitchedOff) {
  TestBoard board(Pairs());
  Owner<SlowBooster> booster = Make<SlowBooster>();
  booster->works = false;
  booster->Toggle(true);
  for (int tap = 0; tap < 2; ++tap) {
    board.Step();
    board.Touch(0, 0);
    board.StepSeconds(1.5);
  }
  EXPECT_EQ(booster->uses, 2);
  booster->Toggle(false);
  EXPECT_TRUE(board.Tap(0, 0));
}

TEST(TurnLoop, ATapInTheFrameInWhichABoosterIsSwitchedSpendsNothing) {
  TestBoard board(Pairs());
  Owner<SlowBooster> booster = Make<SlowBooster>();
  for (bool on : {true, false}) {
    booster->Toggle(on);
    board.Touch(0, 0);  // a second finger
    board.StepSeconds(2);
  }
  EXPECT_EQ(board.Session().MovesMade(), 0);
  EXPECT_EQ(booster->uses, 0);
  EXPECT_TRUE(board.Tap(0, 0));
}

TEST(TurnLoop, ARestartEndsATurnOrAPauseAndBeginsTheSameLevelAnew) {
  TestBoard board(LevelSketch({"? ? ? ?", "? ? ? ?", "R R oo ?"}).Spawners().Moves(9));
  Rows first = board.Tokens();
  std::string attempt = board.Manager()->LevelAttemptId();
  board.Touch(0, 2);
  board.Step(2);
  Events::Raise(BoardStatePauseEvent{.Pause = true});
  Heard<RestartEvent> restarts;
  board.Manager()->RestartBoard();
  board.Manager()->RestartBoard();
  board.StepSeconds(5);

  EXPECT_EQ(restarts.Count(), 1u);
  EXPECT_EQ(board.Tokens(), first);
  EXPECT_NE(board.Manager()->LevelAttemptId(), attempt);
  EXPECT_TRUE(board.Tap(0, 0));
  EXPECT_EQ(board.Session().Moves(), 8);
  EXPECT_THAT(board.Errors(), testing::IsEmpty());
}

TEST(TurnLoop, AStateThatFailsEndsTheMachineAndTheLevelCanBeSetUpAgain) {
  TestBoard board(Pairs());
  board.Manager()->PendingMatches.push_back(std::make_shared<MatchInfo>(board.Piece(0, 5), true));
  Ref<BoardBaseObject> lost = board.Piece(0, 5);
  lost->RemoveFromBoard();
  lost->Object()->Destroy();
  board.Tap(0, 0);
  EXPECT_EQ(board.GetStatus(), Status::Failed);
  EXPECT_THAT(board.Errors(), Contains(HasSubstr("The board has failed")));

  board.Start(Pairs().Objective("RED_PIECE", 9).Profile(), 1);
  EXPECT_TRUE(board.Tap(0, 0));
}

}  // namespace
