#pragma once

#include <map>
#include <memory>
#include <optional>
#include <vector>

#include "Scripts/App/Core/Events.h"
#include "Scripts/Board/Model/Bonuses/ComboMatchType.h"
#include "Scripts/Board/Model/UniqueList.h"

/// The bonus piece that a group leaves behind.
struct BonusInfo {
  BoardPieceType BonusType = BoardPieceType::Gem;
  BoardPieceColor BonusColor = BoardPieceColor::NoColor;
  int Row = 0, Column = 0;
};

/// One match: a tapped group, a bonus piece with those that touch it, or a piece that the game sets
/// off by itself.
class MatchInfo {
 public:
  explicit MatchInfo(Ref<BoardBaseObject> origin, bool isSpecialMatch = false);

  const Ref<BoardBaseObject>& Origin() const { return _origin; }
  /// Also adds the origin to the matched pieces. A combo piece makes this a combo match.
  void SetOrigin(Ref<BoardBaseObject> origin);

  PieceList AllMatchedPieces;
  PieceList AffectedAdjacentPieces;
  std::optional<BonusInfo> CreatedBonus;
  bool IsComboMatch = false;
  bool IsSpecialMatch = false;  ///< not made by a tap
  bool IsBoosterMatch = false;
  ComboMatchType ComboType = ComboMatchType::None;
  Pieces BonusComboOrigins;  ///< the two that merge into the combo piece

 private:
  Ref<BoardBaseObject> _origin;
};
using MatchRef = std::shared_ptr<MatchInfo>;

/// The matches that one turn resolves.
struct MatchesInfo {
  void AddMatchInfo(const MatchRef& newMatch);

  std::vector<MatchRef> AllMatchesInfo;
  PieceList MatchedPieces;    ///< of the normal matches
  PieceList UnmatchedPieces;  ///< of special and combo matches
  std::vector<BonusInfo> CreatedBonuses;
  PieceList AdjacentPieces;
  std::map<Ref<BoardBaseObject>, std::vector<MatchRef>> AffectedMatchList;  ///< by neighbour
  std::map<Ref<BoardBaseObject>, MatchRef> BelongsInMatch;  ///< the first match of each piece
};

/// One possible move.
struct BoardMoveData {
  explicit BoardMoveData(const MatchInfo& match);

  Pieces MatchedPieces, AffectedNeighbors;
  std::optional<BonusInfo> CreatedBonus;
  bool BonusBroken = false;  ///< the move sets off a bonus piece
};

/// A match was played, or a piece was hit outside of one.
struct MatchEvent : GameEvent {
  INNER_ENUM(Type, Destroy, Match3, LayerRemoval, RegularBlocker, Match4, MatchL, Match5, Match6,
             Collect, SpecialBonus)
  Type EventType = Type::Destroy;
};
