#include "Scripts/Board/Model/AIPlayer.h"

#include <algorithm>

#include "Engine/Core/Chance.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/MatchSolver.h"
#include "Scripts/Board/Model/Objects/BehindBoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"
#include "Scripts/Board/Pieces/Colors/ColorWheelBlocker.h"
#include "Scripts/Board/Session/BoardManager.h"

namespace {

using Piece = Ref<BoardBaseObject>;

enum MatchWeight {
  Match3 = 10,
  Match4 = 20,
  MatchL = 25,
  Match5 = 40,
  Match6 = 50,
  ComboMatch = 110,
  ContainObjectives = 100,
  ActivateColorWheel = 150,
};

int WeightOfGroup(const BoardMoveData& move) {
  if (move.BonusBroken) return ComboMatch;
  if (!move.CreatedBonus) return Match3;
  switch (move.CreatedBonus->BonusType) {
    case BoardPieceType::MatchL:
      return MatchL;
    case BoardPieceType::MatchFive:
      return Match5;
    case BoardPieceType::MatchSix:
      return Match6;
    default:
      return Match4;
  }
}

BoardPieceColor ColorOf(const BoardMoveData& move) { return move.MatchedPieces[0]->Info.Color; }

bool WillActivateColorWheel(const BoardMoveData& move) {
  return std::ranges::any_of(move.AffectedNeighbors, [&](const Piece& neighbor) {
    if (neighbor->Info.Type != BoardPieceType::ColorWheel) return false;
    auto* wheel = neighbor->As<ColorWheelBlocker>();
    return wheel && wheel->HasUnlitSegment(ColorOf(move));
  });
}

bool IsHitBy(const BoardPieceInfo& neighbor, BoardPieceColor color) {
  if (!BoardPieceUtilities::IsAffectedByAdjcentMatch(neighbor.Type)) return false;
  if (!BoardPieceUtilities::IsAffectedByColorAdjcentMatch(neighbor.Type)) return true;
  if (neighbor.Type == BoardPieceType::DualColorMovable)
    return neighbor.Color == color || neighbor.SecondaryColor == color;
  return neighbor.Type == BoardPieceType::ColorMatchable && neighbor.Color == color;
}

/// Prefers moves below collectibles.
class CollectionAIPlayer : public AIPlayer {
  bool ContainsCurrentObjective(const BoardMoveData& move, const ObjectiveCounts&,
                                int&) const override {
    Pieces collectibles;
    GetBoard().GetBoardCollectibleCount(&collectibles);
    return std::ranges::any_of(collectibles, [&](const Piece& collectible) {
      return std::ranges::any_of(move.MatchedPieces, [&](const Piece& piece) {
        return piece->Info.Column == collectible->Info.Column &&
               (piece->Info.Row <= collectible->Info.Row ||
                piece->Info.Type == BoardPieceType::VMatchFour);
      });
    });
  }
};

/// Prefers moves that hit many wrappers.
class ClearBehindAIPlayer : public AIPlayer {
  bool ContainsCurrentObjective(const BoardMoveData& move, const ObjectiveCounts& targets,
                                int& extraWeight) const override {
    int hits = std::ranges::count_if(move.MatchedPieces, [&](const Piece& piece) {
      auto behind = GetBoard().GetBehindBoardPiece(piece->Info.Row, piece->Info.Column);
      return behind && targets.CountOf(behind->GetObjectiveName()) > 0;
    });
    extraWeight = hits - 1;
    return hits > 0;
  }
};

/// Prefers moves next to honey.
class InvasionAIPlayer : public AIPlayer {
  bool ContainsCurrentObjective(const BoardMoveData& move, const ObjectiveCounts&,
                                int&) const override {
    return std::ranges::any_of(move.AffectedNeighbors, [](const Piece& neighbor) {
      return neighbor->Info.Type == BoardPieceType::Spreader;
    });
  }
};

}  // namespace

Owner<AIPlayer> AIPlayer::Create(const BoardSessionManager& mgr) {
  switch (mgr.Mode()) {
    case GameMode::Collection:
      return Make<CollectionAIPlayer>();
    case GameMode::ClearBehindBoard:
      return Make<ClearBehindAIPlayer>();
    case GameMode::Invasion:
      return Make<InvasionAIPlayer>();
    default:
      return Make<AIPlayer>();
  }
}

const Board& AIPlayer::GetBoard() { return *BoardManager::Instance()->CurrentBoard(); }

std::optional<BoardMoveData> AIPlayer::GetNextMove() {
  std::vector<BoardMoveData> best;
  int bestWeight = 0;
  for (BoardMoveData& move : MatchSolver::GetPossibleMoves(GetBoard())) {
    int weight = Weigh(move);
    if (weight < bestWeight) continue;
    if (weight > bestWeight) best.clear();
    bestWeight = weight;
    best.push_back(std::move(move));
  }
  if (best.empty()) return std::nullopt;
  return best[Chance::Range(0, static_cast<int>(best.size()))];
}

int AIPlayer::Weigh(const BoardMoveData& move) const {
  const ObjectiveCounts& targets = BoardManager::Instance()->CurrentSession()->TotalTargets();
  int weight = WeightOfGroup(move), extraWeight = 0;
  if (ContainsCurrentObjective(move, targets, extraWeight))
    weight += ContainObjectives + extraWeight;
  if (WillActivateColorWheel(move)) weight += ActivateColorWheel;
  return weight;
}

bool AIPlayer::ContainsCurrentObjective(const BoardMoveData& move, const ObjectiveCounts& targets,
                                        int& extraWeight) const {
  auto isWanted = [&](const Piece& piece) {
    return targets.CountOf(piece->GetObjectiveName()) > 0;
  };
  return isWanted(move.MatchedPieces[0]) ||
         std::ranges::any_of(move.AffectedNeighbors, [&](const Piece& neighbor) {
           return IsHitBy(neighbor->Info, ColorOf(move)) && isWanted(neighbor);
         });
}
