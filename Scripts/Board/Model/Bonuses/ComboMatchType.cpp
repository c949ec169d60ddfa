#include "Scripts/Board/Model/Bonuses/ComboMatchType.h"

namespace ComboMatchTypeUtilities {

using enum ComboMatchType;

ComboMatchType ConvertType(BoardPieceType type) {
  switch (type) {
    case BoardPieceType::Gem:
      return Regular;
    case BoardPieceType::HMatchFour:
    case BoardPieceType::VMatchFour:
      return MatchFour;
    case BoardPieceType::MatchL:
      return MatchL;
    case BoardPieceType::MatchFive:
      return MatchFive;
    default:
      return None;
  }
}

ComboMatchType GetComboType(BoardPieceType type1, BoardPieceType type2) {
  return ConvertType(type1) | ConvertType(type2);
}

ComboPiece GetComboPiece(ComboMatchType comboType) {
  constexpr std::pair<ComboMatchType, ComboPiece> Combos[] = {
      {MatchFour, ComboPiece::TWO_ROCKET},
      {MatchL, ComboPiece::TWO_LAVA},
      {MatchFive, ComboPiece::TWO_SPRINKLES},
      {MatchFour | MatchL, ComboPiece::ROCKET_LAVA},
      {MatchFive | MatchFour, ComboPiece::SPRINKLES_ROCKET},
      {MatchFive | MatchL, ComboPiece::SPRINKLES_LAVA},
  };
  for (auto [type, piece] : Combos) {
    if (type == comboType) return piece;
  }
  return ComboPiece::NONE;
}

}  // namespace ComboMatchTypeUtilities
