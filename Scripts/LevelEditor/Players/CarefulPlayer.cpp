#include "Scripts/LevelEditor/Players/CarefulPlayer.h"

#include <algorithm>

#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/LevelEditor/Players/BoardAppraisal.h"
#include "Scripts/LevelEditor/Players/MoveForecast.h"

namespace {

/// The share of a new bonus's blast that counts, because the board changes before it is fired.
constexpr float ShareOfLaterBlast = 0.25f;
constexpr float WorthOfMeetingABonus = 4;

struct ValuedTap {
  BoardCoordinates cell;
  float worth = 0;
};

BoardCoordinates PlaceOf(const Ref<BoardBaseObject>& piece) {
  return {piece->Info.Row, piece->Info.Column};
}

/// Where the piece of a cell falls when the group is cleared.
BoardCoordinates AfterFall(BoardCoordinates cell, const Pieces& group) {
  auto isBelow = [cell](const auto& piece) {
    return piece->Info.Column == cell.column && piece->Info.Row < cell.row;
  };
  return {cell.row - static_cast<int>(std::ranges::count_if(group, isBelow)), cell.column};
}

/// Values the taps of one board.
class TapValuer {
 public:
  TapValuer(const Board& board, const ObjectiveCounts& goals)
      : _board(board), _appraisal(board, goals), _forecast(_appraisal) {
    for (const BoardMoveData& move : MatchSolver::GetPossibleMoves(board)) {
      if (move.BonusBroken)
        AddBonuses(move);
      else
        AddGroup(move);
    }
  }
  std::vector<ValuedTap>& Taps() { return _taps; }

 private:
  /// Touching bonuses go off where they are tapped, so each of them is a tap.
  void AddBonuses(const BoardMoveData& move) {
    for (const auto& piece : move.MatchedPieces)
      _taps.push_back(
          {PlaceOf(piece), _forecast.OfBonuses(*MatchSolver::GetMatches(_board, piece))});
  }

  /// A large group leaves its bonus where it is tapped, so each of its pieces is a tap.
  void AddGroup(const BoardMoveData& move) {
    float worth = _forecast.OfGroup(move);
    if (!move.CreatedBonus) return _taps.push_back({PlaceOf(move.MatchedPieces.front()), worth});
    worth += _appraisal.OfMaking(move.CreatedBonus->BonusType);
    for (const auto& piece : move.MatchedPieces) {
      if (!piece->IsCaged) _taps.push_back({PlaceOf(piece), worth + OfPlace(PlaceOf(piece), move)});
    }
  }

  float OfPlace(BoardCoordinates tapped, const BoardMoveData& move) {
    BoardCoordinates place = AfterFall(tapped, move.MatchedPieces);
    auto meets = [&](BoardCoordinates bonus) {
      bonus = AfterFall(bonus, move.MatchedPieces);
      return std::abs(bonus.row - place.row) + std::abs(bonus.column - place.column) == 1;
    };
    return ShareOfLaterBlast * _forecast.OfLaterBlast(*move.CreatedBonus, place) +
           (std::ranges::any_of(_appraisal.Bonuses(), meets) ? WorthOfMeetingABonus : 0);
  }

  const Board& _board;
  BoardAppraisal _appraisal;
  MoveForecast _forecast;
  std::vector<ValuedTap> _taps;
};

}  // namespace

std::optional<BoardCoordinates> CarefulPlayer::ChooseTap(const Board& board,
                                                         const ObjectiveCounts& goals) {
  constexpr float AsGood = 0.01f;
  std::vector<ValuedTap> taps = std::move(TapValuer(board, goals).Taps());
  if (taps.empty()) return std::nullopt;
  float best = std::ranges::max(taps, {}, &ValuedTap::worth).worth;
  std::erase_if(taps, [best](const ValuedTap& tap) { return tap.worth < best - AsGood; });
  return taps[Draw(taps.size())].cell;
}
