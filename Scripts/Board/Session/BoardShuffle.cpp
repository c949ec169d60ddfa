#include "Scripts/Board/Session/BoardShuffle.h"

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/BoardConstants.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace {

/// From the top right to the bottom left.
Pieces ShufflablePieces(const Board& board) {
  Pieces pieces = board.GetAllPieces();
  std::erase_if(pieces, [](const Ref<BoardBaseObject>& piece) {
    return piece->IsCaged || !BoardPieceUtilities::IsShufflable(piece->Info.Type);
  });
  std::ranges::reverse(pieces);
  return pieces;
}

}  // namespace

std::optional<Pieces> ShuffleUntilPlayable(Board& board) {
  Pieces pieces = ShufflablePieces(board);
  for (int attempt = 1; attempt < Constants::BoardShuffleFailureCount; ++attempt) {
    for (int last = static_cast<int>(pieces.size()) - 1; last >= 1; --last) {
      int other = RandomNumberManager::Instance().Range(0, last + 1, true);
      if (other != last) board.Swap(pieces[last], pieces[other]);
    }
    if (MatchSolver::GetRandomMove(board)) return pieces;
  }
  return std::nullopt;
}
