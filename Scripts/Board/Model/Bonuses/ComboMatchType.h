#pragma once

#include "Engine/Data/Enum.h"
#include "Scripts/Board/Model/PieceKinds.h"

/// The kinds of pieces that fire together, as flags.
ENUM(ComboMatchType, None = 0, Regular = 1, MatchFour = 2, MatchL = 4, MatchFive = 8)

constexpr ComboMatchType operator|(ComboMatchType a, ComboMatchType b) {
  return static_cast<ComboMatchType>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool HasFlag(ComboMatchType combo, ComboMatchType flag) {
  return (combo | flag) == combo;
}

/// A combo as team orders name it: "lava" is the bomb, "sprinkles" the colour bonus.
ENUM(ComboPiece, NONE, TWO_ROCKET, TWO_LAVA, TWO_SPRINKLES, ROCKET_LAVA, SPRINKLES_ROCKET,
     SPRINKLES_LAVA)

namespace ComboMatchTypeUtilities {

ComboMatchType ConvertType(BoardPieceType type);
ComboMatchType GetComboType(BoardPieceType type1, BoardPieceType type2);
ComboPiece GetComboPiece(ComboMatchType comboType);

}  // namespace ComboMatchTypeUtilities
