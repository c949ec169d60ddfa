#pragma once

#include <string>
#include <vector>

#include "Engine/Core/Ref.h"
#include "Scripts/Board/Model/Levels/BoardPieceInfo.h"

class BoardBaseObject;
struct PlacedKind;

/// One look of a piece: the record with which it is placed, and what has happened to it since.
struct PieceState {
  /// Seconds after which every past has been played.
  static constexpr float LongestPast = 2;

  /// Each number of layers, each colour, each direction, and looks that only appear during play.
  static std::vector<PieceState> AllOf(const PlacedKind& kind);
  /// Needs a running level with four empty cells, of which (1,1) is the upper left one.
  Ref<BoardBaseObject> MakePiece() const;

  BoardPieceInfo record;
  /// A letter for each past turn. A colour: a group of that colour was cleared beside the piece.
  /// `+`: the piece got some of what it gathers. `.`: a move was made elsewhere.
  std::string past;
};
