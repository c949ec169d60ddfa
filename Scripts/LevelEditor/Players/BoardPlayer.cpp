#include "Scripts/LevelEditor/Players/BoardPlayer.h"

#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/LevelEditor/Players/CarefulPlayer.h"

namespace {

/// Taps any move.
class CarelessPlayer : public BoardPlayer {
 public:
  using BoardPlayer::BoardPlayer;

  std::optional<BoardCoordinates> ChooseTap(const Board& board, const ObjectiveCounts&) override {
    std::vector<BoardMoveData> moves = MatchSolver::GetPossibleMoves(board);
    if (moves.empty()) return std::nullopt;
    Pieces& group = moves[Draw(moves.size())].MatchedPieces;
    std::erase_if(group, [](const auto& piece) { return piece->IsCaged; });
    const BoardPieceInfo& tapped = group[Draw(group.size())]->Info;
    return BoardCoordinates{tapped.Row, tapped.Column};
  }
};

}  // namespace

std::unique_ptr<BoardPlayer> BoardPlayer::Create(PlayerKind kind, int seed) {
  if (kind == PlayerKind::Careful) return std::make_unique<CarefulPlayer>(seed);
  return std::make_unique<CarelessPlayer>(seed);
}
