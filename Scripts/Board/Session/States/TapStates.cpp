/*
 * Turns taps into moves and booster uses. The base state finds the tapped piece, checks that it
 * may be used and passes it on: Matchable looks for a group and spends a move, Boosting applies
 * the chosen booster. Both then leave for Matching, and the booster bar switches between the two.
 * Listeners are added at the beginning of a state and removed at its end, so only the current
 * state hears taps. A requested change waits for the end of the update, and further taps are
 * ignored until then.
 */
#include "Scripts/Board/Session/States/TapStates.h"

#include "Engine/Drawing/Layers.h"
#include "Engine/Input/Collider.h"
#include "Engine/Time/Clock.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/App/Core/Constants.h"
#include "Scripts/Board/Model/AIPlayer.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Matching.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/Objects/PieceInterfaces.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Boosters/Booster.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/ControlManager.h"
#include "Scripts/Board/Session/GameplayRecorder.h"
#include "Scripts/LevelEditor/LevelTestManager.h"
#include "Scripts/UI/Framework/PopupController.h"
#include "Scripts/UI/Scrim/ScrimController.h"

namespace BoardStates {
namespace {

using enum BoardHUDUpdateEvent::UpdateEvent;
using enum BoardStateEvent::StateEvent;

/// A cleared piece may still be seen when another has taken its cell.
Ref<BoardBaseObject> SuccessorAt(const Board& board, const Vector3& point) {
  // Searches by the cell under the point, not by the destroyed piece's own place. Null if the
  // point is outside the visible slots.
  for (const Ref<Slot>& slot : board.GetAllVisibleSlots()) {
    if (slot->ContainsPoint(point)) return board.GetPiece(*slot);
  }
  return nullptr;
}

Ref<BoardBaseObject> PieceAt(const Vector3& point) {
  bool isDarkened = ScrimController::Exists() && ScrimController::Instance()->ScrimEnabled();
  // With the scrim up, only colliders on its layer are hit, so the darkened pieces take no taps.
  int layer =
      Layers::Render(isDarkened ? Constants::ScrimLayerName : Constants::BoardRaycastLayerName);
  Ref<Collider> hit = Collider::At(point, Layers::Bit(layer));
  Ref<BoardBaseObject> seen = hit ? hit->Get<BoardBaseObject>() : nullptr;
  return seen && seen->IsDestroyed ? SuccessorAt(*seen->GameBoard, point) : seen;
}

BoardCoordinates AnchorOf(const BoardBaseObject& piece) {
  return {piece.Info.Row, piece.Info.Column};
}

// For a piece that covers cells (3, 4) and (3, 5), a touch in the second gives (3, 5), while
// AnchorOf gives the piece's own row and column. A point outside its slots, as at the edge of its
// collider, falls back to the anchor.
BoardCoordinates GetRowColPosition(const BoardBaseObject& piece, const Vector3& point) {
  for (const Ref<Slot>& slot : piece.OccupiedSlots) {
    if (slot->ContainsPoint(point)) return {slot->Info.Row, slot->Info.Column};
  }
  return AnchorOf(piece);
}

/// None while a person plays.
Ref<AIPlayer> AutomatedPlayer() {
  return LevelTestManager::Exists() ? LevelTestManager::Instance()->AIPlayer() : nullptr;
}

void ForgetDestroyedPieces(const Board& board) {
  for (int row = 0; row < board.RowCount; ++row) {
    for (int column = 0; column < board.ColCount; ++column) {
      // GetSlot may give null for a place in the grid, so holes are passed over.
      if (Ref<Slot> slot = board.GetSlot(row, column)) slot->PieceDestroyedThisTurn = false;
    }
  }
}

void ShowMismatch(BoardBaseObject& piece) {
  // Movable pieces answer with a sound. Others only play their tap animation, if they have one.
  if (piece.Info.IsMovable) {
    piece.OnTapRelease();
    AudioManager::TryPlaySound(AudioIdentifier::MISMATCH);
  } else if (auto* animated = piece.As<ITapAnimated>()) {
    animated->OnTapRelease();
  }
}

}  // namespace

template <class State>
void BoardPieceSelectState::LeaveFor() {
  Events::Raise(BoardHUDUpdateEvent{.Event = DISABLE_BOOSTER_BUTTONS});
  _machine->SetNextState<State>();
}

Task<> BoardPieceSelectState::Begin() {
  ClearSelection();
  Events::AddListener(this, &BoardPieceSelectState::TouchEventHandler);
  Events::Raise(BoardHUDUpdateEvent{.Event = ENABLE_BOOSTER_BUTTONS});
  // Comes after the buttons are enabled, so that Matchable can disable them again for the
  // automated player.
  BeginState();
  return DoneTask();
}

Task<> BoardPieceSelectState::End() {
  Events::Raise(BoardHUDUpdateEvent{.Event = DISABLE_BOOSTER_BUTTONS});
  Events::RemoveListener(this, &BoardPieceSelectState::TouchEventHandler);
  ClearSelection();
  EndState();
  return DoneTask();
}

void BoardPieceSelectState::TouchEventHandler(const TouchEvent& touch) {
  if (touch.TouchState != TouchPhase::Ended || _context->Paused() || !_context->UserCanMatch())
    return;
  if (_machine->HasNextState()) return;  // the tap would cost a move, but never be played
  Ref<BoardBaseObject> piece = PieceAt(touch.TouchPoint);
  // Permission is asked for the anchor, whichever cell of a large piece was touched.
  if (!piece || piece->IsMoving || !touch.Allows(AnchorOf(*piece))) return;

  if (!_firstSelectedBoardPiece) {
    // Set before the call, because the derived state may clear it again at once when the tap is
    // refused.
    _firstSelectedBoardPiece = piece;
    FirstBoardPieceSelected(piece, GetRowColPosition(*piece, touch.TouchPoint));
    Events::Raise(BoardStateEvent{.Event = FIRST_BOARD_PIECE_SELECTED});
  } else if (piece == _firstSelectedBoardPiece || piece->Info.IsMovable) {
    ClearSelection();
  }
}

void Matchable::BeginState() {
  ForgetDestroyedPieces(*_context->CurrentBoard());
  if (_endTime != 0 && _context->BoardHUD())
    Log::Message(Format("Unmatchable duration: {0}", Clock::SinceStart() - _endTime));
  Events::Raise(BoardHUDUpdateEvent{.Event = ENABLE_PAUSE_BUTTON});
  // The automated player needs neither the booster bar nor the hint, so their listeners and the
  // wait for a hint are not started.
  if (AutomatedPlayer())
    return Events::Raise(BoardHUDUpdateEvent{.Event = DISABLE_BOOSTER_BUTTONS});
  Events::AddListener(this, &Matchable::BoosterUIEventHandler);
  Events::AddListener(this, &Matchable::PopupEventHandler);
  _context->StartCheckingForMoves();
}

void Matchable::EndState() {
  // Also marks that a turn has been taken: while it is zero, BeginState logs no duration.
  _endTime = Clock::SinceStart();
  _context->StopCheckingForMoves();
  Events::Raise(BoardHUDUpdateEvent{.Event = DISABLE_PAUSE_BUTTON});
  Events::RemoveListener(this, &Matchable::BoosterUIEventHandler);
  Events::RemoveListener(this, &Matchable::PopupEventHandler);
  Events::Raise(BoardStateEvent{.Event = LEAVING_MATCHABLE});
}

void Matchable::PopupEventHandler(const PopupEvent& event) {
  if (event.PopupCountRemaining > 0)
    _context->StopCheckingForMoves();
  else
    _context->StartCheckingForMoves();
}

Task<> Matchable::Reason() {
  Ref<AIPlayer> player = AutomatedPlayer();
  // A pending change means that a move or a booster has already been chosen; a second move would
  // be counted but not played.
  if (!player || _machine->HasNextState()) co_return;
  std::optional<BoardMoveData> move = player->GetNextMove();
  if (move && !move->MatchedPieces.empty()) TryMove(move->MatchedPieces.front());
}

void Matchable::FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates) {
  if (TryMove(piece)) return;
  ShowMismatch(*piece);
  ClearSelection();
}

