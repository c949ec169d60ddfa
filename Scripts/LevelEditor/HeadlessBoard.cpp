#include "Scripts/LevelEditor/HeadlessBoard.h"

#include <stdexcept>

#include "Engine/App/Engine.h"
#include "Engine/Content/Template.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Levels/LevelManager.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelEditor/LevelEditorManager.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/LevelEditor/Players/BoardPlayer.h"

namespace {

constexpr int HurriedFramesPerSecond = 10;
constexpr int MostSeconds = 10 * 60;

}  // namespace

HeadlessBoard::HeadlessBoard(Engine& engine) : _engine(engine) {
  _engine.DrawEach(0);
  VFXManager::SetSilent(true);
  _tests = Templates::Make<LevelTestManager>("HeadlessRoot");
}

HeadlessBoard::~HeadlessBoard() {
  VFXManager::SetSilent(false);
  LevelEditorManager::IsEditMode = false;
}

void HeadlessBoard::Start(LevelProfile level, int seed, std::vector<BoosterType> prelevelBoosters) {
  LevelEditorManager::Instance()->AppliedPreLevelBooster = std::move(prelevelBoosters);
  LevelManager::Instance().SetCurrentLevel(std::make_shared<LevelProfile>(std::move(level)));
  _tests->Seed = seed;
  if (_manager) {
    Ref<BoardSessionManager> last = _manager->CurrentSession();
    _tests->RestartBoard();
    RunUntil([&] { return !last; });
  } else {
    _manager = Templates::Make<BoardManager>("BoardRules");
  }
  _playsBefore = _tests->Run().NumPlayed;
  Settle();
}

void HeadlessBoard::Hurry() { _framesPerSecond = HurriedFramesPerSecond; }

bool HeadlessBoard::PlayMove(BoardPlayer& player) {
  ComeToRest();
  if (GetStatus() != Status::Playing) return false;
  auto cell =
      player.ChooseTap(*_manager->CurrentBoard(), _manager->CurrentSession()->TotalTargets());
  if (!cell || !TapAtRest(*cell)) throw std::runtime_error("The board takes no move");
  return true;
}

bool HeadlessBoard::Tap(BoardCoordinates cell) {
  ComeToRest();
  return GetStatus() == Status::Playing && TapAtRest(cell);
}

bool HeadlessBoard::TapAtRest(BoardCoordinates cell) {
  int before = MovesMade();
  Touch(cell);
  RunFrame();
  Settle();
  return MovesMade() > before;
}

bool HeadlessBoard::PlayAutomatedMove() {
  Settle();
  if (GetStatus() != Status::Playing) return false;
  int before = MovesMade();
  _tests->CreateAIPlayer();
  RunFrame();
  _tests->DropAIPlayer();
  Settle();
  return MovesMade() > before;
}

bool HeadlessBoard::UseBreaker(BoosterType type, BoardCoordinates cell) {
  Settle();
  RunFrame();  // the pieces need a frame to see that the board waits
  Owner<Booster> breaker = Booster::Create(type);
  if (!breaker || GetStatus() != Status::Playing) return false;
  Events::Raise(BoosterUIEvent{.SelectedBooster = breaker, .Enabled = true});
  RunUntil([this] { return _manager->IsBoardInState<BoardStates::Boosting>(); });
  Touch(cell);
  bool isUsed = _manager->CurrentMatches.has_value();
  if (!isUsed) Events::Raise(BoosterUIEvent{.SelectedBooster = breaker, .Enabled = false});
  RunUntil([this] { return !_manager->IsBoardInState<BoardStates::Boosting>(); });
  Settle();
  return isUsed;
}

void HeadlessBoard::Touch(BoardCoordinates cell) const {
  Events::Raise(TouchEvent{.TouchPoint = _manager->GetBoardPosition(cell.row, cell.column),
                           .TouchState = TouchPhase::Ended});
}

void HeadlessBoard::Settle() {
  RunUntil([this] { return IsWaiting(); });
}

void HeadlessBoard::ComeToRest() {
  // The pieces need one frame to see that the board waits.
  RunFrame();
  RunUntil([this] {
    Ref<Board> board = _manager->CurrentBoard();
    return GetStatus() == Status::Failed ||
           (IsWaiting() && !board->CheckAnyPieceMoving() && !board->CheckAnySlotLocked());
  });
}

void HeadlessBoard::RunUntil(const std::function<bool()>& condition) {
  for (int frame = 0; !condition(); ++frame) {
    if (frame == MostSeconds * _framesPerSecond)
      throw std::runtime_error("The board does not come to rest");
    RunFrame();
  }
}

void HeadlessBoard::RunFrame() { _engine.RunFrame(1.0 / _framesPerSecond); }

HeadlessBoard::Status HeadlessBoard::GetStatus() const {
  if (_manager->HasFailed()) return Status::Failed;
  if (_tests->Run().NumPlayed == _playsBefore) return Status::Playing;
  return _tests->LastPlayStats()->Won ? Status::Won : Status::Lost;
}

bool HeadlessBoard::IsWaiting() const {
  return GetStatus() != Status::Playing || _manager->IsBoardInState<BoardStates::Boosting>() ||
         (_manager->IsBoardInState<BoardStates::Matchable>() && !_manager->CurrentMatches);
}

int HeadlessBoard::MovesMade() const { return _manager->CurrentSession()->MovesMade(); }
