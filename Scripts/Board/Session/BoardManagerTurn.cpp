// What happens between two moves: the pieces' reactions to the last one, the shuffle, the hints.

#include "Engine/Tasks/Waits.h"
#include "Scripts/App/Audio/AudioManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/AboveBoardBaseObject.h"
#include "Scripts/Board/Model/Slot.h"
#include "Scripts/Board/Pieces/Movers/FanHelper.h"
#include "Scripts/Board/Pieces/Movers/MovableClimberHelper.h"
#include "Scripts/Board/Pieces/Sweets/Spreader.h"
#include "Scripts/Board/Session/BoardManager.h"
#include "Scripts/Board/Session/BoardShuffle.h"
#include "Scripts/Effects/Manager/VFXManager.h"

namespace {

constexpr float HoneyDelay = 0.4f;

/// All pieces react at the same time.
Task<float> LongestPostTurn(Pieces pieces) {
  std::vector<Task<float>> answers;
  for (const Ref<BoardBaseObject>& piece : pieces) answers.push_back(piece->OnPostTurn());
  float longest = 0;
  for (const Task<float>& answer : answers) longest = std::max(longest, co_await answer);
  co_return longest;
}

}  // namespace

Task<> BoardManager::StartPostTurnActions() {
  float duration = co_await LongestPostTurn(CurrentBoard()->GetAllPieces());
  if (!std::exchange(CurrentSession()->SpreaderRemovedLastTurn, false))
    duration = std::max(duration, co_await SpreadHoney());
  duration = std::max(duration, MovableClimberHelper::MoveAllClimbers(*this));
  for (const Ref<AboveBoardBaseObject>& above : CurrentBoard()->GetAllVisibleAbovePieces())
    duration = std::max(duration, above->OnPostTurn());
  duration = std::max(duration, FanHelper::ActivateFans(*this, duration));
  co_await Delay(duration);
}

Task<float> BoardManager::SpreadHoney() {
  Ref<BoardBaseObject> overtaken;
  float duration = CurrentBoard()->Spread(overtaken);
  if (!overtaken) co_return duration;

  BoardPieceInfo honey{.Type = BoardPieceType::Spreader,
                       .Color = BoardPieceColor::NoColor,
                       .IsMatchable = false,
                       .IsMovable = false};
  auto onSpread = [this](Ref<BoardBaseObject> piece) {
    if (auto* spreader = piece->As<Spreader>()) spreader->Spread();
    CurrentSession()->IncreaseObjectives(piece->ContentID());
    AudioManager::TryPlaySound(AudioIdentifier::HONEY_SPREAD);
  };
  VFXManager::Instance()->FadeOutPiece(overtaken);  // it is back in its pool when the honey comes
  co_await ReplacePiece(
      {.newPieceInfo = PlacedAt(honey, overtaken->Info.Row, overtaken->Info.Column),
       .visualDelay = HoneyDelay,
       .onComplete = onSpread});
  co_return duration;
}

Task<bool> BoardManager::ShuffleBoard() {
  Ref<Board> board = CurrentBoard();
  std::optional<Pieces> shuffled = ShuffleUntilPlayable(*board);
  _inSolvable = !shuffled;
  if (_inSolvable) co_return false;

  std::vector<std::pair<Ref<BoardBaseObject>, Ref<Slot>>> destinations;
  for (const Ref<BoardBaseObject>& piece : *shuffled)
    destinations.emplace_back(piece, board->GetSlot(piece->Info.Row, piece->Info.Column));
  co_await VFXManager::Instance()->ShufflePieces(std::move(destinations));
  co_return true;
}

void BoardManager::UpdatePieceSymbolsAndHints(bool updateNonRegularPieces) {
  MatchSolver::UpdateRegularPieceSymbol(*CurrentBoard(), updateNonRegularPieces);
  MatchSolver::UpdateBonusComboHints(*CurrentBoard());
}

void BoardManager::StartCheckingForMoves() {
  StopCheckingForMoves();
  if (!_hintDisabled) _moveCheckingRoutine = StartRoutine(&BoardManager::CheckMoves);
}

void BoardManager::StopCheckingForMoves() {
  _moveCheckingRoutine.Stop();
  VFXManager::Instance()->StopHintPieces();
}

Task<> BoardManager::CheckMoves() {
  co_await Seconds(Constants::HintingWaitDuration);
  if (_hintDisabled) co_return;
  std::optional<BoardMoveData> move = MatchSolver::GetRandomMove(*CurrentBoard());
  if (!move) co_return;
  for (const Ref<BoardBaseObject>& piece : move->MatchedPieces)
    VFXManager::Instance()->HintPiece(piece);
}