// Without a match nothing has been changed yet, so a refused tap costs no move. With one, emplace
// discards old matches, and the move is counted exactly once, here, for taps and the automated
// player alike.
bool Matchable::TryMove(const Ref<BoardBaseObject>& piece) {
  MatchRef match = MatchSolver::GetMatches(*_context->CurrentBoard(), piece);
  if (!match) return false;
  _context->LastTappedCell = AnchorOf(*piece);
  _context->CurrentMatches.emplace().AddMatchInfo(match);
  _context->CurrentSession()->DecreaseMoves();
  LeaveFor<Matching>();
  return true;
}

void Matchable::BoosterUIEventHandler(const BoosterUIEvent& event) {
  if (!event.Enabled) return;
  _context->CurrentBooster = event.SelectedBooster;
  LeaveFor<Boosting>();
}

void Boosting::BeginState() {
  Events::AddListener(this, &Boosting::BoosterUIEventHandler);
  _usingBooster = false;
}

void Boosting::EndState() {
  Events::RemoveListener(this, &Boosting::BoosterUIEventHandler);
  // Stops a booster that has not returned yet, so that it cannot request a state after this one
  // has ended.
  _application.Stop();
}

void Boosting::FirstBoardPieceSelected(Ref<BoardBaseObject> piece, BoardCoordinates cell) {
  // A tap during an application is ignored. Assigning a new task here would replace the running
  // one.
  if (!IsBusy()) _application = Apply(piece, cell);
}

Task<> Boosting::Apply(Ref<BoardBaseObject> piece, BoardCoordinates cell) {
  // Type and anchor are read before the booster runs, because the record needs the place and type
  // as they were at the tap.
  BoosterType type = _context->CurrentBooster->Type();
  BoardCoordinates anchor = AnchorOf(*piece);
  _context->CurrentBoosterSelectedPiece = piece;
  // A booster that was not applied leaves the state as it is: the selection is cleared and the
  // player can tap again.
  if (!co_await _context->CurrentBooster->ExecuteBooster(Pieces(1, piece), cell))
    co_return ClearSelection();

  // Keeps IsBusy true after the task has returned, until the state is left, so no second booster
  // can slip in between.
  _usingBooster = true;
  _context->GameRecorder()->RecordBooster(type, anchor);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::BoosterPlayed, .BoosterType = type});
  LeaveFor<Matching>();
  _context->EndAiming();
}

void Boosting::BoosterUIEventHandler(const BoosterUIEvent& event) {
  // CurrentBooster must not change while it is being applied.
  if (IsBusy()) return;
  // Switching the booster off returns to normal play. Choosing another one stays here and only
  // replaces it.
  if (!event.Enabled) return LeaveFor<Matchable>();
  ClearSelection();
  _context->CurrentBooster = event.SelectedBooster;
}

}  // namespace BoardStates
