/*
 * Takes the board from the opening of a level, and from each turn, to the point where the player
 * may tap. Init waits for the banner and hands over to Unstable, which repeats the way through
 * Matching until nothing more is collected and then goes to Stable. Stable picks the next state:
 * Matching for queued matches, Success, Fail, or Preparation, which leads to Matchable. The states
 * share their results through the context, above all CurrentMatches, PendingMatches and
 * CollectedPieces.
 */
#include "Scripts/Board/Session/States/SettlingStates.h"

#include "Engine/Tasks/Waits.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Matching.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Pieces/Dyes/ColorConverterHelper.h"
#include "Scripts/Board/Session/BoardEvents.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/States/BoardStates.h"
#include "Scripts/Effects/Manager/VFXManager.h"
#include "Scripts/LevelFlow/PreLevel/GameModeBannerPopupController.h"
#include "Scripts/UI/Framework/GameCanvas.h"
#include "Scripts/UI/Framework/TransitionScreen.h"

namespace BoardStates {
namespace {

using enum BoardStateEvent::StateEvent;

bool IsScreenCovered() {
  return GameCanvas::Exists() && GameCanvas::Instance()->TransitionScreen()->IsOn();
}

}  // namespace

Task<> Init::Begin() {
  // Listens before Reason can start the banner, so that its end cannot be missed.
  Events::AddListener(this, &Init::OnBoardDoorsOpened);
  return DoneTask();
}

Task<> Init::Reason() {
  if (IsScreenCovered() || !_context->IsActiveSession()) co_return;
  if (!std::exchange(_gameModeBannerSequenceStarted, true)) _context->InitGameModeBannner();
  if (_gameModeBannerSequenceComplete) _machine->SetNextState<Unstable>();
}

Task<> Init::End() {
  Events::RemoveListener(this, &Init::OnBoardDoorsOpened);
  Events::Raise(BoardStateEvent{.Event = LEAVING_INIT, .CurrentStateType = typeid(Init)});
  return DoneTask();
}

void Init::OnBoardDoorsOpened(const GameModeBannerFinishedEvent&) {
  _gameModeBannerSequenceComplete = true;
}

Task<> Unstable::Begin() {
  Ref<Board> board = _context->CurrentBoard();
  // A level may begin with empty cells.
  if (std::exchange(_isFirstVisit, false)) co_await board->UpdateBoard(0);

  // The order matters. TurnMade is read and cleared only once neither collectors nor converters
  // have work, so the post-turn actions wait for the end of a chain of matches and run once for
  // the turn.
  bool hasMoreToMatch = EvaluateBoard() || ColorConverterHelper::ConvertersCanConvert(*_context);
  if (!hasMoreToMatch && std::exchange(_context->CurrentSession()->TurnMade, false))
    hasMoreToMatch = co_await OnPostTurn();
  if (!hasMoreToMatch) co_return ToStableState();

  // Matching must not start on pieces that are still falling or sliding.
  co_await Until([board] { return !board->CheckAnyPieceMoving(); });
  _machine->SetNextState<Matching>();
}

bool Unstable::EvaluateBoard() {
  _context->CollectedPieces = _context->CurrentBoard()->CollectAllPieces();
  return !_context->CollectedPieces.empty();
}

/// Returns whether the collectors take anything, before the refill or after it.
Task<bool> Unstable::OnPostTurn() {
  co_await _context->StartPostTurnActions();
  bool hasCollected = EvaluateBoard();
  co_await _context->CurrentBoard()->UpdateBoard(0);
  // If the first evaluation found pieces, the second is skipped, because it would overwrite
  // CollectedPieces with what it finds after the refill.
  co_return hasCollected || EvaluateBoard();
}

void Unstable::ToStableState() {
  _context->CurrentMatches.reset();
  // In a won level each bonus piece left is queued as a special match. Stable looks at the queue
  // before it looks at the objectives, so these pieces go off before Success is entered.
  if (_context->CurrentSession()->IsLevelSucceed()) {
    for (const Ref<BoardBaseObject>& bonus : _context->CurrentBoard()->FindBonusPieces()) {
      _context->PendingMatches.push_back(std::make_shared<MatchInfo>(bonus, true));
      VFXManager::Instance()->ActivatePiece(bonus);
    }
  }
  _machine->SetNextState<Stable>();
}

Task<> Stable::Begin() {
  _hasBegunToDecide = false;
  return DoneTask();
}

Task<> Stable::Reason() {
  // The decision starts once per visit and runs beside the updates. While it runs, Reason returns
  // at once; when it is over, Reason returns the finished task itself, so that its error reaches
  // the update.
  if (!std::exchange(_hasBegunToDecide, true)) _decision = Decide();
  return _decision.IsRunning() ? DoneTask() : _decision;  // passes a failure on
}

Task<> Stable::End() {
  // A decision that is still waiting must not request a state after this one has been left.
  _decision.Stop();
  return DoneTask();
}

Task<> Stable::Decide() {
  if (HandlePendingMatches()) co_return _machine->SetNextState<Matching>();

  Ref<BoardSessionManager> session = _context->CurrentSession();
  // Read once, before the wait, and tested before the limits: a last move that also meets the
  // objectives is a win.
  bool isPassed = session->IsLevelObjectivesMet();
  // The last pieces still fly to the display, and the game may end before they arrive.
  if (isPassed) _machine->GetState<Success>().SecureWin();
  if (isPassed || session->IsLevelConstraintsMet()) {
    co_await Until([this] { return _context->IsHUDUpdated(); });
    if (isPassed) co_return _machine->SetNextState<Success>();
    co_return _machine->SetNextState<Fail>();
  }

  bool hasMove = co_await PlaceDueBoosters();
  if (!hasMove) hasMove = co_await EnsureMove();
  if (hasMove)
    _machine->SetNextState<Preparation>();
  else
    _machine->SetNextState<Fail>();
}

bool Stable::HandlePendingMatches() {
  if (_context->PendingMatches.empty()) return false;
  MatchesInfo matches;
  // The queue is emptied before the matches are read. A special match is dropped if its origin has
  // been destroyed in the meantime: of three queued matches with one such origin, two are played.
  // If none is left, the result is false and Decide goes on to the objectives.
  for (const MatchRef& match : std::exchange(_context->PendingMatches, {})) {
    if (!match->IsSpecialMatch || !match->Origin()->IsDestroyed) matches.AddMatchInfo(match);
  }
  _context->CurrentMatches.reset();
  if (!matches.AllMatchesInfo.empty()) _context->CurrentMatches = std::move(matches);
  return _context->CurrentMatches.has_value();
}

Task<bool> Stable::PlaceDueBoosters() {
  if (_context->IsPrelevelBonusesTurn()) {
    co_await _context->ExecutePrelevelBonuses();
    Events::Raise(
        BoardStateEvent{.Event = PRE_LEVEL_BOOSTERS_COMPLETED, .CurrentStateType = typeid(Stable)});
  }
  // Both kinds of booster can be placed in one visit. False does not mean that there is no move,
  // only that EnsureMove has to look for one.
  if (!_context->IsMidlevelBonusesTurn()) co_return false;
  co_await _context->ExecuteMidLevelBonuses();
  Events::Raise(
      BoardStateEvent{.Event = MID_LEVEL_BOOSTERS_ADDED, .CurrentStateType = typeid(Stable)});
  // A spent booster is now a bonus piece on the board, which is a move.
  co_return _context->CurrentSession()->MidlevelBoosters.empty();
}

Task<bool> Stable::EnsureMove() {
  // Shuffles only a board without a move. The symbols and hints are renewed afterwards, since the
  // pieces have changed places.
  if (MatchSolver::GetRandomMove(*_context->CurrentBoard())) co_return true;
  if (!co_await _context->ShuffleBoard()) co_return false;
  _context->UpdatePieceSymbolsAndHints(true);
  Events::Raise(LevelEvent{.Type = LevelEvent::EventType::Shuffle});
  co_return true;
}

Task<> Preparation::Begin() {
  _context->UpdatePieceSymbolsAndHints(true);
  return DoneTask();
}

Task<> Preparation::Reason() {
  _machine->SetNextState<Matchable>();
  return DoneTask();
}

}  // namespace BoardStates
