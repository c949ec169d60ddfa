#include "Scripts/Board/Model/MatchInfo.h"

#include <algorithm>

#include "Scripts/Board/Model/Objects/BoardBaseObject.h"
#include "Scripts/Board/Model/PieceUtils.h"

MatchInfo::MatchInfo(Ref<BoardBaseObject> origin, bool isSpecialMatch)
    : IsSpecialMatch(isSpecialMatch) {
  SetOrigin(std::move(origin));
}

void MatchInfo::SetOrigin(Ref<BoardBaseObject> origin) {
  _origin = std::move(origin);
  if (!_origin) return;
  AllMatchedPieces.Add(_origin);
  if (_origin->Info.Type == BoardPieceType::BonusCombo) IsComboMatch = true;
}

void MatchesInfo::AddMatchInfo(const MatchRef& newMatch) {
  if (std::ranges::count(AllMatchesInfo, newMatch)) return;
  AllMatchesInfo.push_back(newMatch);
  bool isNormal = !newMatch->IsSpecialMatch && !newMatch->IsComboMatch;
  for (const auto& piece : newMatch->AllMatchedPieces) {
    (isNormal ? MatchedPieces : UnmatchedPieces).Add(piece);
    BelongsInMatch.try_emplace(piece, newMatch);
  }
  if (newMatch->CreatedBonus) CreatedBonuses.push_back(*newMatch->CreatedBonus);
  for (const auto& neighbor : newMatch->AffectedAdjacentPieces) {
    AdjacentPieces.Add(neighbor);
    AffectedMatchList[neighbor].push_back(newMatch);
  }
}

BoardMoveData::BoardMoveData(const MatchInfo& match)
    : MatchedPieces(match.AllMatchedPieces),
      AffectedNeighbors(match.AffectedAdjacentPieces),
      CreatedBonus(match.CreatedBonus),
      BonusBroken(std::ranges::any_of(MatchedPieces, [](const auto& piece) {
        return BoardPieceUtilities::IsBonusPiece(piece->Info.Type);
      })) {}
