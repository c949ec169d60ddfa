#pragma once

#include "Engine/Math/Color.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

/// The background by which the editor tells a piece's colour; a colour bonus has two at once.
inline Color PieceTint(const BoardPieceInfo& piece) {
  static constexpr Color White,
      Tints[] = {White,           {0.6f, 0.8f, 1}, {1, 0.6f, 0.6f}, {1, 1, 0.6f}, {1, 0.8f, 0.6f},
                 {0.6f, 1, 0.6f}, {1, 0.6f, 1},    White,           White};
  Color tint = Tints[static_cast<int>(piece.Color)];
  bool isColorBonus =
      piece.Type == BoardPieceType::MatchFive || piece.Type == BoardPieceType::MatchSix;
  return isColorBonus ? tint * Tints[static_cast<int>(piece.SecondaryColor)] : tint;
}
