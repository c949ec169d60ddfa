#include "Scripts/Board/Model/MatchSolver.h"

#include <algorithm>
#include <cstdlib>

#include "Scripts/App/Core/RandomNumberManager.h"
#include "Scripts/Board/Model/Board.h"
#include "Scripts/Board/Model/Bonuses/BonusPiece.h"
#include "Scripts/Board/Model/Objects/RegularPiece.h"
#include "Scripts/Board/Model/PieceUtils.h"

namespace MatchSolver {
namespace {

using BoardPieceUtilities::IsBonusPiece;
using Piece = Ref<BoardBaseObject>;

constexpr std::size_t RocketGroup = 5, BombGroup = 7, ColorBonusGroup = 9;
constexpr std::size_t EnoughMovesToPickFrom = 5;

bool IsRocket(BoardPieceType type) {
  return type == BoardPieceType::HMatchFour || type == BoardPieceType::VMatchFour;
}

bool IsColorChanger(const Piece& piece) {
  return piece->Info.Type == BoardPieceType::ColorChangingBlocker;
}

bool ShowsSymbol(const Piece& piece) {
  return piece->Info.Type == BoardPieceType::Gem || IsColorChanger(piece);
}

/// Depth first, because the pieces are hit in this order.
void FindMatches(const Board& board, MatchInfo& match, const BoardBaseObject& center) {
  for (Side side : {Side::Left, Side::Right, Side::Bottom, Side::Top}) {
    Piece neighbor = board.GetPiece(center, side);
    if (!neighbor || neighbor->IsCaged) continue;
    bool joins =
        neighbor->IsMatched(center) || (match.IsComboMatch && IsBonusPiece(neighbor->Info.Type));
    if (joins && match.AllMatchedPieces.Add(neighbor)) FindMatches(board, match, *neighbor);
  }
}

/// Caged pieces of the group's colour are cleared with it, but do not count for a bonus.
void GetNeighborsOfMatches(const Board& board, MatchInfo& match) {
  for (std::size_t i = 0, size = match.AllMatchedPieces.size(); i < size; ++i) {
    const BoardBaseObject& member = *match.AllMatchedPieces[i];
    for (Side side : {Side::Bottom, Side::Top, Side::Left, Side::Right}) {
      Piece neighbor = board.GetPiece(member, side);
      if (!neighbor || match.AllMatchedPieces.Contains(neighbor)) continue;
      bool joins = neighbor->IsCaged && neighbor->Info.Color == match.Origin()->Info.Color;
      (joins ? match.AllMatchedPieces : match.AffectedAdjacentPieces).Add(neighbor);
    }
  }
}

/// The rocket that the group already shows, or a random one.
BoardPieceType RocketOf(const MatchInfo& match) {
  auto first = std::ranges::find_if(match.AllMatchedPieces, ShowsSymbol);
  auto* shown = first == match.AllMatchedPieces.end() ? nullptr : (*first)->As<RegularPiece>();
  if (shown && IsRocket(shown->HintedPieceType)) return shown->HintedPieceType;
  return RandomNumberManager::Instance().GenerateFloat(true) > 0.5f ? BoardPieceType::VMatchFour
                                                                    : BoardPieceType::HMatchFour;
}

std::optional<BonusInfo> FindBonus(const MatchInfo& match) {
  std::size_t size = match.AllMatchedPieces.size();
  if (size < RocketGroup) return std::nullopt;
  const BoardPieceInfo& origin = match.Origin()->Info;
  if (size >= ColorBonusGroup)
    return BonusInfo{BoardPieceType::MatchFive, origin.Color, origin.Row, origin.Column};
  return BonusInfo{size >= BombGroup ? BoardPieceType::MatchL : RocketOf(match),
                   BoardPieceColor::NoColor, origin.Row, origin.Column};
}

/// The two strongest pieces merge, but a bomb prefers a rocket to a second bomb.
void GetComboMatchType(MatchInfo& match) {
  if (match.AllMatchedPieces.size() < 2) return;
  auto typeOf = [](const Piece& piece) { return piece->Info.Type; };
  auto comboOf = [&](const Pieces& pair) {
    return ComboMatchTypeUtilities::GetComboType(typeOf(pair[0]), typeOf(pair[1]));
  };
  Pieces origins = match.AllMatchedPieces;
  std::ranges::stable_sort(origins, std::greater(), typeOf);
  origins.resize(2);
  auto rocket = std::ranges::find_if(match.AllMatchedPieces, IsRocket, typeOf);
  if (comboOf(origins) == ComboMatchType::MatchL && rocket != match.AllMatchedPieces.end()) {
    Piece bomb = *std::ranges::find(origins, BoardPieceType::MatchL, typeOf);
    origins = {bomb, *rocket};
  }
  match.ComboType = comboOf(origins);
  match.BonusComboOrigins = std::move(origins);
}

/// Calls `visit(piece, match)` once for each group, and with null for each piece that is no move.
template <class Visit>
void ForEachGroup(const Board& board, const Pieces& pieces, Visit visit) {
  PieceList handled;
  for (const Piece& piece : pieces) {
    if (handled.Contains(piece)) continue;
    MatchRef match = GetMatches(board, piece);
    if (match) {
      for (const Piece& member : match->AllMatchedPieces) handled.Add(member);
    }
    visit(piece, match.get());
  }
}

/// Scans from the bottom left, until `isEnough(row, moves found)` is true after a cell.
template <class Test>
std::vector<BoardMoveData> FindMoves(const Board& board, Test isEnough) {
  std::vector<BoardMoveData> moves;
  PieceList counted;
  for (int row = 0; row < board.RowCount; ++row) {
    for (int column = 0; column < board.ColCount; ++column) {
      Piece piece = board.GetPiece(row, column);
      if (MatchRef match = piece && !counted.Contains(piece) ? GetMatches(board, piece) : nullptr) {
        moves.emplace_back(*match);
        for (const Piece& member : match->AllMatchedPieces) counted.Add(member);
      }
      if (isEnough(row, moves.size())) return moves;
    }
  }
  return moves;
}

}  // namespace

MatchRef GetMatches(const Board& board, const Ref<BoardBaseObject>& obj) {
  if (!obj || obj->IsCaged) return nullptr;
  auto match = std::make_shared<MatchInfo>(obj);
  if (IsBonusPiece(obj->Info.Type)) match->IsComboMatch = true;
  FindMatches(board, *match, *obj);
  if (match->IsComboMatch) {
    GetComboMatchType(*match);
    return match;
  }
  if (match->AllMatchedPieces.size() < 2) return nullptr;
  match->CreatedBonus = FindBonus(*match);
  GetNeighborsOfMatches(board, *match);
  return match;
}

std::vector<BoardMoveData> GetPossibleMoves(const Board& board) {
  return FindMoves(board, [](int, std::size_t) { return false; });
}

std::optional<BoardMoveData> GetRandomMove(const Board& board) {
  auto moves = FindMoves(board, [middle = (board.RowCount - 1) / 2](int row, std::size_t found) {
    return found >= (row >= middle ? 1 : EnoughMovesToPickFrom);
  });
  if (moves.empty()) return std::nullopt;
  return moves[RandomNumberManager::Instance().Range(0, static_cast<int>(moves.size()), false)];
}

void UpdateRegularPieceSymbol(const Board& board, bool updateNonRegularPieces) {
  std::vector kinds{BoardPieceType::Gem};
  if (updateNonRegularPieces) kinds.push_back(BoardPieceType::ColorChangingBlocker);
  ForEachGroup(board, board.FindAllVisiblePieces(kinds), [&](const Piece& piece, MatchInfo* match) {
    if (!match) return piece->UpdateSymbol(BoardPieceType::Gem);
    if (!updateNonRegularPieces && std::ranges::any_of(match->AllMatchedPieces, IsColorChanger))
      return;
    auto symbol = match->CreatedBonus ? match->CreatedBonus->BonusType : BoardPieceType::Gem;
    for (const Piece& member : match->AllMatchedPieces) {
      if (ShowsSymbol(member)) member->UpdateSymbol(symbol);
    }
  });
}

void UpdateBonusComboHints(const Board& board) {
  ForEachGroup(board, board.FindBonusPieces(), [](const Piece&, MatchInfo* match) {
    if (!match) return;
    for (const Piece& member : match->AllMatchedPieces) {
      if (auto* bonus = member->As<BonusPiece>())
        bonus->UpdateComboHintGlow(match->ComboType != ComboMatchType::None);
    }
  });
}

bool AreVerticalOrHorizontalNeighbors(const BoardBaseObject& p1, const BoardBaseObject& p2) {
  return std::abs(p1.Info.Row - p2.Info.Row) + std::abs(p1.Info.Column - p2.Info.Column) <= 1;
}

}  // namespace MatchSolver
