#pragma once

#include "Engine/Math/Color.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

/// The background that shows a piece's colour in the editor; a colour bonus mixes two.
inline Color PieceTint(const BoardPieceInfo& piece) {
  auto tintOf = [](BoardPieceColor color) -> Color {
    switch (color) {
      case BoardPieceColor::Blue:
        return {0.6f, 0.8f, 1};
      case BoardPieceColor::Red:
        return {1, 0.6f, 0.6f};
      case BoardPieceColor::Yellow:
        return {1, 1, 0.6f};
      case BoardPieceColor::Orange:
        return {1, 0.8f, 0.6f};
      case BoardPieceColor::Green:
        return {0.6f, 1, 0.6f};
      case BoardPieceColor::Purple:
        return {1, 0.6f, 1};
      default:
        return {};
    }
  };
  bool isColorBonus =
      piece.Type == BoardPieceType::MatchFive || piece.Type == BoardPieceType::MatchSix;
  Color tint = tintOf(piece.Color);
  return isColorBonus ? tint * tintOf(piece.SecondaryColor) : tint;
}
