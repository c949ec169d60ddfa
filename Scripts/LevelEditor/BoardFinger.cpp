#include "Scripts/LevelEditor/BoardFinger.h"

#include <stdexcept>

#include "Engine/Drawing/Camera.h"
#include "Engine/Input/Fingertip.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/Display/BoardCamera.h"
#include "Scripts/Board/Session/States/EndStates.h"
#include "Scripts/Board/Session/States/TapStates.h"

namespace {

constexpr double Frame = 1.0 / 60;
constexpr int MostFramesWithoutTap = 3600;

bool TakesTaps() {
  return BoardManager::Exists() &&
         BoardManager::Instance()->IsBoardInState<BoardStates::Matchable>();
}

bool IsOver() {
  BoardManager& level = BoardFinger::Level();
  return level.IsBoardInState<BoardStates::Success>() || level.IsBoardInState<BoardStates::Fail>();
}

bool IsAtRest() {
  Ref<Board> board = BoardFinger::Level().CurrentBoard();
  return !board->CheckAnyPieceMoving() && !board->CheckAnySlotLocked();
}

void WaitUntil(Fingertip& finger, bool (*isDone)()) {
  for (int frame = 0; !isDone(); ++frame) {
    if (frame == MostFramesWithoutTap)
      throw std::runtime_error("The board has taken no tap for a minute");
    finger.Wait(Frame);
  }
}

}  // namespace

BoardManager& BoardFinger::Level() {
  if (!BoardManager::Exists() || !BoardManager::Instance()->CurrentSession())
    throw std::runtime_error("No level is being played");
  return *BoardManager::Instance();
}

void BoardFinger::AwaitFirstMove() {
  WaitUntil(_finger, [] { return TakesTaps() && Level().CurrentSession()->MovesMade() == 0; });
  _finger.Wait(0.3);  // the scrim behind the banner fades
}

void BoardFinger::Tap(int row, int column) {
  Vector3 cell = Level().GetBoardPosition(row, column);
  _finger.Tap(BoardCamera::Instance()->MainCamera()->WorldToScreen(cell));
}

bool BoardFinger::Settle() {
  _finger.Wait(3 * Frame);  // a tap that has just been made begins its turn
  WaitUntil(_finger, [] { return TakesTaps() || IsOver(); });
  return TakesTaps();
}

void BoardFinger::AwaitRest() {
  _finger.Wait(Frame);  // the pieces need a frame to see that the board waits
  WaitUntil(_finger, IsAtRest);
}

void BoardFinger::Play(int moves, PlayerKind kind) {
  while (moves-- > 0 && Settle()) {
    AwaitRest();
    const BoardSessionManager& session = *Level().CurrentSession();
    // Seeded by the move, so that two calls of 5 moves play like one call of 10.
    auto player = BoardPlayer::Create(kind, session.MovesMade());
    auto cell = player->ChooseTap(*Level().CurrentBoard(), session.TotalTargets());
    if (!cell) throw std::runtime_error("The board has no move");
    Tap(cell->row, cell->column);
  }
}
